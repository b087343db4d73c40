/*
 * Checks how a quantity is placed between steps that are given unsorted, with results counted in
 * ascending order.
 */
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Numbers;

namespace Morvane.Tests.Rules.Foundation;

public class IntervalHelperTests {
  /// <summary>
  /// Two steps share 100: from there the base index is 2, the later of them, while the next index
  /// seen from 0 is 1. Progress at 150 is (150 - 100) / (300 - 100) = .25.
  /// </summary>
  private static readonly ProbabilityItem<string>[] Steps = [new(100, "B"), new(0, "A"), new(300, "C"), new(100, "B2")];

  [Theory]
  [InlineData(-5, 0, "A", 0, 0, 0, 1)]
  [InlineData(0, 0, "A", 0, 100, 1, 0)]
  [InlineData(100, 100, "B", 2, 300, 3, 0)]
  [InlineData(150, 100, "B", 2, 300, 3, .25)]
  [InlineData(500, 300, "C", 3, 300, 3, 1)]
  public void A_quantity_finds_its_step_and_the_next(
    double x, double from, string value, int index, double next, int nextIndex, float progress
  ) {
    Assert.Equal((from, value, index),
      (IntervalHelper.GetBaseInterval(x, Steps), IntervalHelper.GetBaseValue(x, Steps), IntervalHelper.GetBaseIndex(x, Steps)));
    Assert.Equal((next, nextIndex, progress),
      (IntervalHelper.GetNextInterval(x, Steps), IntervalHelper.GetNextIndex(x, Steps), IntervalHelper.GetNextIntervalPercent(x, Steps)));
  }
}
