namespace Morvane.Game.Lobby.Popups;

/// <summary>Stands in the way while the game is offline. It goes by itself.</summary>
[ScreenViewPath("AllwaysOnlinePopup")]
public sealed class AllwaysOnlinePopupView : ScreenView {
  public SceneObject Panel;
  public Button TryAgainButton;

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel);

  public override bool IsBlocker => true;

  public override bool CanClose() => false;

  protected override void OnCreate() => TryAgainButton.Click.Add(AllwaysOnlineControler.Instance.TryAgain);

  // Nothing to press while the answer is awaited.
  protected override void OnFrame() => TryAgainButton.Object.Active = !InternetChecker.Instance.FirstCheckingInProgress;
}
