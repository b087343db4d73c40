/*
 * Shows a picture that slowly grows while six unscaled seconds run down. SetParams stores both
 * callbacks, with the early one as the first _outcome; OnFrame puts the reward in its place when
 * time is up. Either way of closing leads to FadeOut, which runs what _outcome then holds.
 */
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Time;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Services.Ads;

/// <summary>
/// A picture of the game's attractions and a countdown. At its end the view closes by itself and pays; closed earlier it pays nothing.
/// </summary>
[ScreenViewPath("HouseAdvertisement")]
public sealed class HouseAdvertisementView : ScreenView {
  private const float Seconds = 6, Growth = 1.08f;

  /// <summary>
  /// Shared by all showings, so each takes the next picture: with three, 0, 1, 2 and again 0.
  /// </summary>
  private static int _shown;

  private Action _onReward;
  private Action? _outcome;
  private double _end;
  private int _secondsShown;

  public Picture[] Pictures;
  public Image Picture, Progress;
  public Label CountdownText;
  public Button CloseButton;

  public void SetParams(Action onReward, Action onClosedEarly) => (_onReward, _outcome) = (onReward, onClosedEarly);

  public override void SetSampleParams() => SetParams(onReward: () => { }, onClosedEarly: () => { });

  public override void Init() {
    Picture.Picture = Pictures[_shown++ % Pictures.Length];
    _end = Clock.UnscaledNow + Seconds;
    // No countdown shows 0, so the first frame is sure to write its text.
    _secondsShown = 0;
  }

  public override void FadeIn() {
    Tweens.Kill(Picture.Object);
    Picture.Object.LocalScale = System.Numerics.Vector3.One;
    Picture.Object.ScaleTo(Growth, Seconds).Ease(Eases.Linear);
  }

  public override bool CanClose() => false;

  public override void NavigationBackClicked() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.ClosePopup<HouseAdvertisementView>();
  }

  public override void FadeOut() {
    base.FadeOut();
    Action? outcome = _outcome;
    // Emptied before the call, so a second FadeOut can't answer twice.
    _outcome = null;
    outcome?.Invoke();
  }

  protected override void OnCreate() => CloseButton.Click.Add(NavigationBackClicked);

  protected override void OnFrame() {
    double left = _end - Clock.UnscaledNow;
    Progress.FillAmount = 1 - (float)(left / Seconds);
    if (left <= 0) {
      // Must be set before closing, or FadeOut would run the early callback.
      _outcome = _onReward;
      ScreenHolder.Instance.ClosePopup<HouseAdvertisementView>();
      return;
    }
    // Rounds up: 5.2 seconds left read as 6.
    int seconds = (int)Math.Ceiling(left);
    if (seconds == _secondsShown) return;
    _secondsShown = seconds;
    CountdownText.Text = $"Reward in {seconds}";
  }
}
