/*
 * Checks the smaller helpers for text, colours, steps, paths, lists, copies, pooling, blur and
 * stored times, mostly one helper or group per test. The expected values sit on edges such as
 * indexes out of range, shared references and zero weights. Tree serves both the deep copy and the
 * serializer tests, and Spark counts how often the pool cleans it.
 */
using Morvane.Engine.Graphics;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;
using Paths = Morvane.Game.Foundation.Motion.Helpers.MathHelper;

namespace Morvane.Tests.Rules.Foundation;

public class SmallHelperTests {
  /// <summary>
  /// At most four digits are kept in the short form: 12,340 stays exact as 12.34k, while
  /// 123,456,789 is rounded to 123.5M.
  /// </summary>
  [Theory]
  [InlineData(9_999, "9,999")]
  [InlineData(12_340, "12.34k")]
  [InlineData(250_000, "250k")]
  [InlineData(1_500_000, "1.5M")]
  [InlineData(123_456_789, "123.5M")]
  public void Numbers_are_shortened(long number, string text) => Assert.Equal(text, StringHelper.FormatNumber(number));

  /// <summary>
  /// The number keeps its separators as written, since they differ between markets. A price without
  /// a symbol gives an empty one that does not count as leading.
  /// </summary>
  [Theory]
  [InlineData("US$ 1,234.99", "1,234.99", "US$", true)]
  [InlineData("1.234,56 €", "1.234,56", "€", false)]
  [InlineData(" .", ".", "", false)]
  public void Prices_are_taken_apart(string price, string number, string symbol, bool isLeading) => Assert.Equal((number, symbol, isLeading),
    (StringHelper.GetPriceStringFromMarketPriceAndCurrency(price), StringHelper.GetCurrencySymbol(price),
      StringHelper.IsCurrencyLeading(price)));

  /// <summary>
  /// Digits are read as red, green, blue, alpha; with six digits alpha is FF. The prefix is
  /// optional.
  /// </summary>
  [Theory]
  [InlineData("#00ff00", 0x00FF00FFu)]
  [InlineData("0x00FF00FF", 0x00FF00FFu)]
  [InlineData("C8C8C880", 0xC8C8C880u)]
  public void Colours_are_read(string hex, uint rgba) {
    Assert.True(ColorHelper.HexToColor(hex).IsEqualTo(ColorHelper.UIntToColor(rgba)));
    // The shift by 8 drops alpha, because the text form holds only the three colours.
    Assert.Equal($"{rgba >> 8:X6}", ColorHelper.ColorToHex(ColorHelper.HexToColor(hex)));
    // Four characters leave two to four digits after the prefix, too few for a colour.
    Assert.Throws<FormatException>(() => ColorHelper.HexToColor(hex[..4]));
  }

  [Theory]
  [InlineData(-5, "A", "A", 0, 0)]
  [InlineData(50, "A", "B", 100, 100)]
  [InlineData(100, "B", "C", 100, 400)]
  [InlineData(150, "B", "C", 400, 400)]
  [InlineData(500, "C", "C", 400, 400)]
  public void Steps_are_summed(double at, string value, string next, double baseSum, double nextSum) {
    // Given unsorted, and A has the default quantity 0. In order the running sums are 0, 100 and
    // 400.
    ProbabilityItem<string>[] steps = [new(300, "C"), new() { Value = "A" }, new(100, "B")];
    Assert.Equal((value, next), (IntervalHelper.GetBaseIntervalValue(at, steps), IntervalHelper.GetNextValue(at, steps)));
    // Between two steps both sums already include the upper one: at 150 both are 100 + 300 = 400.
    // At exactly 100 the base sum is 100 and the next is 400.
    Assert.Equal((baseSum, nextSum), (IntervalHelper.GetBaseIntervalSum(at, steps), IntervalHelper.GetNextIntervalSum(at, steps)));
  }

