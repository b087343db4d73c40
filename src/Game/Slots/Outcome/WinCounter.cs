using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>
/// Finds all wins of a grid. Call <see cref="Init"/> right before: the shape of the grid is kept per thread, so any number of
/// threads can count at once.
/// </summary>
public static class WinCounter {
  [ThreadStatic] private static Vector2IntSer m_Size;
  [ThreadStatic] private static bool m_RemoveDupliacteWinLines;

  public static void Init(Vector2IntSer size, bool removeDuplicateWinLines) {
    m_Size = size;
    m_RemoveDupliacteWinLines = removeDuplicateWinLines;
  }

  /// <summary>Fills the list with the grid's wins: first those that pay anywhere, then line by line.</summary>
  public static void CalculateWin(
    WinPrototypeVo winPrototype, List<LineDefinitionVo> lines, List<SymbolPayTable> paytable, List<WinLineVo> vyherneKombinacie
  ) {
    vyherneKombinacie.Clear();
    CheckScatter(winPrototype, paytable, vyherneKombinacie);
    CheckLines(winPrototype, lines, paytable, vyherneKombinacie);
  }

  /// <summary>Adds the wins of the lines; on machines that ask for it, wins whose cells lie within a longer one are dropped.</summary>
  public static void CheckLines(
    WinPrototypeVo winPrototype, List<LineDefinitionVo> lines, List<SymbolPayTable> payTables, List<WinLineVo> vyherneKombinacie
  ) {
    var grid = winPrototype.SymbolTypes;
    float fullScreen = FullScreenFactor(grid, payTables);
    Span<int> wilds = stackalloc int[payTables.Count];

    for (int i = 0; i < lines.Count; i++) {
      var path = lines[i].Path;
      int symbol = grid[path[0]];
      float win = Price(symbol, ComputeLineWinData(symbol, grid, path, payTables, wilds), payTables, wilds, out _);

      // A line that begins with wilds may pay more as a line of the symbol that follows them.
      int next = SymbolAfterWilds(grid, path, payTables);
      if (next != symbol) {
        float nextWin = Price(next, ComputeLineWinData(next, grid, path, payTables, wilds), payTables, wilds, out _);
        if (nextWin > win) (symbol, win) = (next, nextWin);
      }
      if (win <= 0) continue;

      // Only a line that pays is worth a record.
      var line = GetWinLine(symbol, winPrototype, lines[i], payTables);
      line._lineNumber = i;
      line._betWinMultiplier *= fullScreen;
      vyherneKombinacie.Add(line);
    }

    if (m_RemoveDupliacteWinLines) RemoveDuplicates(vyherneKombinacie);
  }

  /// <summary>What one line pays as a line of this symbol, and with which cells.</summary>
  public static WinLineVo GetWinLine(int symbolType, WinPrototypeVo winPrototype, LineDefinitionVo line, List<SymbolPayTable> payTables) {
    Span<int> wilds = stackalloc int[payTables.Count];
    int length = ComputeLineWinData(symbolType, winPrototype.SymbolTypes, line.Path, payTables, wilds);
    var win = new WinLineVo { _symbolType = symbolType, _winningPositions = { Capacity = length } };
    for (int reel = 0; reel < length; reel++) win._winningPositions.Add(new(reel, line.Path[reel]));
    CountLineMultiplier(win, payTables, wilds);
    return win;
  }

  /// <summary>Whether the reels before the last give reason to hope: they show an unbroken line, or two scatters of a kind.</summary>
  public static bool HangsOnLastReel(List<int> grid, List<LineDefinitionVo> lines, List<SymbolPayTable> payTables) {
    Span<int> wilds = stackalloc int[payTables.Count];
    foreach (var line in lines)
      if (ComputeLineWinData(SymbolAfterWilds(grid, line.Path, payTables), grid, line.Path, payTables, wilds) >= m_Size.x - 1) return true;
    return payTables.Exists(row => row.IsType(ESymbolType.Scatter) && grid.SkipLast(m_Size.y).Count(cell => cell == row.ItemType) >= 2);
  }

  /// <summary>Prices a win whose symbol and cells are known.</summary>
  /// <param name="jokerOccureances">How often each row's wild stands among the cells; none when wilds don't count.</param>
  public static void CountLineMultiplier(WinLineVo winLine, List<SymbolPayTable> payTables, ReadOnlySpan<int> jokerOccureances = default) =>
    winLine._betWinMultiplier =
      Price(winLine._symbolType, winLine._winningPositions.Count, payTables, jokerOccureances, out winLine._jokerMultiplier);

