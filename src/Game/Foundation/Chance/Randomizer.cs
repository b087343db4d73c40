namespace Morvane.Game.Foundation.Chance;

/// <summary>
/// Every draw of the game. Each thread draws from a generator of its own, so many may draw at once without waiting.
/// </summary>
public static partial class Randomizer {
  [ThreadStatic] private static RandomSource? _source;

  private static RandomSource Source => _source ??= new((ulong)Random.Shared.NextInt64(long.MinValue, long.MaxValue));

  /// <summary>Makes all that this thread draws from now on repeatable.</summary>
  public static void Seed(ulong seed) => _source = new(seed);

  /// <summary>With force, this thread begins a sequence that nobody can repeat.</summary>
  public static void TryInit(bool force) {
    if (force) _source = null;
    _ = Source;
  }

  /// <summary>Uniform in [from, to); from when both are equal.</summary>
  public static int Range(int from, int to) {
    ArgumentOutOfRangeException.ThrowIfGreaterThan(from, to);
    return from == to ? from : (int)(from + (long)Source.Below((ulong)((long)to - from)));
  }

  public static float Range(float from, float to) => from + (to - from) * Value();

  /// <summary>Uniform from 0 to 1.</summary>
  public static float Value() => (float)Source.NextDouble();

  /// <summary>Uniform in [min, max); max when both are equal.</summary>
  public static long LongRandom(long min, long max) {
    ArgumentOutOfRangeException.ThrowIfGreaterThan(min, max);
    return min == max ? max : min + (long)Source.Below((ulong)(max - min));
  }

  public static double DoubleRandom(double minimum, double maximum) =>
    minimum + (maximum - minimum) * Source.NextDouble();

  /// <summary>A point of the ring between the two distances around the origin.</summary>
  public static Vector2 OutsideCirclePos(float CircleRadius, float MaxDistance) {
    var (sine, cosine) = MathF.SinCos(Range(0, MathF.Tau));
    return new Vector2(cosine, sine) * Range(CircleRadius, MaxDistance);
  }

  /// <summary>Draws an item as often as its probability says. The probabilities must sum to 1 at two decimals.</summary>
  public static ProbabilityItem<T> RandomWithProbability<T>(ProbabilityItem<T>[] items) {
    double sum = 0;
    foreach (var item in items) sum += item.Probability;
    double rounded = Math.Round(sum, 2);
    if (rounded != 1) throw new ArgumentException($"Sum of Probabilities isn`t 1 != {rounded}");

    // What the sum lacks or has too much is shared out, so that no item gains more than its part.
    double left = Source.NextDouble() * sum;
    ProbabilityItem<T>? chosen = null;
    foreach (var item in items) {
      if (item.Probability <= 0) continue;
      chosen = item;
      if (left <= item.Probability) break;
      left -= item.Probability;
    }
    return chosen!;
  }

  /// <summary>Draws an element as often as its part of the total weight says.</summary>
  public static T RandomWithWeight<T>(IReadOnlyList<T> weightItems) where T : IWeight {
    int total = 0;
    for (int i = 0; i < weightItems.Count; i++) total += Math.Max(weightItems[i].GetWeight, 0);
    int left = Range(0, total);
    for (int i = 0; i < weightItems.Count; i++) {
      left -= Math.Max(weightItems[i].GetWeight, 0);
      if (left < 0) return weightItems[i];
    }
    throw new ArgumentException("nothing to draw: no element has a weight above 0");
  }
}