  [Fact]
  public void Ways_and_shares_are_measured() {
    Assert.True(Paths.EqVector(new(1.4f, -1), Paths.GetRectPosition(2, 1, 1.6f)));
    Assert.True(Paths.EqVector(new(1, 0), Paths.GetRectPositionUniform(2, 1, .125f)));
    // The line is 2 long and 1.75 wraps to .75, so the point lies 1.5 along it, halfway up the
    // second part.
    Assert.True(Paths.EqVector(new(1, .5f), Paths.GetLinePosition([new(0, 0), new(1, 0), new(1, 1)], 1.75f, outTGoToStart: true)));
    // With a given length of 4 the way is .75 * 4 = 3, past the real end, so the last point is
    // returned.
    Assert.Equal(new(1, 1), Paths.GetLinePosition([new(0, 0), new(1, 0), new(1, 1)], .75f, lineLength: 4));
    // Dividing by zero gives 0, and only the limit holds 3 / 2 down to 1.
    Assert.Equal((0, 1, 1.5f), (MathHelper._getTBasic(3, 0, limit: true), MathHelper._getTBasic(3, 2, limit: true),
      MathHelper._getTBasic(3, 2, limit: false)));
    Assert.Equal([49, 49, 50], new[] { 99_999f, 100_000, 300_000 }.Select(ChlievHelper.GetChiev));
  }

  [Fact]
  public void Lists_keep_their_elements_whatever_is_drawn() {
    List<int> numbers = [1, 2, 3];
    // Asking for more than there is returns each element once, and a negative count returns none.
    // The list itself must stay whole for the lines below.
    Assert.Equal(numbers, Randomizer.RandomFromList(numbers, 5).Order());
    Assert.Empty(Randomizer.RandomFromList(numbers, -1));
    // Index 3 is outside the list, so nothing is swapped.
    Assert.Equal([1, 2, 3], Randomizer.Swap(numbers, 0, 3));
    // A start index past the end appends, giving 1, 2, 3, 1; replacing 1 by 9 then changes both
    // ends.
    Randomizer.RandomInsertList(numbers, 1, startIndex: 7);
    Randomizer.ReplaceValues(numbers, 1, 9);
    Assert.Equal([9, 2, 3, 9], numbers);
    Assert.Equal("sure", Randomizer.RandomWithWeight<WeightItem<string>>([new(0, "never"), new(3, "sure")]).Value);
    // 20 bytes hold two whole longs; the last four bytes are dropped.
    Assert.Equal(2, new byte[20].ToListOf(BitConverter.ToInt64).Count);
  }

  [Theory]
  [InlineData(false, 1)]
  [InlineData(true, 2)]
  public void Dictionaries_are_merged(bool overrides, int a) {
    // The clone must keep the comparer, or "A" would become a third entry instead of meeting "a".
    var first = new Dictionary<string, int>(StringComparer.OrdinalIgnoreCase) { ["a"] = 1 }.CloneDictionary();
    first.Merge(new Dictionary<string, int> { ["A"] = 2, ["b"] = 3 }, overrides);
    Assert.Equal([a, 3], first.Values);
  }

  [Fact]
  public void A_deep_copy_shares_nothing_but_keeps_what_was_shared() {
    var leaf = new Tree { Numbers = [1, 2] };
    var tree = new Tree { Branches = [leaf, leaf], Grid = new[,] { { null, leaf } } };
    // Closes a circle from leaf back to tree, so a copy that does not remember visited objects
    // would never end.
    leaf.Branches.Add(tree);
    Tree copy = tree.DeepClone();
    // Changed only after copying, so a shared array would show up as 7 in the copy.
    leaf.Numbers[0] = 7;
    Assert.Equal([1, 2], copy.Branches[0].Numbers);
    Assert.Same(copy.Branches[0], copy.Branches[1]);
    Assert.Same(copy.Branches[0], copy.Grid![0, 1]);
    Assert.Same(copy, copy.Branches[0].Branches[0]);

    // Tree is hashed by reference, so the copied key has a new hash. The dictionary and the set
    // must be filled anew for the lookup to find it.
    var keyed = new Dictionary<object, HashSet<object>> { [leaf] = [leaf] }.DeepClone();
    object key = keyed.Keys.Single();
    Assert.Contains(key, keyed[key]);
  }

