namespace Morvane.Game.Slots.Outcome;

/// <summary>
/// Adds wins up exactly. A win of 0.1 is stored as the nearest binary fraction, which at high bets would pay coins too many
/// or too few; as a decimal it is 0.1 again.
/// </summary>
public static class WinAmount {
  public static decimal TotalMultiplier(List<WinLineVo> wins) {
    decimal total = 0;
    foreach (var win in wins) total += (decimal)win._betWinMultiplier;
    return total;
  }

  /// <summary>The whole coins that these wins pay for a bet.</summary>
  public static long Coins(long bet, List<WinLineVo> wins) => (long)(bet * TotalMultiplier(wins));

  public static long Coins(long bet, float multiplier) => (long)(bet * (decimal)multiplier);
}
