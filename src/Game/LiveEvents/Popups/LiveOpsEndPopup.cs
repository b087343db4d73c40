using Morvane.Game.Lobby.Menu;

namespace Morvane.Game.LiveEvents.Popups;

/// <summary>The event is over while its machine is open. Every way out of here leads to the lobby.</summary>
[ScreenViewPath("Prefabs/LiveOps/LiveOpsEndPopup")]
public sealed class LiveOpsEndPopup : ScreenView {
  public SceneObject m_Panel;
  public Button m_Button;

  public override void FadeIn() => PopupEntrance.DropIn(m_Panel);

  public override bool CanClose() => false;

  public override void NavigationBackClicked() => OnButtonClicked();

  protected override void OnCreate() => m_Button.Click.Add(OnButtonClicked);

  private void OnButtonClicked() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
  }
}
