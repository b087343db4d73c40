namespace Morvane.Game.Foundation.Motion.Helpers;

/// <summary>How a progress is cut into loops and parts, and where it stands on a way.</summary>
public static class MathHelper {
  private const float Tolerance = .00001f;

  public static bool IsEquel(float value, float compare) => MathF.Abs(value - compare) <= Tolerance;

  public static bool EqVector(Vector2 vec1, Vector2 vec2) => IsEquel(vec1.X, vec2.X) && IsEquel(vec1.Y, vec2.Y);

  /// <summary>The remainder, where a whole multiple gives the full operator, not 0: a loop ends at its end.</summary>
  public static float Modulo(float numberToModulo, float moduloOperator) {
    if (numberToModulo == 0 || moduloOperator == 0) return 0;
    float rest = numberToModulo % moduloOperator;
    return rest != 0 && rest + Tolerance < moduloOperator ? rest : moduloOperator;
  }

  /// <summary>The share of each of several moves and of each pause between them, when the pauses take a part of the whole.</summary>
  public static Spliting GetDistribution(int split, float percentDelay) =>
    split < 2 ? new(1, 0) : new((1 - percentDelay) / split, percentDelay / (split - 1));

  /// <summary>Starts at the top and goes round with the clock.</summary>
  public static Vector2 GetCirclePosition(float xRange, float yRange, float t) {
    var (sine, cosine) = MathF.SinCos(6.28f * t);
    return new(xRange * sine, yRange * cosine);
  }

  /// <summary>Goes round a rectangle at an even speed, with the clock, from its top left corner at the origin.</summary>
  public static Vector2 GetRectPosition(float width, float height, float t) =>
    GetLinePosition([Vector2.Zero, new(width, 0), new(width, -height), new(0, -height), Vector2.Zero], Modulo(t, 1));

  /// <summary>The same way, on which every edge takes a quarter of the time.</summary>
  public static Vector2 GetRectPositionUniform(float width, float height, float t) => GetRectPosition(1, 1, t) * new Vector2(width, height);

  public static float GetLineLength(ReadOnlySpan<Vector2> path) {
    float length = 0;
    for (int i = 1; i < path.Length; i++) length += Vector2.Distance(path[i - 1], path[i]);
    return length;
  }

  /// <summary>A point of a path that is passed at an even speed.</summary>
  /// <param name="outTGoToStart">Beyond its end the path begins anew; otherwise it goes straight on.</param>
  /// <param name="lineLength">Its length when that is known.</param>
  public static Vector2 GetLinePosition(ReadOnlySpan<Vector2> path, float t, bool outTGoToStart = false, float lineLength = -1) {
    float length = lineLength == -1 ? GetLineLength(path) : lineLength;
    if (length == 0 || path.Length < 2) return path.IsEmpty ? Vector2.Zero : path[0];

    float left = outTGoToStart ? Modulo(length * t, length) : length * t;
    bool isBeyond = left >= length;
    for (int i = 1; ; i++) {
      float part = Vector2.Distance(path[i - 1], path[i]);
      if (part > 0 && (left <= part || isBeyond && i == path.Length - 1)) return Vector2.Lerp(path[i - 1], path[i], left / part);
      if (i == path.Length - 1) return path[i];
      left -= part;
    }
  }

  public readonly record struct Spliting(float ProgressDistribution, float DelayDistribution);
}
