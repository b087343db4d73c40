/*
 * Checks the plans of free spins that rules draw up from a starting grid, with the machines'
 * tables altered to make the draws predictable or impossible. Of fetches a machine's rules and
 * sets the bet; a test then changes the feature's rows, draws a start and hands it to Decide.
 * Reported faults land in _reports through the static sink, which is set before each test and
 * released after it.
 */
using Morvane.Engine;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.BonusSpins;
using Morvane.Game.Machines.Lucky;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

/// <summary>
/// Tests of one collection run one after another, which the static fault sink and the shared
/// machine tables need.
/// </summary>
[Collection("machine data")]
public sealed class BonusSpinsRulesTests : IDisposable {
  private const long Bet = 1000;

  private readonly List<string> _reports = [];

  public BonusSpinsRulesTests() {
    _ = new WinPrototypes();
    Faults.Sink = (error, _) => _reports.Add(error.Message);
  }

  [Theory]
  [InlineData(SlotsFactory.SlotDefDeepSeaNew, 5, 10_000)]
  [InlineData(SlotsFactory.SlotDefJewelleryNew, 5, 5_000)]
  [InlineData(SlotsFactory.SlotDefDeepSeaNew, 0, 0)]
  [InlineData(SlotsFactory.SlotDefJewelleryNew, 0, 0)]
  public void The_start_shows_how_many_spins_come_and_each_pays_what_was_drawn(string machine, float drawn, long pays) {
    var rules = Of<BonusSpinsRules>(machine);
    // A lone row with chance 1 makes the draw certain. At a bet of 1,000 a drawn 5 pays 10,000 a
    // spin on the deep sea machine, twice the multiplier, and 5,000 on the jewellery one.
    rules.Feature.MultiplierChances = [new() { Multiplier = drawn, PercentageChance = 1 }];
    for (int i = 0; i < 30; i++) {
      var start = rules.GetStartPrototype(-1)!;
      int shown = start.SymbolTypes.Count(type => type == rules.Feature.BonusSymbolType);
      int spins = rules.Feature.BonusSpins.Single(row => row.BonusCount == shown).FreeSpins;
      var plan = rules.Decide(start)!;
      Assert.Equal((spins, spins * pays), (plan.Spins.Count, plan.Win));
      Assert.Null(rules.Decide(rules.Data.LosePrototypes[0]));
    }
    Assert.Empty(_reports);
  }

  [Fact]
  public void Pots_come_from_the_first_spin_on_keep_their_cells_and_all_stand_in_the_last_grid() {
    var rules = Of<LuckyRules>(SlotsFactory.SlotDefLuckyNew);
    rules.luckyData.WinPerBonusFromCurrentBetMultiplier = 2.25;
    // 16 pots at 2.25 bets of 1,000 make 36,000, spread over eight spins.
    rules.luckyData.WildsDefinition = [new() { DesiredWildCount = 16, Chance = 1, SpinsCount = [8] }];
    for (int i = 0; i < 100; i++) {
      var plan = (LuckyPlan)rules.Decide(rules.GetStartPrototype(-1)!)!;
      Assert.Equal((8, 16 * 2250), (plan.Spins.Count, plan.Win));
      // Cells that have held a pot so far; a spin is paid for the newly filled ones alone.
      HashSet<int> staying = [];
      foreach (var (spin, win) in plan.Spins.Zip(plan.Wins)) {
        int before = staying.Count;
        staying.UnionWith(Pots(spin));
        Assert.Equal((staying.Count - before) * 2250, win);
        // A spin without a new pot is allowed once the 16 stand.
        Assert.True(win > 0 || before == 16);
      }
      Assert.Equal(staying.Order(), Pots(plan.Spins.Last()));
    }

    static IEnumerable<int> Pots(WinPrototypeVo grid) => Enumerable.Range(0, 20).Where(cell => grid.SymbolTypes[cell] == 10);
  }

  [Fact]
  public void Without_a_grid_to_start_on_there_are_no_spins() {
    var sea = Of<BonusSpinsRules>(SlotsFactory.SlotDefDeepSeaNew);
    // No start is found for 14 bonus symbols, so each machine reports it once and plans nothing.
    sea.Feature.BonusSpins.ForEach(row => row.BonusCount = 14);
    var meadow = Of<LuckyRules>(SlotsFactory.SlotDefLuckyNew);
    meadow.luckyData.BonusSpins.ForEach(row => row.BonusCount = 14);
    Assert.All<MachineRules>([sea, meadow], rules => Assert.Null(rules.Decide(rules.GridFor(-1, rules.GetStartPrototype))));
    Assert.Equal(2, _reports.Count);
  }

  [Fact]
  public void Chances_that_dont_sum_to_one_are_reported_and_the_spins_come_all_the_same() {
    var sea = Of<BonusSpinsRules>(SlotsFactory.SlotDefDeepSeaNew);
    // Removed rows leave the sums below one, a chance of 3 lifts them above it.
    sea.Feature.BonusSpins.RemoveAt(0);
    sea.Feature.MultiplierChances.RemoveAt(0);
    var meadow = Of<LuckyRules>(SlotsFactory.SlotDefLuckyNew);
    meadow.luckyData.WildsDefinition[0].Chance = 3;
    var tomb = Of<MachineRules>(SlotsFactory.SlotDefBooks);
    ((BooksFeatureGameData)tomb.Data.FeatureGameData).FeatureMultipliers[0].Chance = 3;
    Assert.All([sea, meadow, tomb], rules => {
      _reports.Clear();
      Assert.True(rules.Decide(rules.GetStartPrototype(-1)!)!.Win > 0);
      Assert.StartsWith("Sum of Probabilities", _reports[0]);
    });
  }

  public void Dispose() => Faults.Sink = null;

  private static T Of<T>(string machine) where T : MachineRules {
    var rules = (T)MachineRules.Of(SlotsFactory.GetDefinition(machine)!);
    rules.Bet = Bet;
    return rules;
  }
}
