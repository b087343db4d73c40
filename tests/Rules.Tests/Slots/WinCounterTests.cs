/*
 * Checks how wins are found on a grid, turned into coins and laid along pay lines. Grids are
 * written as text; Read turns them into the cell order that WinCounter expects, and Row and Pays
 * build a small pay table from text as well. Count joins these steps: it hands size and duplicate
 * rule to WinCounter.Init, then collects the wins of CalculateWin. Init has to come first, since
 * the counting calls aren't given the size.
 */
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

public class WinCounterTests {
  // Symbol 1 pays from two on, 2 and 3 from three on; 7 and 8 are wild, 9 pays anywhere.
  private static readonly List<SymbolPayTable> PayTable = [
    Row(1, ESymbolType.Classic, "2:1 3:4 5:40"),
    Row(2, ESymbolType.Classic | ESymbolType.FullScreen, "3:2 4:5 5:100", factor: 3),
    Row(3, ESymbolType.Classic, "3:4"),
    Row(7, ESymbolType.Wild, "2:2", wild: "1:3 2:1.5"),
    Row(8, ESymbolType.Wild, "", wild: "1:3"),
    Row(9, ESymbolType.Scatter, "", scatter: "3:2 5:50"),
  ];

  // Grids are written as they are seen, the top row first. A win reads "line:symbol×cells=bets".
  [Theory]
  [InlineData("4 5 6 4 5 / 1 1 4 5 6 / 5 6 5 6 4", "0:1×2=1")]
  [InlineData("4 5 6 4 5 / 2 2 4 5 6 / 5 6 5 6 4", "")]
  [InlineData("4 5 6 4 5 / 1 1 1 1 6 / 5 6 5 6 4", "0:1×4=4")]
  [InlineData("4 4 4 4 4 / 2 7 2 4 6 / 5 6 5 6 5", "0:2×3=6")]            // one wild of three times
  [InlineData("4 4 4 4 4 / 2 7 8 4 6 / 5 6 5 6 5", "0:2×3=12")]           // factors of two kinds of wild add up
  [InlineData("4 4 4 4 4 / 7 7 3 4 6 / 5 6 5 6 5", "0:3×3=6")]            // 3 with two wilds beats the wilds alone
  [InlineData("4 4 4 4 4 / 7 7 4 4 6 / 5 6 5 6 5", "0:7×2=3")]
  [InlineData("4 4 4 4 4 / 8 8 8 8 8 / 5 6 5 6 5", "0:8×5=100")]          // nothing but wilds: the top prize
  [InlineData("4 4 4 4 4 / 8 8 8 8 4 / 5 6 5 6 5", "")]
  [InlineData("9 4 4 4 4 / 9 4 4 9 4 / 9 5 5 6 5", "-1:9×4=2")]           // several on one reel all count
  [InlineData("2 2 2 2 2 / 2 2 2 2 2 / 2 2 2 2 2", "0:2×5=300 1:2×5=300 2:2×5=300 3:2×5=300 4:2×5=300")]
  [InlineData("2 2 2 2 4 / 2 2 2 2 2 / 2 2 2 2 2", "0:2×5=100 1:2×4=5 2:2×5=100 3:2×4=5 4:2×5=100")]   // all but the last cell
  public void Grids_pay_what_the_table_says(string grid, string expected) {
    // All wins are joined into one text, so their order and number are checked too, and no win
    // reads as an empty text. Scatters lie on no line and show -1. Four of them pay 2, the entry
    // for three, because the next entry needs five.
    Assert.Equal(expected, string.Join(' ', Count(grid, ELinesDefinitions.Lines5, removeDuplicates: false)
      .Select(win => $"{win._lineNumber}:{win._symbolType}×{win._winningPositions.Count}={win._betWinMultiplier}")));
  }

  /// <summary>
  /// A wild carries a line on, as in 2 7 2 2. In the second row the line breaks on the fourth reel,
  /// so nothing is left to wait for.
  /// </summary>
  [Theory]
  [InlineData("4 5 6 4 5 / 2 7 2 2 6 / 5 6 5 6 4", true)]
  [InlineData("4 5 6 4 5 / 2 2 2 3 2 / 5 6 5 6 4", false)]   // a win, but the last reel adds nothing to it
  [InlineData("9 5 6 4 5 / 1 2 3 9 6 / 5 6 5 6 4", true)]
  [InlineData("9 5 6 4 5 / 1 2 3 1 9 / 5 6 5 6 4", false)]   // what the last reel will show is not given away
  public void The_last_reel_is_worth_watching_after_an_unbroken_line_or_two_scatters(string grid, bool expected) {
    var cells = Read(grid).Cells;
    WinCounter.Init(new(5, 3), removeDuplicateWinLines: false);
    Assert.Equal(expected, WinCounter.HangsOnLastReel(cells, LineDefinitions.GetLineDefinition(ELinesDefinitions.Lines5, 5), PayTable));
  }

