namespace Morvane.Game.Foundation.Motion.Helpers;

/// <summary>How a progress is cut into loops and parts.</summary>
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
}
