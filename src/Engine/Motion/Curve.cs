using System.Numerics;

namespace Morvane.Engine.Motion;

/// <summary>
/// A smooth course through points, as layouts write it: "0 0, .5 1.2, 1 1". Before the first and after the last point it stays level.
/// </summary>
public sealed class Curve(params Vector2[] points) {
  /// <summary>Straight from 0 to 1.</summary>
  public static Curve Line => new(Vector2.Zero, Vector2.One);

  /// <summary>From 0 to 1, level at both ends.</summary>
  public static Curve SmoothStep => new(new(-1, 0), Vector2.Zero, Vector2.One, new(2, 1)) { IsSteady = true };

  /// <summary>
  /// Never swings beyond its points: it holds between equal ones and turns round gently. One that ends as it began closes to a loop.
  /// </summary>
  public bool IsSteady { get; init; }

  public float At(float x) {
    if (points.Length == 0) return 0;
    if (x <= points[0].X) return points[0].Y;
    for (int i = 1; i < points.Length; i++) {
      if (x > points[i].X) continue;
      var (from, to) = (points[i - 1], points[i]);
      float width = to.X - from.X;
      if (points.Length == 2) return from.Y + (to.Y - from.Y) * (x - from.X) / width;
      float t = (x - from.X) / width, t2 = t * t, t3 = t2 * t;
      return (2 * t3 - 3 * t2 + 1) * from.Y + (t3 - 2 * t2 + t) * width * Slope(i - 1) + (3 * t2 - 2 * t3) * to.Y
        + (t3 - t2) * width * Slope(i);
    }
    return points[^1].Y;
  }

  private float Slope(int i) {
    if (IsSteady) return SteadySlope(i);
    var (before, after) = (points[Math.Max(i - 1, 0)], points[Math.Min(i + 1, points.Length - 1)]);
    return after.X <= before.X ? 0 : (after.Y - before.Y) / (after.X - before.X);
  }

  private float SteadySlope(int i) {
    int last = points.Length - 1;
    bool closes = points[0].Y == points[last].Y;
    float before = Rise(i > 0 ? i - 1 : closes ? last - 1 : 0), after = Rise(i < last ? i : closes ? 0 : last - 1);
    return before * after <= 0 ? 0 : 2 * before * after / (before + after);
  }

  private float Rise(int from) => points[from + 1] - points[from] is { X: > 0 } step ? step.Y / step.X : 0;
}
