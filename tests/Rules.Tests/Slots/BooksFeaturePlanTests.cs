/*
 * Tests how a win drawn for the free spins is spread over single grids, with the shipped data of
 * the book machines. Each plan gets the data, the desired win and a supplier of grids for the
 * spins left to the ordinary choice. Worth tells what a planned grid pays, and the sum over the
 * spins is held against the desired win.
 */
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Machines.Books;
using Morvane.Game.Slots.MachineData;
using static Morvane.Tests.Rules.Slots.ShippedMachines;

namespace Morvane.Tests.Rules.Slots;

[Collection("machine data")]
public class BooksFeaturePlanTests {
  [Theory]
  [InlineData("Books", 1)]
  [InlineData("Books6", 2)]
  public void Free_spins_pay_about_what_was_drawn_for_them_and_never_more(string dataId, ulong seed) {
    Randomizer.Seed(seed);
    var data = Load(dataId);
    var loss = new WinPrototypeVo();
    foreach (float desired in new[] { 11.5f, 25, 70, 300, 1200 }) {
      decimal paid = 0;
      for (int i = 0; i < 100; i++) {
        var plan = new BooksFeaturePlan(data, desired, () => loss);
        decimal total = plan.Spins.Sum(plan.Worth);
        Assert.InRange(total, 1, (decimal)desired);
        // Ten spins to begin with and ten more for each start among them: two starts make 30.
        Assert.Equal(10 * (1 + plan.Spins.Count(data.IsStartingPrototype)), plan.Spins.Count);
        paid += total;
      }
      // Single plans may fall well short, but their mean must not: for 300 it has to be at least
      // 225.
      Assert.InRange(paid / 100, .75m * (decimal)desired, (decimal)desired);
    }
  }

  [Fact]
  public void Nothing_to_win_leaves_all_spins_to_the_ordinary_choice() {
    var loss = new WinPrototypeVo();
    Assert.All(new BooksFeaturePlan(Load("Books"), -2, () => loss).Spins, grid => Assert.Same(loss, grid));
  }

  // A nearly full screen of it pays: aces and kings 40, queens, jacks and tens 25, birds and beetles 100, sphinxes 400, explorers 1000.
  [Theory]
  [InlineData(20, new[] { 1, 2, 3, 4, 5, 6, 7, 9 })]
  [InlineData(39, new[] { 3, 4, 5 })]
  [InlineData(40, new[] { 1, 2 })]
  [InlineData(399, new[] { 6, 7 })]
  [InlineData(5000, new[] { 8 })]
  public void The_symbol_suits_the_win(float desired, int[] symbols) {
    var data = Load("Books");
    // 40 is just enough for aces and kings, at 39 only the 25s fit. 200 draws let each suitable
    // symbol turn up.
    var chosen = Enumerable.Range(0, 200).Select(_ => new BooksFeaturePlan(data, desired, () => new()).FeatureSymbol).Distinct().Order();
    Assert.Equal(symbols, chosen);
  }
}
