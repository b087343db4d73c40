using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks before the game ends.</summary>
[ScreenViewPath("ExitGamePopup"), KeepsPictures]
public sealed class ExitGamePopupView : ScreenView {
  public SceneObject Panel;
  public Button YesButton, NoButton;

  public override void Init() {
    base.Init();
    if (UserModel.Instance._isProfileInitialized) AnalyticsWrapper.TrackSpinEnd("exit_game");
  }

  public override void FadeIn() {
    PopupEntrance.SlideIn(Panel);
    AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_EXITGAME);
  }

  protected override void OnCreate() {
    YesButton.Click.Add(YesButtonClick);
    NoButton.Click.Add(NoButtonClick);
  }

  private void YesButtonClick() {
    AnalyticsWrapper.TrackSessionEnd();
    ButtonClick.Report(this);
    Application.Quit();
  }

  private void NoButtonClick() => ButtonClick.Close(this);
}
