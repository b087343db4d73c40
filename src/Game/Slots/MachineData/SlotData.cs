using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.MachineData;

/// <summary>Everything a machine plays from. Machines that share a data id share this object, so its grids are never changed.</summary>
public sealed class SlotData {
  public required SlotSettings SlotStettings;
  public required List<SymbolPayTable> SymbolPayTables;
  public required List<WinPrototypeVo> WinPrototypes;
  public required List<WinPrototypeVo> LosePrototypes;
  public required FeatureGameData FeatureGameData;
  public required CollectingData CollectingData;
  public required SlotGraphicsSo Graphics;

  /// <summary>What the brain draws from; absent for a machine without tables, on which every spin loses.</summary>
  public List<WinExpectationVo>? WinExpectations;

  private readonly Dictionary<float, List<WinPrototypeVo>> _ordinaryGrids = [];
  private int _sorted;

  /// <summary>The file without which no reel can be filled and no win counted; none when all of these are there.</summary>
  public string? LackingFile =>
    SlotStettings.Size.x == 0 ? MachineData.WinPrototypes.SlotSettings
    : SymbolPayTables.Count == 0 ? MachineData.WinPrototypes.PayTable
    : Graphics.Symbols.Data.Count == 0 ? MachineData.WinPrototypes.GraphicsData
    : WinPrototypes is [] or [{ SymbolTypes: [] }, ..] ? MachineData.WinPrototypes.WinData
    : LosePrototypes is [] or [{ SymbolTypes: [] }, ..] ? MachineData.WinPrototypes.LoseData
    : null;

  public bool HasOnlyLines => FeatureGameData.Type == EFeatureGameType.None && CollectingData.Type == ECollectingType.None;

  /// <summary>The symbol that stands in for all others, if the machine has one.</summary>
  public int? Wild => SymbolPayTables.Find(row => row.IsType(ESymbolType.Wild))?.ItemType;

  /// <summary>The losing grids without notes: they lose in a feature too.</summary>
  public List<WinPrototypeVo> PlainLosses() => LosePrototypes.FindAll(grid => grid.Parameters is null);

  /// <summary>The grids that pay this and don't start free spins by themselves; none when there are none.</summary>
  public List<WinPrototypeVo>? GridsPaying(float multiplier) {
    SortNewGrids();
    if (_ordinaryGrids.TryGetValue(multiplier, out var grids)) return grids;
    foreach (var (other, others) in _ordinaryGrids)
      if (Multipliers.AreEqual(other, multiplier)) return others;
    return null;
  }

  /// <summary>The grids of the best win below this one.</summary>
  public List<WinPrototypeVo>? GridsPayingBelow(float multiplier) {
    SortNewGrids();
    float best = 0;
    foreach (float other in _ordinaryGrids.Keys)
      if (other > best && other < multiplier) best = other;
    return best > 0 ? _ordinaryGrids[best] : null;
  }

  /// <summary>Whether the grid starts the free spins of a book machine.</summary>
  public bool IsStartingPrototype(WinPrototypeVo grid) =>
    FeatureGameData is BooksFeatureGameData { FeatureSymbols: [var book, ..] }
    && BooksFeatureGameUtils.IsStartingPrototype(grid, book.Type, book.MinOccurance);

  public void SortByWin() {
    SortNewGrids();
    WinPrototypes.Sort((one, other) => one.BetWinMultiplier.CompareTo(other.BetWinMultiplier));
  }

  // More grids may have arrived since the last question.
  private void SortNewGrids() {
    for (; _sorted < WinPrototypes.Count; _sorted++) {
      var grid = WinPrototypes[_sorted];
      if (IsStartingPrototype(grid)) continue;
      if (!_ordinaryGrids.TryGetValue(grid.BetWinMultiplier, out var grids)) _ordinaryGrids[grid.BetWinMultiplier] = grids = [];
      grids.Add(grid);
    }
  }
}
