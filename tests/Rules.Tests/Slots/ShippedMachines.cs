/*
 * Loads the data of a machine for tests and counts the wins of a grid by that machine's own lines
 * and pay tables. WinCounter is set up through Init before it counts, so Wins does both in that
 * order.
 */
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

internal static class ShippedMachines {
  /// <summary>A copy of its own for each test, since some change it.</summary>
  public static SlotData Load(string dataId) {
    var prototypes = new WinPrototypes();
    prototypes.InitWinData(dataId);
    return prototypes.SlotsData[dataId];
  }

  public static List<WinLineVo> Wins(SlotData data, WinPrototypeVo grid) {
    var wins = new List<WinLineVo>();
    WinCounter.Init(data.SlotStettings.Size, data.SlotStettings.RemoveDuplicateWinLines);
    WinCounter.CalculateWin(grid, LineDefinitions.GetLineDefinition(data.SlotStettings.LineDefinition, data.SlotStettings.Size.x),
      data.SymbolPayTables, wins);
    return wins;
  }
}
