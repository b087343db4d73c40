using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData.Features;

/// <summary>Every grid knows its books and what each symbol would pay if it expanded: the free spins are planned from these notes.</summary>
sealed class BooksGrids(MachineDefinition machine) : FeatureGrids {
  private readonly int _book = machine.Trigger!.Value;
  private readonly List<SymbolPayTable> _payTable = [.. machine.Symbols.Select(symbol => symbol.PayTable())];
  private readonly List<LineDefinitionVo> _lines = LineDefinitions.GetLineDefinition(machine.Lines, machine.Reels);

  /// <summary>Grids that pay nothing but their three books, so that they fit into any plan.</summary>
  public override IEnumerable<GridWish> Winning() {
    float pays = _payTable.Find(row => row.ItemType == _book)!.ScatterOccurances[0].Win;
    yield return new() { Label = pays, Pays = (decimal)pays, Count = 80, Place = () => Placement.OnReels(machine, _book, 3) };
  }

  /// <summary>Grids that pay only when a symbol expands, for every symbol and every number of reels that pays.</summary>
  public override IEnumerable<GridWish> Losing() =>
    from row in _payTable
    where row.ItemType != _book
    from reels in Enumerable.Range(row.ClassicOccurances[0].Count, machine.Reels - row.ClassicOccurances[0].Count + 1)
    select new GridWish {
      Label = 0, Pays = 0, Count = 12, Place = () => Placement.OnReels(machine, row.ItemType, reels),
      Accept = grid => BooksFeatureGameUtils.CreatePrototype(machine.Size, grid, row.ItemType, new()) == reels,
    };

  public override void Note(WinPrototypeVo grid) {
    grid.SetParameter(_book, grid.SymbolTypes.Count(symbol => symbol == _book));
    var expanded = new WinPrototypeVo();
    var wins = new List<WinLineVo>();
    foreach (var row in _payTable) {
      if (row.ItemType == _book) continue;
      BooksFeatureGameUtils.CreatePrototype(machine.Size, grid, row.ItemType, expanded);
      BooksFeatureGameUtils.GetWinLines(machine.Size, expanded, row.ItemType, _lines, _payTable, wins);
      if (wins.Count > 0) grid.SetParameter(row.ItemType, (float)WinAmount.TotalMultiplier(wins));
    }
  }
}
