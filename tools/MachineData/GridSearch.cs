using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData;

/// <summary>Finds grids that pay a wanted sum, by the game's own count of wins.</summary>
sealed class GridSearch {
  // All pays are multiples of this part of a bet, so sums compare exactly as whole numbers.
  private const int UnitsPerBet = 400;
  private const int Steps = 1500;

  private readonly MachineDefinition _machine;
  private readonly List<SymbolPayTable> _payTable;
  private readonly List<LineDefinitionVo> _lines;
  private readonly SymbolDefinition[] _free;
  private readonly HashSet<int> _special;
  private readonly List<WinLineVo> _wins = [];

  public GridSearch(MachineDefinition machine) {
    _machine = machine;
    _payTable = [.. machine.Symbols.Select(symbol => symbol.PayTable())];
    _lines = LineDefinitions.GetLineDefinition(machine.Lines, machine.Reels);
    _free = [.. machine.Symbols.Where(symbol => !symbol.Planted && symbol.Type != machine.Trigger)];
    _special = [.. machine.Symbols.Where(symbol => symbol.IsSpecial).Select(symbol => symbol.Type)];
  }

  private int Cells => _machine.Reels * _machine.Rows;

  /// <summary>Different grids for the wish; the same seed finds the same ones.</summary>
  public List<WinPrototypeVo> Find(GridWish wish, ulong seed) {
    Randomizer.Seed(seed);
    int wanted = wish.Count + wish.More;
    var found = new List<WinPrototypeVo>();
    var seen = new HashSet<string>();
    int attempts = wish.MayBeRare ? 2000 + 20 * wanted : 200_000;
    for (int attempt = 0; attempt < attempts && found.Count < wanted; attempt++) {
      // The largest wins need reels full of one symbol; everything else looks best when all is mixed.
      float fullReels = wish.Pays < 20 ? 0 : attempt % 4 / 3f;
      if (Anneal(wish, fullReels) is not { } symbols) continue;
      // One star or joker a reel looks right; where that can't pay the sum, any number will do.
      if (attempt < attempts / 4 && HasCrowdedReel(symbols)) continue;
      var grid = new WinPrototypeVo { BetWinMultiplier = wish.Label, IsWin = wish.Pays > 0, SymbolTypes = symbols };
      if (!wish.Accept(grid) || !seen.Add(string.Join(' ', symbols))) continue;
      wish.Note(grid);
      found.Add(grid);
    }
    if (found.Count == 0 || found.Count < wish.Count && !wish.MayBeRare)
      throw new InvalidDataException($"Its symbols make only {found.Count} of {wish.Count} grids that pay {wish.Pays} bets.");
    return found;
  }

  /// <summary>What a grid pays, in bets.</summary>
  public decimal Pays(WinPrototypeVo grid) {
    WinCounter.Init(_machine.Size, _machine.DropInnerWins);
    WinCounter.CalculateWin(grid, _lines, _payTable, _wins);
    return WinAmount.TotalMultiplier(_wins);
  }

  // Changes cells at random, keeping what brings the sum nearer and now and then what doesn't.
  private List<int>? Anneal(GridWish wish, float fullReels) {
    var fixedCells = wish.Place();
    int[] free = [.. Enumerable.Range(0, Cells).Where(cell => !fixedCells.ContainsKey(cell))];
    var grid = new WinPrototypeVo { SymbolTypes = Start(fixedCells, fullReels) };
    var symbols = grid.SymbolTypes;
    int target = (int)(wish.Pays * UnitsPerBet);
    float distance = Distance(grid, target);
    int[] before = new int[Cells];

    for (int step = 0; step < Steps && distance > 0 && free.Length > 0; step++) {
      symbols.CopyTo(before);
      Change(symbols, free);
      float next = Distance(grid, target);
      float heat = .3f * (1 - (float)step / Steps);
      if (next <= distance + heat * Randomizer.Value()) distance = next;
      else for (int cell = 0; cell < before.Length; cell++) symbols[cell] = before[cell];
    }
    return distance == 0 ? symbols : null;
  }

  private List<int> Start(Placement fixedCells, float fullReels) {
    var symbols = new List<int>(Cells);
    for (int reel = 0; reel < _machine.Reels; reel++) {
      int? only = Randomizer.Value() < fullReels ? Symbol() : null;
      for (int row = 0; row < _machine.Rows; row++)
        symbols.Add(fixedCells.TryGetValue(symbols.Count, out int fixedSymbol) ? fixedSymbol : only ?? Symbol());
    }
    return symbols;
  }

  private void Change(List<int> symbols, int[] free) {
    int cell = Randomizer.RandomFromArray(free);
    int other = Randomizer.RandomFromArray(free);
    switch (Randomizer.Range(0, 10)) {
      case < 5: symbols[cell] = Symbol(); break;
      case < 7: symbols[cell] = symbols[other]; break;
      case < 9: symbols.Swap(cell, other); break;
      default:
        foreach (int neighbour in free)
          if (neighbour / _machine.Rows == cell / _machine.Rows) symbols[neighbour] = symbols[other];
        break;
    }
  }

  private int Symbol() => Randomizer.RandomWithWeight(_free).Type;

  private float Distance(WinPrototypeVo grid, int target) =>
    Math.Abs((int)(Pays(grid) * UnitsPerBet) - target) / (float)(target + UnitsPerBet);

  private bool HasCrowdedReel(List<int> symbols) =>
    symbols.Chunk(_machine.Rows).Any(reel => reel.Count(_special.Contains) > 1);
}
