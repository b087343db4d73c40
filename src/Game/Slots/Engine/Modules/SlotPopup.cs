using System.Collections;
using Morvane.Engine.Input;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>
/// A popup that belongs to a machine and not to the navigator. It hides in the machine's layout; while it is open it stands above
/// everything, before a dark picture of the game, and no press gets past it. A feature game waits for <see cref="Show"/>, which ends
/// when it is closed. During the automatic test it presses its buttons by itself.
/// </summary>
public abstract class SlotPopup : Component {
  private const double FadeInDelay = .5;
  private static readonly Color Dark = new(.5f, .5f, .5f);

  public SceneObject PopupPanel;

  /// <summary>Covers the game with a plain colour instead.</summary>
  public bool UseColor;
  public Color DesiredColor;

  private SceneObject ownParent;
  private Vector2 ownPlace, startlocalPos;
  private Image? backgroundImage;
  private double nextTestPress;

  /// <summary>The one that is open.</summary>
  public static SlotPopup? OnTop { get; private set; }

  public bool IsOpenned { get; private set; }

  public IEnumerator Show() {
    IsOpenned = true;
    OnTop = this;
    if (MasterEngine.Ins != null) MasterEngine.Ins.RefreshTimeScale(isFastMode: false);   // a press may have hurried what led here
    nextTestPress = Clock.UnscaledNow + 2 * FadeInDelay;
    Object.SetParent(ScreenHolder.Instance.Object, keepPlace: false);
    Object.MoveToLast();
    yield return FadeIn();
    yield return OnShow();
    yield return Wait.While(() => IsOpenned);
  }

  public void ClosePopup() {
    ScreenHolder.Instance.Afterimage.Leave();
    IsOpenned = false;
    OnTop = null;
    Object.Active = false;
    if (backgroundImage != null) backgroundImage.Picture = null;
    Object.SetParent(ownParent, keepPlace: false);
    Object.At = ownPlace;
    Object.MoveToLast();
  }

  protected override void OnCreate() {
    ownParent = Object.Parent!;
    (ownPlace, startlocalPos) = (Object.At, PopupPanel.At);
    Object.IsOrderRoot = true;
    Object.Add<Curtain>();
  }

  protected override void OnFrame() {
    // Away from its machine, it doesn't go with it by itself.
    if (ownParent == null) Object.Destroy();
    if (!LevelEngineBoss.Instance.IS_AUTO_TEST_MODE || Clock.UnscaledNow < nextTestPress) return;
    nextTestPress = Clock.UnscaledNow + FadeInDelay;
    AutomaticTest.PressOn(Object);
  }

  /// <summary>Fills in what the popup tells, and wakes its buttons.</summary>
  protected virtual IEnumerator OnShow() {
    yield return null;
  }

  private IEnumerator FadeIn() {
    Tweens.Kill(PopupPanel);
    PopupPanel.At = startlocalPos;
    PopupPanel.LocalScale = Vector3.Zero;
    Object.Active = false;   // or it would be in its own picture of the game
    ScreenHolder.Instance.Afterimage.Leave();
    DisplayBackground();
    Object.Active = true;
    Haste.Surprise();
    PopupPanel.ScaleTo(1, FadeInDelay).Ease(Eases.OutBack);
    yield return Wait.Seconds(FadeInDelay);
  }

  private void DisplayBackground() {
    if (backgroundImage == null) backgroundImage = PopupBackdrop.Create(Object);
    backgroundImage.Picture = UseColor ? null : PopupBackdrop.Blurred();
    backgroundImage.Color = UseColor ? DesiredColor : Dark;
  }

  /// <summary>Takes every press that the popup's own buttons don't, in a window of any shape.</summary>
  private sealed class Curtain : Blocker {
    protected override Rect TouchArea => Rect.Centered(Vector2.Zero, new(1e6f));
  }
}
