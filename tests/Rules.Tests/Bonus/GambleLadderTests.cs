using Morvane.Game.Bonus.Gamble;

namespace Morvane.Tests.Rules.Bonus;

public class GambleLadderTests {
  [Theory]
  [InlineData(1000, 40_000)]
  [InlineData(3, 120)]
  [InlineData(20, 800)]
  [InlineData(200, 8000)]
  [InlineData(3125, 130_000)]
  [InlineData(3126, 100_032)]   // rounded down it would pay less than a fifth doubling
  [InlineData(500_000_000_000, 20_800_000_000_000)]   // more digits than a float has
  public void The_top_rung_is_round_and_never_less_than_a_doubling(long stake, long top) =>
    Assert.Equal([2 * stake, 4 * stake, 8 * stake, 16 * stake, top], GambleLadder.Of(stake));
}
