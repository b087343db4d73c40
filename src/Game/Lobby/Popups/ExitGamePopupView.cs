/*
 * Adds to the question of LeavingPopupView what a Yes does here: it reports the end of the session
 * and the click, then quits.
 */
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Lobby.Popups;

/// <summary>Asks before the game ends.</summary>
[ScreenViewPath("ExitGamePopup"), KeepsPictures]
public sealed class ExitGamePopupView : LeavingPopupView {
  public override void Init() {
    base.Init();
    if (UserModel.Instance._isProfileInitialized) AnalyticsWrapper.TrackSpinEnd("exit_game");
  }

  protected override void YesButtonClick() {
    // Both reports must come before Quit.
    AnalyticsWrapper.TrackSessionEnd();
    ButtonClick.Report(this);
    Application.Quit();
  }
}
