namespace Morvane.Game.Bonus.Gamble;

/// <summary>What a stake grows to with each card that was guessed right.</summary>
public static class GambleLadder {
  public const int Rungs = 5;

  /// <summary>Every rung doubles the one below; the top one is rounded and pays more, at the least its double too.</summary>
  public static long[] Of(long stake) => [2 * stake, 4 * stake, 8 * stake, 16 * stake, Top(32 * stake)];

  private static long Top(long doubled) {
    long step = doubled switch {
      < 100 => 10,
      <= 1000 => 100,
      <= 10_000 => 1000,
      <= 100_000 => 10_000,
      _ => 100_000,
    };
    return Math.Max(doubled, step * (long)Math.Round(doubled * 1.3m / step));
  }
}
