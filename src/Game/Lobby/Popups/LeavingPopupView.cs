/*
 * Gives its subclasses the entrance, the request for an interstitial and a No that closes; what a
 * Yes does is left to each through YesButtonClick.
 */
using Morvane.Game.Services.Ads;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks whether the player really wants to go.</summary>
public abstract class LeavingPopupView : ScreenView {
  public SceneObject Panel;
  public Button YesButton, NoButton;

  public override void FadeIn() {
    PopupEntrance.SlideIn(Panel);
    AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_EXITGAME);
  }

  protected override void OnCreate() {
    // Binds the subclass's override.
    YesButton.Click.Add(YesButtonClick);
    NoButton.Click.Add(NoButtonClick);
  }

  protected abstract void YesButtonClick();

  private void NoButtonClick() => ButtonClick.Close(this);
}
