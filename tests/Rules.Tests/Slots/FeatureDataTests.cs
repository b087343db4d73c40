/*
 * Checks that the shipped grids can meet what the features draw. Load reads one machine's data,
 * Wins evaluates a grid by it, and GridsPaying finds grids by their multiplier, where negative
 * numbers such as -1 mark special grids and not amounts. Starts and SumToOne hold the checks
 * shared by several machines: enough starts for each number of symbols, and chances that add up to
 * one. Some grids also carry parameters, keyed by symbol or kind of game, whose values are checked
 * against the tables.
 */
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;
using static Morvane.Tests.Rules.Slots.ShippedMachines;

namespace Morvane.Tests.Rules.Slots;

/// <summary>What the machines' features draw from: whatever they can ask for has to be there.</summary>
[Collection("machine data")]
public class FeatureDataTests {
  private const int Enough = 20;

  // The free spins are planned from grids by what they pay when a symbol expands: each symbol needs some of every size,
  // and further starts that it doesn't disturb.
  [Theory]
  [InlineData("Books")]
  [InlineData("Books6")]
  public void Free_spins_of_the_books_can_be_planned(string dataId) {
    var data = Load(dataId);
    for (int i = 0; i < 100; i++) {
      var start = WinPrototypes.Instance.GetPrototype(-1, dataId)!;
      // The feature has to be worth more than ten bets beyond the grid's own win: a start that
      // pays 5 must carry more than 15.
      Assert.True(data.IsStartingPrototype(start) && start.BetWinMultiplier < start.GetParameter(PrototypeConsts.FeatureMultiplier) - 10);
    }
    var starts = data.WinPrototypes.FindAll(data.IsStartingPrototype);
    foreach (var row in data.SymbolPayTables.Where(row => row.IsType(ESymbolType.Classic))) {
      // The parameter under a symbol's number tells what the grid pays once that symbol expands;
      // at 0 the symbol doesn't disturb the start.
      Assert.True(starts.Count(grid => grid.GetParameter(row.ItemType) == 0) >= 10, $"few starts without {row.ItemType}");
      // Parameters hold ten times the table's pay, so an entry that pays 4 needs at least ten
      // losing grids with 40.
      foreach (var pay in row.ClassicOccurances)
        Assert.True(data.LosePrototypes.Count(grid => grid.GetParameter(row.ItemType) == pay.Win * 10) >= 10,
          $"few grids with {pay.Count} of {row.ItemType}");
    }
  }

  [Fact]
  public void Free_spins_find_their_start_and_their_wins() {
    var jewellery = Load("JewelleryNew");
    var gems = (JewelleryFeatureGameData)jewellery.FeatureGameData;
    Starts(jewellery, gems.BonusSymbolType, gems.BonusSpins.Select(row => row.BonusCount));
    SumToOne(gems.BonusSpins.Select(row => row.PercentageChance));
    SumToOne(gems.MultiplierChances.Select(row => row.PercentageChance));
    // A multiplier of 0 needs no paying grid, so a list is demanded for the others alone.
    Assert.All(gems.MultiplierChances, row => Assert.True(row.Multiplier == 0 || jewellery.GridsPaying(row.Multiplier) != null));

    var deepSea = Load("DeepSeaNew");
    var sea = (DeepSeaFeatureGameData)deepSea.FeatureGameData;
    Starts(deepSea, sea.BonusSymbolType, sea.BonusSpins.Select(row => row.BonusCount));
    SumToOne(sea.BonusSpins.Select(row => row.PercentageChance));
    SumToOne(sea.MultiplierChances.Select(row => row.PercentageChance));
    Assert.All(sea.MultiplierChances, row => Assert.True(row.Multiplier == 0 || deepSea.GridsPaying(row.Multiplier) != null));

    var unicorn = Load("LuckyNew");
    var pots = (LuckyFeatureGameData)unicorn.FeatureGameData;
    Starts(unicorn, pots.BonusSymbolType, pots.BonusSpins.Select(row => row.BonusCount), mayWin: true);
    SumToOne(pots.WildsDefinition.Select(row => row.Chance));
    // Each number of spins needs a row in BonusSpins, since that row ties it to a count of symbols
    // in the start.
    Assert.All(pots.WildsDefinition.SelectMany(row => row.SpinsCount), spins =>
      Assert.Contains(pots.BonusSpins, row => row.FreeSpins == spins));
    Assert.Contains(unicorn.LosePrototypes, grid => grid.Parameters == null);
  }

