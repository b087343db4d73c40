/*
 * Offers the joker friend's help for free: both buttons close the popup, but only ActiveButton
 * goes on to JokerFriendScript.FreeActivation, so leaving by CloseButton activates nothing.
 */
namespace Morvane.Game.Wheels.Popups;

/// <summary>The joker friend offers some days for nothing.</summary>
[ScreenViewPath("JokerFriendFreePopup")]
public sealed class JokerFriendFreeActionView : ScreenView {
  public SceneObject Panel;
  public Button CloseButton, ActiveButton;

  public override void FadeIn() => PopupEntrance.DropIn(Panel);

  protected override void OnCreate() {
    base.OnCreate();
    CloseButton.Click.Add(CloseButtonClick);
    ActiveButton.Click.Add(ActiveButtonClick);
  }

  private void CloseButtonClick() => ButtonClick.Close(this);

  private void ActiveButtonClick() {
    ButtonClick.Close(this);
    JokerFriendScript.FreeActivation();
  }
}
