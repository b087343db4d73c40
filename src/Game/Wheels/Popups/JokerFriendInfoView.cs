/*
 * Shows the joker friend's multiplier and remaining time, both read from JokerFriendScript in
 * Init, so the time shown doesn't run down while the popup is open.
 */
using System.Globalization;

namespace Morvane.Game.Wheels.Popups;

/// <summary>What the joker friend does, and for how much longer.</summary>
[ScreenViewPath("JokerFriendInfoPopup")]
public sealed class JokerFriendInfoView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton, OkeyButton;
  public Label _JokerFriedTimeText, _MultiplierInfoText;

  public override void Init() {
    base.Init();
    // One is added to the definition's multiplier, so 2 is shown as x3. The invariant culture
    // below keeps a point in fractions.
    float times = (float)(JokerFriendScript.m_Definition._CollectMultiplier + 1);
    _MultiplierInfoText.Text = string.Create(CultureInfo.InvariantCulture, $"<size=90>x</size>{times}");
    _JokerFriedTimeText.Text = $"Time left: {JokerFriendScript.TimeLeft}";
  }

  public override void FadeIn() => PopupEntrance.DropIn(Panel);

  protected override void OnCreate() {
    base.OnCreate();
    CloseButton.Click.Add(CloseButtonClick);
    OkeyButton.Click.Add(CloseButtonClick);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);
}