  [Fact]
  public void Devils_stand_on_every_reel_and_chips_on_a_line_that_pays() {
    var devil = Load("DevilNew");
    Starts(devil, 9, [3]);
    // Cells are stored reel by reel, three to a reel, so each chunk is one reel.
    Assert.All(devil.GridsPaying(-1)!, grid => Assert.All(grid.SymbolTypes.Chunk(3), reel => Assert.Contains(9, reel)));

    // The wheel's prize is collected with the line's.
    var chips = Load("ChipRunnerNew");
    // Exactly one win is allowed: symbol 9 at twice the bet.
    Assert.All(chips.GridsPaying(-1)!, grid =>
      Assert.Equal((9, 2), Assert.Single(Wins(chips, grid).Select(win => (win._symbolType, (int)win._betWinMultiplier)))));
  }

  [Fact]
  public void The_grids_that_start_the_baskets_hold_the_prizes_in_their_shares() {
    var baskets = Load("RezaRuzezNew");
    Starts(baskets, 12, [3]);
    var grids = baskets.GridsPaying(-1)!;
    // Groups come in the order in which their first grids stand in the list, so the prizes must
    // also rise there. The division drops fractions of a percent.
    Assert.Equal([(10, 35), (20, 30), (30, 20), (40, 10), (50, 5)],
      grids.GroupBy(grid => (int)grid.GetParameter(PrototypeConsts.FeatureMultiplier))
        .Select(prize => (prize.Key, prize.Count() * 100 / grids.Count)));
  }

  [Fact]
  public void Tigers_turn_wild_only_where_it_was_planned() {
    var data = Load("TigersNew");
    var games = ((TigersFeatureGameData)data.FeatureGameData).GameTypes;
    Starts(data, 10, [3]);
    Assert.True(data.GridsPaying(-10)!.Count >= 50);
    Assert.All(data.GridsPaying(-10)!, grid => Assert.Empty(Wins(data, grid)));
    Assert.Equal(3, games.Count);
    for (int type = 0; type < games.Count; type++) {
      var game = games[type];
      // The parameter under a hunt's index is its win after the change to wilds; the limits of the
      // game type select the grids that suit this hunt.
      var wins = data.WinPrototypes.FindAll(grid => grid.Parameters != null && grid.GetParameter(type) >= game.WantedMultiplayerEachLowMin
        && grid.GetParameter(type) <= game.WantedMultiplayerEachLowMax);
      // Losing grids without parameters must stay losses for each of the three hunts.
      var losses = data.LosePrototypes.FindAll(grid => grid.Parameters == null);
      Assert.True(wins.Count >= 100 && losses.Count >= 100);
      Assert.All(wins, grid => Assert.Equal(grid.GetParameter(type), (float)WinAmount.TotalMultiplier(Wins(data, Turned(grid, game)))));
      Assert.All(losses, grid => Assert.Empty(Wins(data, Turned(grid, game))));
    }

    // Makes a new grid, so the loaded one keeps its symbols; the hunt's items become 9, the wild.
    static WinPrototypeVo Turned(WinPrototypeVo grid, TigersFeatureGameData.GameTypesData game) =>
      new() { SymbolTypes = grid.SymbolTypes.ConvertAll(symbol => game.FeatureItems.Contains(symbol) ? 9 : symbol) };
  }

  [Fact]
  public void Only_the_goddess_herself_brings_wilds() {
    var data = Load("Aphrodite");
    var collecting = (AphroditeCollectingData)data.CollectingData;
    SumToOne(collecting.SymbolDropChance.Select(row => row.Chance));
    SumToOne(((AphroditeFeatureGameData)data.FeatureGameData).JackpotInfos.Select(row => row.Chance));
    int wild = data.SymbolPayTables.Find(row => row.IsType(ESymbolType.Wild))!.ItemType;
    Assert.All(data.WinPrototypes.Concat(data.LosePrototypes), grid =>
      Assert.True(grid.Parameters == null && !grid.SymbolTypes.Contains(wild)));
  }

  /// <summary>For each number of the symbol there are enough grids that start the feature; most machines' starts pay nothing.</summary>
  private static void Starts(SlotData data, int symbol, IEnumerable<int> counts, bool mayWin = false) {
    var starts = data.GridsPaying(-1)!;
    Assert.All(counts, count =>
      Assert.True(starts.Count(grid => grid.SymbolTypes.Count(type => type == symbol) == count) >= Enough, $"few starts with {count}"));
    if (!mayWin) Assert.All(starts, grid => Assert.Empty(Wins(data, grid)));
  }

  /// <summary>
  /// The chances are floats, whose sum can miss 1 by a rounding error.
  /// </summary>
  private static void SumToOne(IEnumerable<float> chances) => Assert.Equal(1, chances.Sum(), 1e-4);
}
