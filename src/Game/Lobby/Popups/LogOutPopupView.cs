namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks before the player leaves his account.</summary>
[ScreenViewPath("LogOutPopup")]
public sealed class LogOutPopupView : LeavingPopupView {
  protected override void YesButtonClick() {
    UserModel.Instance.SocialLogOut();
    ButtonClick.Close(this);
  }
}
