/*
 * Runs the game by calling its update in a loop, with a new temporary folder for its data. The
 * constructor returns only after the start-up is done and 600 more updates have run, so callers
 * don't measure the start.
 */
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Start;
using Morvane.Game.Start.Run;

namespace Morvane.Bench;

/// <summary>The game of a new player without a window, in a folder that is gone afterwards.</summary>
internal sealed class WholeGame : IDisposable {
  private readonly string _data = Directory.CreateTempSubdirectory("bench").FullName;
  private readonly GameRun _run;

  public WholeGame() {
    _run = new(new RunOptions { DataFolder = _data }, new DateTime(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc));
    Quiet.IsOn = true;
    UpdateUntil(() => MainContextBootstrap.IsBootstrapInicialized);
    Update(600);
  }

  public static UserProfileVo Profile => UserModel.Instance.UserProfileVo;
  public static MasterEngine Machine => LevelScreenView.Instance.CurrentLevelEngine!;

  public void Update(int times = 1) {
    for (int i = 0; i < times; i++) _run.Update();
  }

  /// <summary>Closes every popup on the way.</summary>
  public void UpdateUntil(Func<bool> condition) {
    // The condition is asked first, so one that already holds costs no update; otherwise at most
    // one popup is closed before each update.
    while (!condition()) {
      if (ScreenHolder.Instance is { _openedPopups.Count: > 0 } screens) screens.CloseLastPopup(forceClose: true);
      _run.Update();
    }
  }

  public void Open(string machine) {
    LevelScreenView.OpenSlot(machine);
    UpdateUntil(() => LevelScreenView.Instance.IsOpened);
  }

  public void Dispose() {
    // The run ends before the folder it was given is deleted.
    _run.Dispose();
    Directory.Delete(_data, recursive: true);
  }
}
