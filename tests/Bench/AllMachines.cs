using System.Collections;
using Morvane.Engine.Play;
using Morvane.Engine.Scene;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Tournaments;

namespace Morvane.Bench;

/// <summary>A machine as the first of a run: how long it takes to open, and what its frames cost.</summary>
internal static class AllMachines {
  private const float WinInBets = 12;

  private static MasterEngine Machine => MasterEngine.Ins;

  /// <summary>One for each set of grids. The tournaments' tile has none: it leads to their choice.</summary>
  public static IEnumerable<string> Ids() =>
    SlotsFactory.GetDefinitions().Where(machine => machine._SlotId != LiveOpsConfig.Tournaments)
      .DistinctBy(machine => machine.SlotDataLevelPrefabId).Select(machine => machine._SlotId);

  public static void Print(string id) => Screening.Follow([
    "hurry 4", .. Plays.Rich, $"in-season {id}", "until CityButton/Button", "hurry 1", "wait .3",
    $"measure {id} opens", $"open {id}", "uncovered", "machine-opened",
    // Meanwhile LEVEL UP and the shop are made ready, once a run: that is no part of the spins.
    $"measure {id} greets", "wait .3", "hurry 8", "wait 4", "hurry 1", "done",
    $"measure {id} spins", "wait .3", "win", "wait 1", "hurry 8", "spins 0", "done",
    $"measure {id} paytable", "click InfoButton", "wait 2", "key Escape", "wait 1", "done", .. Screening.Rest(id),
    "hurry 24", $"measure {id} features", "features", "done",
  ]);

  /// <summary>The machine's event runs, if it needs one.</summary>
  [PlayStep("in-season")]
  private static IEnumerator InSeason(string id) {
    yield return Wait.Until(() => LiveOpsController.Instance != null);
    bool isTournament = id.StartsWith("SlotDefSocial");
    if (isTournament) id = LiveOpsConfig.Tournaments;
    if (!new LiveOpsConfig().Events.Any(each => each.SlotID == id)) yield break;
    for (var run = LiveOpsController.Run(id); run.MoveNext();) yield return run.Current;
    yield return Wait.Until(() => SocialManager.Instance != null);
    if (isTournament) TournamentSteps.Begin();
  }

  [PlayStep("uncovered")]
  private static IEnumerator Uncovered() {
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
  }

  /// <summary>Spins to a good win that every machine has, whatever greets the player there.</summary>
  [PlayStep("win")]
  private static void Win() {
    ScreenHolder.Instance.CloseAllPopups();
    AutomaticTest.Next(Machine.SlotData.SlotStettings.WantedMulitpliers.Where(bets => bets <= WinInBets).Append(0).Max());
    Machine.SpinButtonClick();
  }

  /// <summary>Plays the machine's feature game and what its full meter brings, each to its end.</summary>
  [PlayStep("features")]
  private static IEnumerator Features() {
    if (Machine.featureGame != null) {
      AutomaticTest.Feature();
      for (var spin = AutomaticTest.Spins(1); spin.MoveNext();) yield return null;
    }
    if (Machine.Rules.CollectWithNextSpin()) AutomaticTest.Collect();
    for (var spin = AutomaticTest.Spins(1); spin.MoveNext();) yield return null;
  }

  [PlayStep("home")]
  public static void Home() => ScreenHolder.Instance.GoTo<MainMenuScreenView>();
}
