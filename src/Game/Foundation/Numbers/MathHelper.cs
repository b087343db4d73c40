namespace Morvane.Game.Foundation.Numbers;

/// <summary>Rounding of amounts, and directions in the plane. Angles are degrees.</summary>
public static class MathHelper {
  public static bool EqualsInTolerance(float value, float compare, float tolerance) => MathF.Abs(value - compare) <= tolerance;

  public static bool IsEquel(float value, float compare) => EqualsInTolerance(value, compare, .001f);

  /// <summary>Keeps so many leading digits: 1250 with 2 digits is 1300.</summary>
  public static double RoundToSignificantDigits(double d, int digits) {
    if (d == 0) return 0;
    double length = Math.Floor(Math.Log10(Math.Abs(d))) + 1;
    // Counted in units of the last digit that is kept, where a half is exact: as a share of the whole, .285 would be a little less.
    double unit = Math.Pow(10, Math.Abs(length - digits));
    return length >= digits
      ? Math.Round(d / unit, MidpointRounding.AwayFromZero) * unit
      : Math.Round(d * unit, MidpointRounding.AwayFromZero) / unit;
  }

  /// <summary>The nearest of rising amounts, of two equally near ones the higher.</summary>
  public static T Nearest<T>(List<T> amounts, T target) where T : INumber<T> {
    T nearest = amounts[0];
    foreach (T amount in amounts)
      if (T.Abs(amount - target) <= T.Abs(nearest - target)) nearest = amount;
    return nearest;
  }

  /// <summary>The point at a share of the way from A to B; beyond 0 and 1 it goes straight on.</summary>
  public static Vector2 _pointOnLine(Vector2 LinePointA, Vector2 LinePointB, float t) => LinePointA + (LinePointB - LinePointA) * t;

  /// <summary>The share that one amount is of another; of nothing it is 0.</summary>
  /// <param name="limit">Keeps it between 0 and 1.</param>
  public static float _getTBasic(float tCurrent, float tEnd, bool limit) =>
    tEnd == 0 ? 0 : limit ? Math.Clamp(tCurrent / tEnd, 0, 1) : tCurrent / tEnd;

  /// <summary>The turn about the z axis that looks from start to goal.</summary>
  public static float RotationFromVectors(Vector2 start, Vector2 goal, float shiftAngle) =>
    shiftAngle + AngleDirectionFromPosition(start, goal);

  /// <summary>The angle from start to goal, from the x axis against the clock.</summary>
  public static float AngleDirectionFromPosition(Vector2 start, Vector2 goal) =>
    float.RadiansToDegrees(MathF.Atan2(goal.Y - start.Y, goal.X - start.X));

  /// <summary>The unit direction of an angle that counts from straight up, with the clock.</summary>
  public static Vector2 VectorFromAngle(float currentAngle) {
    var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(currentAngle));
    return new(sine, cosine);
  }

  /// <summary>The unit direction from start to goal; straight up when they coincide.</summary>
  public static Vector2 VectorDirectionFromPosition(Vector2 start, Vector2 goal) =>
    goal == start ? Vector2.UnitY : Vector2.Normalize(goal - start);

  /// <summary>The smaller angle between two directions.</summary>
  public static float AnleDiff(float radians1, float radians2) => MathF.Abs(MathF.IEEERemainder(radians1 - radians2, 360));

  /// <summary>Whether the ranges between A and B and between C and D touch.</summary>
  public static bool FasterLineSegmentIntersectionPlane(float PointA, float PointB, float PointC, float PointD) =>
    Math.Max(PointA, PointB) >= Math.Min(PointC, PointD) && Math.Max(PointC, PointD) >= Math.Min(PointA, PointB);
}
