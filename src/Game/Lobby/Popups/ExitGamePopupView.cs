using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Run;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks before the game ends.</summary>
[ScreenViewPath("ExitGamePopup")]
public sealed class ExitGamePopupView : ScreenView {
  public SceneObject Panel;
  public Button YesButton, NoButton;

  public override void FadeIn() => PopupEntrance.SlideIn(Panel);

  protected override void OnCreate() {
    YesButton.Click.Add(YesButtonClick);
    NoButton.Click.Add(NoButtonClick);
  }

  private void YesButtonClick() {
    ButtonClick.Report(this);
    GameRun.Quit();
  }

  private void NoButtonClick() => ButtonClick.Close(this);
}
