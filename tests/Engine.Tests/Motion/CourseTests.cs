/*
 * Checks the shapes of eases and curves as plain functions, without a stage. The first test
 * samples an ease at five times and compares whole percents; the second samples a curve inside and
 * beyond its points and compares rounded heights.
 */
using Morvane.Engine.Motion;

namespace Morvane.Tests.Engine.Motion;

public sealed class CourseTests {
  /// <summary>Percent of the way after a quarter, half and three quarters of the time.</summary>
  [Theory]
  [InlineData(nameof(Eases.Linear), 25, 50, 75)]
  [InlineData(nameof(Eases.Default), 44, 75, 94)]
  [InlineData(nameof(Eases.InQuad), 6, 25, 56)]
  [InlineData(nameof(Eases.OutQuad), 44, 75, 94)]
  [InlineData(nameof(Eases.InOutQuad), 12, 50, 88)]
  [InlineData(nameof(Eases.InCubic), 2, 12, 42)]
  [InlineData(nameof(Eases.OutCubic), 58, 88, 98)]
  [InlineData(nameof(Eases.InOutCubic), 6, 50, 94)]
  [InlineData(nameof(Eases.InQuart), 0, 6, 32)]
  [InlineData(nameof(Eases.OutQuart), 68, 94, 100)]
  [InlineData(nameof(Eases.InOutQuart), 3, 50, 97)]
  [InlineData(nameof(Eases.InQuint), 0, 3, 24)]
  [InlineData(nameof(Eases.OutQuint), 76, 97, 100)]
  [InlineData(nameof(Eases.InOutQuint), 2, 50, 98)]
  [InlineData(nameof(Eases.InSine), 8, 29, 62)]
  [InlineData(nameof(Eases.OutSine), 38, 71, 92)]
  [InlineData(nameof(Eases.InOutSine), 15, 50, 85)]
  [InlineData(nameof(Eases.InExpo), 1, 3, 18)]
  [InlineData(nameof(Eases.OutExpo), 82, 97, 99)]
  [InlineData(nameof(Eases.InOutExpo), 2, 50, 98)]
  [InlineData(nameof(Eases.InBack), -6, -9, 18)]
  [InlineData(nameof(Eases.OutBack), 82, 109, 106)]
  [InlineData(nameof(Eases.InOutBack), -10, 50, 110)]
  [InlineData(nameof(Eases.OutElastic), 91, 102, 101)]
  [InlineData(nameof(Curve.SmoothStep), 16, 50, 84)]
  public void An_ease_leaves_and_arrives_in_its_own_way(string name, int quarter, int half, int threeQuarters) {
    // SmoothStep is a curve, so its At serves as the ease; the others are looked up by name among
    // the static fields of Eases.
    var ease = name == nameof(Curve.SmoothStep) ? Curve.SmoothStep.At : (Ease)typeof(Eases).GetField(name)!.GetValue(null)!;
    // MathF.Round takes halves to the even neighbour, so 12.5 counts as 12 and 87.5 as 88. The
    // ends must be 0 and 100 even for eases that overshoot in between.
    Assert.Equal([0, quarter, half, threeQuarters, 100], new[] { 0, .25f, .5f, .75f, 1 }.Select(t => (int)MathF.Round(100 * ease(t))));
  }

  /// <summary>Its height at -1, 0, .25, .5 and so on up to 2 and at 9.</summary>
  [Theory]
  [InlineData("a line", false, "0 0, 2 4", "0 0 0.5 1 1.5 2 2.5 3 3.5 4 4")]
  [InlineData("a hill that swings over its top", false, "0 0, 1 4, 2 4", "0 0 1.09 2.25 3.28 4 4.28 4.25 4.09 4 4")]
  [InlineData("a steady hill", true, "0 0, 1 4, 2 4", "0 0 1.19 2.5 3.56 4 4 4 4 4 4")]
  [InlineData("a steady loop", true, "0 0, .5 1, 1 -1, 2 0", "0 0 0.58 1 0 -1 -0.91 -0.67 -0.34 0 0")]
  [InlineData("a steady step", true, "0 1, 1 1, 1 3, 2 3", "1 1 1 1 1 1 3 3 3 3 3")]
  public void A_curve_goes_through_its_points(string shape, bool isSteady, string points, string heights) {
    var at = points.Split(", ").Select(point => point.Split(' ')).Select(point => new Vector2(Number(point[0]), Number(point[1])));
    var curve = new Curve([.. at]) { IsSteady = isSteady };
    // The places -1 and 9 lie outside of the points, where a curve keeps the height of its nearest
    // end. Of two points at one place the earlier counts there: the step is still 1 at 1 and 3 at
    // 1.25.
    float[] places = [-1, .. Enumerable.Range(0, 9).Select(i => i / 4f), 9];
    // The swinging hill fits a slope of 2 at its middle point, the mean of 4 and 0: a quarter
    // further on it stands at 4 + 2 × .25 × .75² = 4.28. The steady one stays at 4. The shape's
    // name on both sides only tells which case failed.
    Assert.Equal($"{shape}: {heights}", $"{shape}: {string.Join(' ', places.Select(x => FormattableString.Invariant($"{curve.At(x):0.##}")))}");

    static float Number(string text) => float.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
  }
}
