using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>How a symbol expands on the book machines, and what it pays then.</summary>
public static class BooksFeatureGameUtils {
  /// <summary>In bets: what is left for the free spins after the grid that starts them.</summary>
  private const float LeastFeatureWin = 10;

  /// <summary>Whether the grid's notes say that it shows enough books to start the free spins.</summary>
  public static bool IsStartingPrototype(WinPrototypeVo winPrototype, int featureSymbol, int minOccurance) =>
    winPrototype.GetParameter(featureSymbol) >= minOccurance;

  /// <summary>
  /// Draws what a feature is to pay, and a grid that starts it and pays less than that itself; none when the machine has no such grid.
  /// </summary>
  public static WinPrototypeVo? DrawStart(SlotData data, out float desired) {
    var targets = ((BooksFeatureGameData)data.FeatureGameData).GetFeatureMultipliersProbabilityItems();
    float drawn = targets.Length == 0 ? 0 : Randomizer.RandomWithProbability(targets).Value;
    desired = Randomizer.Range(drawn - .1f * drawn, drawn + .1f * drawn);
    float most = desired - LeastFeatureWin;
    var starts = data.WinPrototypes.FindAll(grid => grid.BetWinMultiplier < most && data.IsStartingPrototype(grid));
    if (starts.Count == 0) return null;
    var start = ObjectCopier.CloneBinary(Randomizer.RandomFromList(starts))!;
    start.SetParameter(PrototypeConsts.FeatureMultiplier, desired);
    return start;
  }

  /// <summary>Copies the grid with every reel that shows the symbol full of it, and tells how many reels that are.</summary>
  public static int CreatePrototype(Vector2IntSer size, WinPrototypeVo originalPrototype, int featuredSymbolType, WinPrototypeVo newPrototype) {
    newPrototype.SymbolTypes.Clear();
    newPrototype.BetWinMultiplier = 0;
    int expanded = 0;
    for (int reel = 0; reel < size.x; reel++) {
      var symbols = originalPrototype.SymbolTypes.GetRange(reel * size.y, size.y);
      if (symbols.Contains(featuredSymbolType)) {
        symbols = [.. Enumerable.Repeat(featuredSymbolType, size.y)];
        expanded++;
      }
      newPrototype.SymbolTypes.AddRange(symbols);
    }
    return expanded;
  }

  /// <summary>Fills the list with what the symbol pays on each line, on whichever reels it stands.</summary>
  public static void GetWinLines(Vector2IntSer size, WinPrototypeVo prototype, int featuredSymbol, List<LineDefinitionVo> linesList,
    List<SymbolPayTable> payTable, List<WinLineVo> winLines) {
    winLines.Clear();
    for (int i = 0; i < linesList.Count; i++) {
      var line = new WinLineVo { _lineNumber = i, _symbolType = featuredSymbol };
      for (int reel = 0; reel < size.x; reel++) {
        int row = linesList[i].Path[reel];
        if (prototype.SymbolTypes[reel * size.y + row] == featuredSymbol) line._winningPositions.Add(new(reel, row));
      }
      WinCounter.CountLineMultiplier(line, payTable);
      if (line._betWinMultiplier > 0) winLines.Add(line);
    }
  }
}
