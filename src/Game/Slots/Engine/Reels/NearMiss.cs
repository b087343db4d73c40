using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>Tells whether a big win still depends on the last reel when all others have stopped.</summary>
public static class NearMiss {
  /// <summary>In bets: what is celebrated as a big win.</summary>
  private const float Thrilling = 10;

  public static bool HangsOnLastReel(WinPrototypeVo grid, SlotData data, List<LineDefinitionVo> lines) {
    int rows = data.SlotStettings.Size.y, reels = data.SlotStettings.Size.x;
    foreach (var row in data.SymbolPayTables)
      if (row.IsType(ESymbolType.Scatter) && Pay(row.ScatterOccurances, CountBeforeLastReel(grid, row.ItemType, rows) + 1) >= Thrilling) return true;
    foreach (var line in lines)
      if (Promise(grid, line.Path, data.SymbolPayTables, rows, reels) >= Thrilling) return true;
    return false;
  }

  /// <summary>What the line pays if the last reel goes on with it.</summary>
  private static float Promise(WinPrototypeVo grid, List<int> path, List<SymbolPayTable> payTables, int rows, int reels) {
    SymbolPayTable? symbol = null;
    for (int reel = 0; reel < reels - 1; reel++) {
      int type = grid.SymbolTypes[reel * rows + path[reel]];
      if (SymbolPayTable.Of(type, payTables) is not { } row) return 0;
      if (row.IsType(ESymbolType.Wild)) continue;
      if (symbol is not null && symbol.ItemType != type) return 0;
      symbol = row;
    }
    return symbol is null ? Thrilling : Pay(symbol.ClassicOccurances, reels);
  }

  private static float Pay(List<SymbolPayTable.Occurance> pays, int count) {
    float best = 0;
    foreach (var pay in pays)
      if (pay.Count <= count) best = Math.Max(best, pay.Win);
    return best;
  }

  private static int CountBeforeLastReel(WinPrototypeVo grid, int type, int rows) {
    int count = 0;
    for (int cell = 0; cell < grid.SymbolTypes.Count - rows; cell++)
      if (grid.SymbolTypes[cell] == type) count++;
    return count;
  }
}
