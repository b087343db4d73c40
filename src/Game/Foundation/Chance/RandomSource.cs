namespace Morvane.Game.Foundation.Chance;

/// <summary>A fast generator (xoshiro256**) whose whole sequence follows from its seed. Serves one thread.</summary>
internal sealed class RandomSource {
  private ulong _a, _b, _c, _d;

  public RandomSource(ulong seed) {
    _a = Spread(ref seed);
    _b = Spread(ref seed);
    _c = Spread(ref seed);
    _d = Spread(ref seed);
  }

  public ulong NextBits() {
    ulong result = BitOperations.RotateLeft(_b * 5, 7) * 9;
    ulong shifted = _b << 17;
    _c ^= _a;
    _d ^= _b;
    _b ^= _c;
    _a ^= _d;
    _c ^= shifted;
    _d = BitOperations.RotateLeft(_d, 45);
    return result;
  }

  /// <summary>Uniform in [0, 1).</summary>
  public double NextDouble() => (NextBits() >> 11) * (1.0 / (1ul << 53));

  /// <summary>Uniform in [0, count).</summary>
  public ulong Below(ulong count) {
    ulong high = Math.BigMul(NextBits(), count, out ulong low);
    if (low >= count) return high;
    // The few lowest products would make some results likelier than others: draw again.
    for (ulong surplus = (0 - count) % count; low < surplus;) high = Math.BigMul(NextBits(), count, out low);
    return high;
  }

  // Neighbouring seeds must not give similar sequences (splitmix64).
  private static ulong Spread(ref ulong seed) {
    ulong z = seed += 0x9E3779B97F4A7C15;
    z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
    z = (z ^ z >> 27) * 0x94D049BB133111EB;
    return z ^ z >> 31;
  }
}