  [Fact]
  public void Wins_within_a_longer_one_are_dropped_where_the_machine_asks_for_it() {
    const string grid = "3 3 3 5 / 4 4 6 4 / 5 6 5 6";
    // Lines81 has a path through every combination of rows on four reels. The three 3s in the top
    // row therefore win on three lines that differ only in their last cell, which isn't part of
    // the win.
    Assert.Equal(3, Count(grid, ELinesDefinitions.Lines81, removeDuplicates: false).Count);
    var win = Assert.Single(Count(grid, ELinesDefinitions.Lines81, removeDuplicates: true));
    // Positions are reel and row, and rows count from the bottom, so row 2 is the top one.
    Assert.Equal([new(0, 2), new(1, 2), new(2, 2)], win._winningPositions);

    // Two runs that share only their first cells both stay.
    Assert.Equal(2, Count("1 1 1 5 / 4 4 1 6 / 5 6 5 6", ELinesDefinitions.Lines81, removeDuplicates: true).Count);
  }

  [Fact]
  public void Wins_pay_whole_coins_exactly() {
    // The multipliers are floats, and .7f lies slightly below .7: multiplied as a double and cut,
    // 10 coins would give 6. The sum must act as exactly .8, even for amounts beyond a float's
    // precision.
    List<WinLineVo> wins = [new() { _betWinMultiplier = .7f }, new() { _betWinMultiplier = .1f }];
    Assert.Equal(800_000_000_000, WinAmount.Coins(1_000_000_000_000, wins));
    // Fractions of a coin are dropped: 12 × .8 is 9.6 and pays 9.
    Assert.Equal(9, WinAmount.Coins(12, wins));
    Assert.Equal(7, WinAmount.Coins(10, .7f));
    Assert.Equal(1, WinAmount.Coins(15, .1f));
  }

  /// <summary>
  /// Each digit is the row on one reel, with 0 at the bottom: 210012 runs from the top down and up
  /// again.
  /// </summary>
  [Theory]
  [InlineData(ELinesDefinitions.Lines5, 3, 3, "111 222 000 210 012")]
  [InlineData(ELinesDefinitions.Lines10, 6, 3, "111111 222222 000000 210012 012210 100001 122221 001122 221100 011112")]
  [InlineData(ELinesDefinitions.Lines11, 5, 3, "11111 22222 00000 21012 01210 10001 12221 00122 22100 01112 21110")]
  [InlineData(ELinesDefinitions.Lines21, 5, 3, "11111 22222")]
  [InlineData(ELinesDefinitions.Lines40, 5, 3, "11111 22222 00000 21012 01210 12221 10001")]
  [InlineData(ELinesDefinitions.Lines20, 5, 4, "33333 33211 32223")]
  [InlineData(ELinesDefinitions.Lines27, 3, 3, "222 221 220 212")]
  [InlineData(ELinesDefinitions.Lines81, 4, 3, "2222 2221 2220 2212")]
  public void Pay_lines_stand_in_their_order(ELinesDefinitions set, int reels, int rows, string first) {
    var paths = LineDefinitions.GetLineDefinition(set, reels).ConvertAll(line => string.Concat(line.Path));
    Assert.Equal(first.Split(' '), paths.Take(first.Split(' ').Length));
    // The numeric value of a set is the number of its different paths, so a new member of the enum
    // needs a value that matches.
    Assert.Equal((int)set, paths.Distinct().Count());
    Assert.All(paths, path => Assert.True(path.Length == reels && path.All(row => row - '0' < rows)));
  }

  private static List<WinLineVo> Count(string text, ELinesDefinitions set, bool removeDuplicates) {
    var (cells, size) = Read(text);
    var wins = new List<WinLineVo>();
    WinCounter.Init(size, removeDuplicates);
    WinCounter.CalculateWin(new() { SymbolTypes = cells }, LineDefinitions.GetLineDefinition(set, size.x), PayTable, wins);
    return wins;
  }

  private static (List<int> Cells, Vector2IntSer Size) Read(string text) {
    // Text has the top row first, but row 0 is the bottom one, so the rows are turned round.
    int[][] rows =
      [.. text.Split('/').Reverse().Select(row => row.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToArray())];
    int reels = rows[0].Length;
    // Cells run reel by reel, each from the bottom up: "3 3 3 5 / 4 4 6 4 / 5 6 5 6" begins 5 4 3,
    // 6 4 3.
    return ([.. from reel in Enumerable.Range(0, reels) from row in rows select row[reel]], new(reels, rows.Length));
  }

  private static SymbolPayTable Row(int type, ESymbolType kind, string pays, string wild = "", string scatter = "", float factor = 0) => new() {
    ItemType = type, m_Type = kind, ClassicOccurances = Pays(pays), WildMulitpliers = Pays(wild), ScatterOccurances = Pays(scatter),
    FullScreenMultiplier = factor,
  };

  /// <summary>
  /// Reads "count:win" pairs, so "2:1 3:4" pays 1 for two and 4 for three. An empty text gives an
  /// empty list, for symbols that don't pay in that way.
  /// </summary>
  private static List<SymbolPayTable.Occurance> Pays(string text) =>
    [.. from pay in text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        let parts = pay.Split(':')
        select new SymbolPayTable.Occurance {
          Count = int.Parse(parts[0]), Win = float.Parse(parts[1], System.Globalization.CultureInfo.InvariantCulture),
        }];
}
