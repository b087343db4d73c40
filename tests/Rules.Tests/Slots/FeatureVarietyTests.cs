/*
 * Plays features thousands of times and holds averages, extremes and variety against set ranges.
 * Of builds the rules for a rich player of level 30 and lets background work finish before it sets
 * the bet. The tests then draw starts or ordinary grids, pass them to Decide and express the wins
 * in bets. No seed is set here, so the ranges have to leave room for chance.
 */
using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Angel;
using Morvane.Game.Machines.Lucky;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

/// <summary>How features turn out over a long time, with all the grids that the machines have.</summary>
[Collection("machine data")]
public class FeatureVarietyTests {
  private const long Bet = 2_500_000;
  private const int Features = 4_000;

  [Fact]
  public void The_three_hunts_win_alike_on_average_but_ever_more_at_best_and_each_may_grow_longer() {
    var rules = Of<TigersRules>(SlotsFactory.SlotDefTigers);
    var plans = Enumerable.Range(0, Features).Select(_ => rules.Decide(rules.GetStartPrototype(Markers.FeatureStart)!)!.Choices).ToList();
    // Best is the mean of the ten highest wins, so that one lucky hunt doesn't decide the
    // comparison.
    var hunts = rules.GameTypes.Select((game, type) => new {
      Mean = plans.Average(choices => choices[type].Win) / Bet,
      Best = plans.Select(choices => choices[type].Win).OrderDescending().Take(10).Average() / Bet,
      Longer = plans.Count(choices => choices[type].Spins.Count > game.NumberOfSpins),
      Commonest = plans.CountBy(choices => choices[type].Win).Max(sum => sum.Value),
    }).ToList();
    // Of 4,000 hunts more than 80 must run beyond their normal spins, and no single sum may come
    // up 400 times.
    Assert.All(hunts, hunt => Assert.True(
      hunt.Mean is > 30 and < 40 && hunt.Longer > Features / 50 && hunt.Commonest < Features / 10, $"{hunt}"));
    Assert.True(hunts[0].Best * 1.1 < hunts[1].Best && hunts[1].Best * 1.1 < hunts[2].Best, string.Join('\n', hunts));
  }

  [Fact]
  public void Pots_of_gold_bring_many_different_sums() {
    var rules = Of<LuckyRules>(SlotsFactory.SlotDefLuckyNew);
    // The start may pay by itself, so its own win counts along with the feature's.
    var sums = Enumerable.Range(0, Features).Select(_ => rules.GetStartPrototype(Markers.FeatureStart)!)
      .Select(start => rules.WinOf(start) + rules.Decide(start)!.Win).ToList();
    Assert.True(sums.Distinct().Count() >= 20);
    Assert.InRange(sums.Average() / Bet, 30, 31.5);
  }

  [Fact]
  public void The_mystic_box_comes_while_its_event_lasts() {
    var rules = Of<AngelRules>(SlotsFactory.SlotDefAngelNew);
    const int spins = 800_000;
    int boxes = Enumerable.Range(0, spins).Count(_ => rules.Decide(rules.GetPrototypeByBrain()) is AngelPlan { Box: not null });
    // 800,000 spins must bring between 308 and 400 boxes.
    Assert.InRange(spins / boxes, 2000, 2600);
  }

  private static T Of<T>(string machine) where T : MachineRules {
    _ = new WinPrototypes();
    var rules = (T)MachineRules.Of(SlotsFactory.GetDefinition(machine)!, new UserProfileVo { PlayerLevel = 30, SoftCurrency = 1000 * Bet });
    // The condition never holds, so it can't cut the waiting short.
    Background.FinishUntil(() => false, seconds: 10);
    rules.Bet = Bet;
    return rules;
  }
}
