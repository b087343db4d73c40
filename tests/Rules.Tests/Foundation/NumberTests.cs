/*
 * Pins down the rounding, angle, range and text helpers at the values where their results change:
 * halves, wrap-around, touching ends and changes of unit.
 */
using System.Numerics;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Tests.Rules.Foundation;

public class NumberTests {
  /// <summary>
  /// Halves round away from zero on both sides, so 1250 gives 1300 and -1250 gives -1300.
  /// </summary>
  [Theory]
  [InlineData(0, 2, 0)]
  [InlineData(1234.5, 2, 1200)]
  [InlineData(1250, 2, 1300)]
  [InlineData(-1250, 2, -1300)]
  [InlineData(.012345, 2, .012)]
  [InlineData(9_007_199_254_740_993, 3, 9_010_000_000_000_000)]
  public void Amounts_keep_their_leading_digits(double amount, int digits, double expected) =>
    Assert.Equal(expected, MathHelper.RoundToSignificantDigits(amount, digits));

  /// <summary>
  /// 10 and 350 lie 340 apart one way but 20 across zero, and the shorter way counts.
  /// </summary>
  [Theory]
  [InlineData(10, 20, 10)]
  [InlineData(10, 350, 20)]
  [InlineData(-170, 170, 20)]
  public void Angles_differ_by_the_shorter_way(float one, float other, float expected) =>
    Assert.Equal(expected, MathHelper.AnleDiff(one, other), .001f);

  [Fact]
  public void Directions_count_from_straight_up() {
    // A dot product of 1 between unit vectors means the same direction, so 90 degrees points along
    // X.
    Assert.Equal(1, Vector2.Dot(Vector2.UnitX, MathHelper.VectorFromAngle(90)), .0001f);
    Assert.Equal(new Vector2(.6f, .8f), MathHelper.VectorDirectionFromPosition(new(1, 1), new(4, 5)));
    // Equal points have no direction; UnitY is returned instead of a division by zero length.
    Assert.Equal(Vector2.UnitY, MathHelper.VectorDirectionFromPosition(Vector2.One, Vector2.One));
    // The diagonal gives 45 degrees, and the last argument is added to it.
    Assert.Equal(135, MathHelper.RotationFromVectors(Vector2.Zero, Vector2.One, 90), .001f);
  }

  [Theory]
  [InlineData(1, 2, true)]
  [InlineData(1.5, 2, false)]
  [InlineData(-1, 3, true)]
  public void Ranges_that_touch_overlap(float from, float to, bool expected) =>
    Assert.Equal(expected, MathHelper.FasterLineSegmentIntersectionPlane(0, 1, from, to));

  /// <summary>
  /// The unit is chosen before rounding, so 999,999 becomes 1000K and not 1M. The negative amount
  /// is only grouped, not shortened.
  /// </summary>
  [Theory]
  [InlineData(999_999, "1000K")]
  [InlineData(1_234_567, "1.2M")]
  [InlineData(2_500_000_000, "2.5B")]
  [InlineData(-5_000_000, "-5,000,000")]
  public void Large_amounts_have_a_short_form(double amount, string expected) =>
    Assert.Equal(expected, StringHelper.FormatNumberToShortString(amount));

  [Theory]
  [InlineData(500, "$500")]
  [InlineData(1_125_000_000, "$1.125B")]
  [InlineData(8_000_000_000_000, "$8T")]
  [InlineData(7_500_000_000_000_000, "$7,500T")]
  public void A_short_prize_keeps_its_digits(long coins, string expected) => Assert.Equal(expected, StringHelper.FormatShortPrize(coins));

  /// <summary>
  /// A negative time gives empty text in all forms, and fractions of a second are cut off. DIGITAL
  /// lets hours run past 24, while SORT speaks of days from 10 hours on and rounds up, so 25 hours
  /// are 2 days.
  /// </summary>
  [Theory]
  [InlineData(-1, "", "", "", "")]
  [InlineData(0, "00:00", "0m 0s", "", "last minute")]
  [InlineData(59.9, "00:59", "0m 59s", "59s", "last minute")]
  [InlineData(3660, "01:01:00", "1h 1m 0s", "1h 1m", "1 hour")]
  [InlineData(9 * 3600, "09:00:00", "9h 0m 0s", "9h", "9 hours")]
  [InlineData(10 * 3600, "10:00:00", "10h 0m 0s", "10h", "1 day")]
  [InlineData(25 * 3600, "25:00:00", "1d 1h 0m 0s", "25h", "2 days")]
  public void Countdowns_have_four_forms(double seconds, string digital, string suffix, string simple, string words) {
    DateTimeHelper.FormatType[] forms = [
      DateTimeHelper.FormatType.DIGITAL, DateTimeHelper.FormatType.SUFFIX, DateTimeHelper.FormatType.SIMPLE, DateTimeHelper.FormatType.SORT,
    ];
    Assert.Equal([digital, suffix, simple, words], forms.Select(form => DateTimeHelper.GetFormatByType(seconds, form)));
  }
}
