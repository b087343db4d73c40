using System.Collections;
using Morvane.Engine.Scene;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Bench;

/// <summary>Every machine in a window of 1280 × 720: how long it takes to open, and how fast it spins and shows a win.</summary>
internal static class AllMachines {
  /// <param name="only">Part of the ids of the machines that are wanted.</param>
  public static void Print(string only = "") {
    string file = Path.GetTempFileName();
    File.WriteAllLines(file, [
      "quiet", "level 500", "coins 1000000000000", "until SlotDefMultiplay",
      .. Ids().Where(id => id.Contains(only)).SelectMany(Visit),
    ]);
    Screening.Print(file);
    File.Delete(file);
  }

  /// <summary>One for each layout. The tournaments' tile has none: it leads to their choice.</summary>
  public static IEnumerable<string> Ids() =>
    SlotsFactory.GetDefinitions().Where(machine => machine._SlotId != LiveOpsConfig.Tournaments)
      .DistinctBy(machine => machine._LevelPrefabId).Select(machine => machine._SlotId);

  /// <summary>Spins to a small win that every machine has, whatever greets the player there.</summary>
  public static void Spin() {
    ScreenHolder.Instance.CloseAllPopups();
    MasterEngine machine = MasterEngine.Ins;
    float bets = WinPrototypes.Instance.SlotsData[machine.SlotsDefinition.SlotDataLevelPrefabId].GridsPayingBelow(6)![0].BetWinMultiplier;
    (LevelEngineBoss.Instance.TestZadelNasobok, LevelEngineBoss.Instance._testNasobok) = (true, bets);
    machine.SpinButtonClick();
  }

  public static void Home() => ScreenHolder.Instance.GoTo<MainMenuScreenView>();

  public static IEnumerator Painted() {
    yield return Wait.Until(() => LevelScreenView.Instance.CurrentLevelEngine != null && !ScreenHolder.Instance.IsLoading);
  }

  private static string[] Visit(string machine) => [
    $"measure {machine} opens", $"open {machine}", "painted", "seconds", "wait .5",
    $"measure {machine} spins", "spin", "wait 3.5", "rate", "longest", "home", "wait .6",
  ];
}
