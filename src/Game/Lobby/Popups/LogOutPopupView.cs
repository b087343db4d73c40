using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.Ads;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks before the player leaves his account.</summary>
[ScreenViewPath("LogOutPopup")]
public sealed class LogOutPopupView : ScreenView {
  public SceneObject Panel;
  public Button YesButton, NoButton;

  public override void FadeIn() {
    PopupEntrance.SlideIn(Panel);
    AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_EXITGAME);
  }

  protected override void OnCreate() {
    YesButton.Click.Add(YesButtonClick);
    NoButton.Click.Add(NoButtonClick);
  }

  private void YesButtonClick() {
    UserModel.Instance.SocialLogOut();
    ButtonClick.Close(this);
  }

  private void NoButtonClick() => ButtonClick.Close(this);
}
