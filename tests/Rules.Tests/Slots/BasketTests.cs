/*
 * Tests the fruit baskets twice: the order in which fruits are dealt, for each winner and length
 * of game, and the prize paid when the noted one isn't on offer.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Baskets;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class BasketTests {
  [Fact]
  public void Only_the_last_pick_makes_three_of_a_kind_and_all_fruits_are_dealt() {
    // Eleven picks are the longest game: two of each of the five fruits make ten, so the next one
    // must complete a three.
    for (int winner = 1; winner <= 5; winner++)
      for (int picks = 3; picks <= 11; picks++) {
        var fruits = RezaRuzezRules.PrepareSymbolList(winner, picks);
        // Sorting first makes the counts come by fruit number: seven of fruit 1 down to three of
        // fruit 5, 25 in all.
        Assert.Equal([7, 6, 5, 4, 3], fruits.Order().CountBy(fruit => fruit).Select(kind => kind.Value));
        Assert.All(fruits[..(picks - 1)].CountBy(fruit => fruit), kind => Assert.InRange(kind.Value, 1, 2));
        Assert.Equal((winner, 3), (fruits[picks - 1], fruits[..picks].Count(fruit => fruit == winner)));
      }
  }

  [Theory]
  [InlineData(30, 30)]
  [InlineData(50, 50)]
  [InlineData(15, 10)]
  [InlineData(0, 10)]
  public void A_prize_that_no_fruit_pays_becomes_the_least(int noted, int bets) {
    _ = new WinPrototypes();
    var rules = MachineRules.Of(SlotsFactory.GetDefinition(SlotsFactory.SlotDefRezaRuzezNew)!);
    rules.Bet = 1000;
    var grid = new WinPrototypeVo { BetWinMultiplier = -1 };
    if (noted > 0) grid.SetParameter(PrototypeConsts.FeatureMultiplier, noted);
    Assert.Equal(bets * 1000, rules.Decide(grid)!.Win);
  }
}
