using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Machines;

/// <summary>
/// Makes the grids of free spins in which a symbol lands and stays. A grid holds only the new ones, for the others stand before the
/// reels; the last grid holds them all, so that they still stand when the reels let go of them.
/// </summary>
public sealed class StayingSymbols {
  private readonly int symbol;
  private readonly List<WinPrototypeVo> losing;
  /// <summary>The last grid, with all that have landed so far.</summary>
  private readonly List<int> actualSymbolTypes;

  /// <param name="losing">The grids on which they land.</param>
  public StayingSymbols(SlotData data, int symbol, List<WinPrototypeVo> losing) {
    (this.symbol, this.losing) = (symbol, losing);
    var allSymbols = data.Graphics.Symbols.Data.ConvertAll(each => each.Type);
    actualSymbolTypes = losing[0].SymbolTypes.ConvertAll(_ => Randomizer.RandomFromListWithout(allSymbols, symbol));
  }

  /// <summary>The grid of a spin that brings so many, each in a cell that is still free.</summary>
  public WinPrototypeVo Land(int count, bool isLast) {
    var grid = ObjectCopier.CloneBinary(Randomizer.RandomFromList(losing))!;
    Randomizer.ReplaceValues(grid.SymbolTypes, symbol, Randomizer.RandomFromListWithout(grid.SymbolTypes, symbol));
    List<int> free = [.. Enumerable.Range(0, actualSymbolTypes.Count).Where(cell => actualSymbolTypes[cell] != symbol)];
    foreach (int cell in Randomizer.RandomFromList(free, count)) grid.SymbolTypes[cell] = actualSymbolTypes[cell] = symbol;
    if (isLast) grid.SymbolTypes = actualSymbolTypes;
    return grid;
  }
}
