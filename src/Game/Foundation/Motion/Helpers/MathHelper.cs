using System.Numerics;

namespace Morvane.Game.Foundation.Motion.Helpers;

/// <summary>How a progress is cut into loops and parts, and where it stands on a way.</summary>
public static class MathHelper {
  private const float Tolerance = .00001f;

  public static bool IsEquel(float value, float compare) => MathF.Abs(value - compare) <= Tolerance;

  /// <summary>The remainder, where a whole multiple gives the full operator, not 0: a loop ends at its end.</summary>
  public static float Modulo(float numberToModulo, float moduloOperator) {
    if (numberToModulo == 0 || moduloOperator == 0) return 0;
    float rest = numberToModulo % moduloOperator;
    return rest != 0 && rest + Tolerance < moduloOperator ? rest : moduloOperator;
  }

  /// <summary>The share of each of several moves and of each pause between them, when the pauses take a part of the whole.</summary>
  public static (float ProgressDistribution, float DelayDistribution) GetDistribution(int split, float percentDelay) =>
    split < 2 ? (1, 0) : ((1 - percentDelay) / split, percentDelay / (split - 1));

  /// <summary>Starts at the top and goes round with the clock.</summary>
  public static Vector2 GetCirclePosition(float xRange, float yRange, float t) {
    var (sine, cosine) = MathF.SinCos(MathF.Tau * t);
    return new(xRange * sine, yRange * cosine);
  }

  /// <summary>A point of a path that is passed at an even speed; beyond its end it goes straight on.</summary>
  public static Vector2 GetLinePosition(ReadOnlySpan<Vector2> path, float t) {
    float length = 0;
    for (int i = 1; i < path.Length; i++) length += Vector2.Distance(path[i - 1], path[i]);
    if (length == 0) return path.IsEmpty ? Vector2.Zero : path[0];

    float left = length * t;
    for (int i = 1; ; i++) {
      float part = Vector2.Distance(path[i - 1], path[i]);
      if (part > 0 && (left <= part || i == path.Length - 1)) return Vector2.Lerp(path[i - 1], path[i], left / part);
      if (i == path.Length - 1) return path[i];
      left -= part;
    }
  }
}