  private static void CheckScatter(WinPrototypeVo prototype, List<SymbolPayTable> paytable, List<WinLineVo> vyherneKombinacie) {
    foreach (var row in paytable) {
      if (!row.IsType(ESymbolType.Scatter) || row.ScatterOccurances.Count == 0) continue;
      int count = 0;
      foreach (int symbol in prototype.SymbolTypes)
        if (symbol == row.ItemType) count++;
      if (Best(row.ScatterOccurances, count) is not { } pay) continue;

      var win = new WinLineVo { _lineNumber = WinLineVo.LINE_NUMBER_SCATTER, _symbolType = row.ItemType, _betWinMultiplier = pay.Win };
      for (int cell = 0; cell < prototype.SymbolTypes.Count; cell++)
        if (prototype.SymbolTypes[cell] == row.ItemType) win._winningPositions.Add(new(cell / m_Size.y, cell % m_Size.y));
      vyherneKombinacie.Add(win);
    }
  }

  /// <summary>How many reels from the left show the symbol or a wild on this line, and how often each wild is among them.</summary>
  private static int ComputeLineWinData(int symbolType, List<int> grid, List<int> path, List<SymbolPayTable> payTables, Span<int> wilds) {
    wilds.Clear();
    for (int reel = 0; reel < path.Count; reel++) {
      int cell = grid[path[reel] + reel * m_Size.y];
      int wild = WildRow(cell, payTables);
      if (wild >= 0) wilds[wild]++;
      else if (cell != symbolType) return reel;
    }
    return path.Count;
  }

  private static float Price(int symbolType, int count, List<SymbolPayTable> payTables, ReadOnlySpan<int> wilds, out float joker) {
    joker = 1;
    if (SymbolPayTable.Of(symbolType, payTables) is not { } row) return 0;
    if (Best(row.ClassicOccurances, count) is not { } pay)
      return count == m_Size.x && WildRow(symbolType, payTables) >= 0 ? TopPrize(payTables) : 0;

    float sum = 0;
    for (int i = 0; i < wilds.Length; i++)
      if (wilds[i] > 0)
        foreach (var entry in payTables[i].WildMulitpliers)
          if (entry.Count == wilds[i]) { sum += entry.Win; break; }
    if (sum > 1) joker = sum;
    return pay.Win * joker;
  }

  private static SymbolPayTable.Occurance? Best(List<SymbolPayTable.Occurance> pays, int count) {
    SymbolPayTable.Occurance? best = null;
    foreach (var pay in pays)
      if (pay.Count <= count && (best == null || pay.Count > best.Count)) best = pay;
    return best;
  }

  /// <summary>What a line of nothing but wilds pays: the best that any symbol pays for a whole line.</summary>
  private static float TopPrize(List<SymbolPayTable> payTables) {
    float top = 0;
    foreach (var row in payTables)
      if (row.IsType(ESymbolType.Classic) && row.ClassicOccurances.Count > 0) top = Math.Max(top, row.ClassicOccurances[^1].Win);
    return top;
  }

  private static int WildRow(int symbolType, List<SymbolPayTable> payTables) {
    for (int i = 0; i < payTables.Count; i++)
      if (payTables[i].ItemType == symbolType && payTables[i].IsType(ESymbolType.Wild)) return i;
    return -1;
  }

  private static int SymbolAfterWilds(List<int> grid, List<int> path, List<SymbolPayTable> payTables) {
    for (int reel = 0; reel < path.Count; reel++) {
      int cell = grid[path[reel] + reel * m_Size.y];
      if (WildRow(cell, payTables) < 0) return cell;
    }
    return grid[path[0]];
  }

  private static float FullScreenFactor(List<int> grid, List<SymbolPayTable> payTables) {
    for (int i = 1; i < grid.Count; i++)
      if (grid[i] != grid[0]) return 1;
    foreach (var row in payTables)
      if (row.IsType(ESymbolType.FullScreen) && row.ItemType == grid[0]) return row.FullScreenMultiplier;
    return 1;
  }

  private static void RemoveDuplicates(List<WinLineVo> wins) {
    var longestFirst = wins.OrderByDescending(win => win._winningPositions.Count).ToList();
    wins.Clear();
    foreach (var win in longestFirst)
      if (!wins.Exists(kept => IsDuplicateLine(win, kept))) wins.Add(win);
  }

  private static bool IsDuplicateLine(WinLineVo newWinLine, WinLineVo existingWinLine) {
    for (int i = 0; i < newWinLine._winningPositions.Count; i++)
      if (newWinLine._winningPositions[i] != existingWinLine._winningPositions[i]) return false;
    return true;
  }
}
