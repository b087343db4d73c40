namespace Morvane.Game.Foundation.Chance;

/// <summary>Chance that can be repeated; without a seed it can't.</summary>
public sealed class SeedRandom(int? seed = null) {
  private readonly Random m_Random = seed is { } given ? new(given) : new();

  /// <summary>From 0 to just below 1.</summary>
  public float Value => Math.Min(m_Random.Next() / 2147483648f, MathF.BitDecrement(1));

  public int Range(int from, int to) => m_Random.Next(from, to);

  public float Range(float from, float to) => from + (to - from) * Value;
}