  [Fact]
  public void A_record_taken_apart_is_put_together_again() {
    var tree = new Tree { Day = DayOfWeek.Friday, Passing = 5, Branches = [new() { Numbers = [3] }], Kept = 8 };
    Tree copy = ReflectionSerializer.Deserialize<Tree>(ReflectionSerializer.Serialize(tree))!;
    // Passing falls back to 0 because it is NotStored, while Kept returns through its marked
    // backing field.
    Assert.Equal((DayOfWeek.Friday, 0, 3, 8), (copy.Day, copy.Passing, copy.Branches[0].Numbers[0], copy.Kept));
  }

  [Fact]
  public void Plain_objects_come_back_once() {
    var pool = new PoolFactory<Spark>(size: 1, addSize: 2);
    var (first, second) = (pool.GetInstance(), pool.GetInstance());
    // Returning the same object twice must store and clean it once; otherwise two later callers
    // could hold the same instance.
    pool.SetToPool(first);
    pool.SetToPool(first);
    Assert.Same(first, pool.GetInstance());
    Assert.DoesNotContain(pool.GetInstance(), new[] { first, second });
    Assert.Equal(1, first.Cleaned);
  }

  [Fact]
  public void A_blur_spreads_a_pixel_and_repeats_the_edges() {
    byte[] pixels = [90, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0];
    new LinearBlur(Radius: 1, Iterations: 1).Blur(pixels, width: 3, height: 1);
    // The window is three pixels wide and repeats the edge: the left pixel gets (90 + 90 + 0) / 3
    // = 60, the middle one 90 / 3 = 30. Every fourth byte comes out as 255.
    Assert.Equal([60, 0, 0, 255, 30, 0, 0, 255, 0, 0, 0, 255], pixels);
  }

  public sealed class Tree {
    public DayOfWeek Day;
    public int[] Numbers = [];
    public List<Tree> Branches = [];
    public Tree?[,]? Grid;
    [NotStored] public int Passing;
    [field: Stored] public int Kept { get; init; }
  }

  private sealed class Spark : PoolableItem {
    public int Cleaned;

    public override void Clean() => Cleaned++;
  }

  [Fact]
  public void A_copy_of_a_dictionary_clones_its_values_and_keeps_its_comparer() {
    var reels = new Dictionary<string, int[]>(StringComparer.OrdinalIgnoreCase) { ["left"] = [7] };
    var copy = reels.CloneDictionaryCloningValues();
    // Changing the source array after copying shows that the values were cloned and not just the
    // dictionary.
    reels["left"][0] = 0;
    Assert.Equal([7], copy["LEFT"]);
  }

  [Fact]
  public void Stored_times_are_their_ticks() {
    // A tick is 100 nanoseconds, so 36,000,000,000 ticks make one hour.
    var hour = RecordJson.Read<SerializableTimeSpan>("""{"_ticks":36000000000}""");
    Assert.Equal(hour.TimeSpan, new SerializableDateTime(DateTime.UnixEpoch.AddHours(1)).Subtract(DateTime.UnixEpoch));
    Assert.Equal(hour.TimeSpan.GetHashCode(), hour.GetHashCode());
    Assert.Equal(DateTime.UnixEpoch.GetHashCode(), new SerializableDateTime(DateTime.UnixEpoch).GetHashCode());
  }

  [Fact]
  public void Lists_are_shuffled_and_thinned_in_place() {
    int[] cards = [.. Enumerable.Range(0, 50)];
    Randomizer.ShuffleArray(cards);
    // A shuffle of 50 cards could in theory return the sorted order, but the chance is one in 50
    // factorial.
    Assert.NotEqual(cards.Order(), cards);
    List<int> hand = [.. cards];
    Randomizer.RemoveRandom(hand);
    Assert.Equal(49, hand.Intersect(Enumerable.Range(0, 50)).Count());
  }

  [Fact]
  public void A_fresh_source_forgets_the_seed() {
    // Seeding first makes both draws comparable: without a fresh source the seed still decides the
    // result, with one it no longer does.
    long Draw(bool fresh) {
      Randomizer.Seed(5);
      Randomizer.TryInit(fresh);
      return Randomizer.LongRandom(0, long.MaxValue);
    }
    Assert.Equal(Draw(fresh: false), Draw(fresh: false));
    Assert.NotEqual(Draw(fresh: false), Draw(fresh: true));
  }
}
