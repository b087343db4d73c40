/*
 * Closes on OK or on back, which does the same, and shows itself anew while the network is still
 * away.
 */
namespace Morvane.Game.Lobby.Popups;

/// <summary>Says that the network is gone, again and again until it is back.</summary>
[ScreenViewPath("NoInternetPopup")]
public sealed class NoInternetPopupView : ScreenView {
  public SceneObject Panel;
  public Button OkButton;

  public override void FadeIn() => PopupEntrance.SlideIn(Panel);

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => OkButtonClick();

  protected override void OnCreate() => OkButton.Click.Add(OkButtonClick);

  private void OkButtonClick() {
    ButtonClick.Report(this);
    // Forced, because CanClose refuses. It takes the last popup, so this one has to be on top.
    ScreenHolder.Instance.CloseLastPopup(forceClose: true);
    if (!InternetChecker.Instance.IsInternetAvailable) ScreenHolder.Instance.ShowScreen<NoInternetPopupView>();
  }
}
