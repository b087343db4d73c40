/*
 * Checks the random helpers partly by exact rules, such as bounds and kept elements, and partly by
 * counting many draws against a tolerance. The shared Randomizer is seeded before each test.
 */
using Morvane.Game.Foundation.Chance;

namespace Morvane.Tests.Rules.Foundation;

public class RandomizerTests {
  /// <summary>
  /// The test runner builds a new instance for each test, so every test starts from the same seed
  /// and the counted shares can be repeated.
  /// </summary>
  public RandomizerTests() => Randomizer.Seed(7);

  private sealed record Fruit(string Name, int GetWeight) : IWeight;

  [Fact]
  public void Ranges_keep_their_bounds_and_reach_every_value() {
    var seen = new int[3];
    for (int i = 0; i < 30_000; i++) seen[Randomizer.Range(0, 3)]++;
    // 30,000 draws over three values should give about 10,000 each; a count of 0 would mean a
    // value that is never reached.
    Assert.All(seen, times => Assert.InRange(times, 9_500, 10_500));

    // An empty range returns its bound instead of failing. Otherwise the upper bound is excluded,
    // as the checks below show.
    Assert.Equal(5, Randomizer.Range(5, 5));
    Assert.Equal(9, Randomizer.LongRandom(9, 9));
    for (int i = 0; i < 1000; i++) {
      // The width of this range does not fit in an int, so a plain int subtraction of the bounds
      // would overflow.
      Assert.InRange(Randomizer.Range(int.MinValue, int.MaxValue), int.MinValue, int.MaxValue - 1);
      Assert.InRange(Randomizer.LongRandom(-5_000_000_000, 3), -5_000_000_000, 2);
      Assert.InRange(Randomizer.OutsideCirclePos(2, 3).Length(), 1.999f, 3.001f);
    }
  }

  [Fact]
  public void Items_come_as_often_as_their_probability_and_weight_say() {
    // The sum is .999 and is still accepted, unlike the .99 refused in the next test. Items with
    // probability 0 must not appear, whether first, in the middle or last.
    ProbabilityItem<int>[] items = [new(0, 0), new(.5, 1), new(.3, 2), new(0, 3), new(.199, 4), new(0, 5)];
    // Zero and negative weights are left out of the total, so melon gets 3 of 4 draws, about
    // 75,000.
    Fruit[] fruits = [new("never", 0), new("plum", 1), new("wrong", -4), new("melon", 3)];
    var drawn = new int[6];
    var weighed = new Dictionary<string, int>();
    for (int i = 0; i < 100_000; i++) {
      drawn[Randomizer.RandomWithProbability(items).Value]++;
      string name = Randomizer.RandomWithWeight(fruits).Name;
      weighed[name] = weighed.GetValueOrDefault(name) + 1;
    }

    Assert.Equal([0, 0, 0], [drawn[0], drawn[3], drawn[5]]);
    Assert.InRange(drawn[1], 49_000, 51_000);
    Assert.InRange(drawn[4], 19_000, 21_000);
    Assert.Equal(["melon", "plum"], weighed.Keys.Order());
    Assert.InRange(weighed["melon"], 74_000, 76_000);
  }

  [Fact]
  public void Probabilities_that_lack_a_hundredth_are_refused() {
    ProbabilityItem<int>[] items = [new(.5, 1), new(.49, 2)];
    var error = Assert.Throws<ArgumentException>(() => Randomizer.RandomWithProbability(items));
    Assert.Equal("Sum of Probabilities isn`t 1 != 0.99", error.Message);
  }

  [Fact]
  public void Shuffles_and_picks_keep_what_they_are_given() {
    List<int> list = [.. Enumerable.Range(0, 10)];
    // The end index is excluded: only places 2, 3 and 4 are shuffled, and the others keep their
    // values.
    Randomizer.ShuffleList(list, 2, 5);
    Assert.Equal([0, 1, 5, 6, 7, 8, 9], list.Where((_, at) => at is < 2 or > 4));
    Assert.Equal(Enumerable.Range(0, 10), Randomizer.ShuffleArraySafe(list.ToArray()).Order());

    // Picking also removes the element, so nine are left and the picked one is gone.
    int picked = Randomizer.PickRandom(list);
    Assert.Equal(9, list.Count);
    Assert.DoesNotContain(picked, list);
    Assert.Equal(3, Randomizer.RandomFromListWithout([1, 3, 1], 1));
  }

  /// <summary>
  /// Three dice can only show 3 to 18, so 2 is raised to 3 and 25 is lowered to 18.
  /// </summary>
  [Theory]
  [InlineData(2, 3)]
  [InlineData(11, 11)]
  [InlineData(25, 18)]
  public void Three_dice_add_up(int amount, int expected) {
    var dice = Randomizer.Random3Split(amount);
    Assert.Equal(expected, dice.Sum());
    Assert.All(dice, die => Assert.InRange(die, 1, 6));
    // The remainder of 10 / 3 goes to the front, giving 4, 3, 3.
    Assert.Equal([4, 3, 3], Randomizer.SplitMax(10, 3));
  }

  [Fact]
  public void Eight_threads_at_once_draw_evenly_and_apart() {
    const int draws = 400_000;
    var counts = new int[8][];
    var firsts = new long[8];
    // Each thread writes only its own slots, and the results are checked after all have been
    // joined, because an assertion failing inside a thread would not be reported as a test
    // failure.
    var threads = Enumerable.Range(0, 8).Select(at => new Thread(() => {
      firsts[at] = Randomizer.LongRandom(0, long.MaxValue);
      var count = new int[10];
      for (int i = 0; i < draws; i++) count[Randomizer.Range(0, 10)]++;
      counts[at] = count;
    })).ToArray();
    foreach (Thread thread in threads) thread.Start();
    foreach (Thread thread in threads) thread.Join();

    Assert.Equal(8, firsts.Distinct().Count());
    Assert.All(counts, count => Assert.All(count, times => Assert.InRange(times, draws / 10 - 1500, draws / 10 + 1500)));
  }
}
