/*
 * Goes through the shipped machines and checks that stored grids agree with the rules that
 * evaluate them. The first test reads the saved lists of wins and losses, pays each grid anew and
 * compares the result with its noted multiplier; it then makes sure that the data loaded first can
 * serve the draws. The second ties the trigger symbol to the starts of features.
 */
using Morvane.Engine.Content;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;
using static Morvane.Tests.Rules.Slots.ShippedMachines;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class MachineDataTests {
  /// <summary>
  /// A case for each folder under machines, so a new machine is tested without a change here.
  /// </summary>
  public static TheoryData<string> Machines =>
    [.. Directory.GetDirectories(ContentFolder.Path("machines")).Select(folder => Path.GetFileName(folder)).Order()];

  [Theory, MemberData(nameof(Machines))]
  public void Every_grid_pays_exactly_what_it_is_drawn_for(string dataId) {
    var data = Load(dataId);
    var size = data.SlotStettings.Size;
    var symbols = data.Graphics.Symbols.Data;

    var all = List(WinPrototypes.WinData).Concat(List(WinPrototypes.WinDataToLoad)).ToList();
    foreach (var grid in all) {
      decimal pays = Pays(grid);
      // Negative multipliers mark special grids and aren't amounts, so they are not compared;
      // IsWin must still tell whether such a grid pays.
      if (grid.BetWinMultiplier >= 0) Assert.True(pays == (decimal)grid.BetWinMultiplier, $"pays {pays}: {Text(grid)}");
      Assert.Equal(grid.BetWinMultiplier > 0 || pays > 0, grid.IsWin);
    }
    foreach (var grid in List(WinPrototypes.LoseData).Concat(List(WinPrototypes.LoseDataToLoad)))
      Assert.True(Pays(grid) == 0 && !grid.IsWin && grid.BetWinMultiplier == 0, $"no loss: {Text(grid)}");

    // The rest arrives only after the first spins, so the first list alone must serve every draw.
    var drawn = data.WinExpectations!.SelectMany(table => table.MultiplierChanceList).Where(row => row.Count > 0)
      .Select(row => row.Multiplier).Distinct().ToList();
    // The starts of the book machines are recognised by IsStartingPrototype, not by a multiplier
    // of -1.
    Assert.All(drawn, multiplier => Assert.True(data.WinPrototypes.Exists(grid =>
      multiplier == -1 && data.FeatureGameData is BooksFeatureGameData
        ? data.IsStartingPrototype(grid)
        : grid.BetWinMultiplier == multiplier), $"no grid for {multiplier}"));
    Assert.Equal(drawn.Where(multiplier => multiplier > 0).Order(), data.SlotStettings.WantedMulitpliers);
    Assert.True(data.LosePrototypes.Count >= 500);

    List<WinPrototypeVo> List(string file) => WinPrototypes.LoadData<List<WinPrototypeVo>>(WinPrototypes.GetSaveName(dataId, file))!;

    // Checks the grid's size and symbols before paying it, so that a malformed one fails here and
    // not as a wrong sum.
    decimal Pays(WinPrototypeVo grid) {
      Assert.Equal(size.x * size.y, grid.SymbolTypes.Count);
      Assert.All(grid.SymbolTypes, type => Assert.Contains(symbols, symbol => symbol.Type == type));
      return WinAmount.TotalMultiplier(Wins(data, grid));
    }
  }

  [Theory]
  [InlineData("Books", 10)]
  [InlineData("Books6", 10)]
  [InlineData("ChipRunnerNew", 9)]
  [InlineData("JewelleryNew", 8)]
  [InlineData("DeepSeaNew", 10)]
  [InlineData("LuckyNew", 10)]
  [InlineData("RezaRuzezNew", 12)]
  [InlineData("TigersNew", 10)]
  [InlineData("DevilNew", 9)]
  public void Only_the_start_of_a_feature_shows_three_of_its_symbol(string dataId, int trigger) {
    var data = Load(dataId);
    // The comparison binds both ways: a start needs at least three, and another grid must stay
    // below that.
    Assert.All(data.WinPrototypes.Concat(data.LosePrototypes), grid =>
      Assert.Equal(grid.BetWinMultiplier == -1 || data.IsStartingPrototype(grid), grid.SymbolTypes.Count(symbol => symbol == trigger) >= 3));
  }

  private static string Text(WinPrototypeVo grid) => $"{grid.BetWinMultiplier} [{string.Join(' ', grid.SymbolTypes)}]";
}
