namespace Morvane.Game.Data;

/// <summary>The lowest and the highest bet from a level on.</summary>
public sealed class BetsConfigVo(long level, long minBet, long maxBet) {
  public long Level = level;
  public long MinBet = minBet;
  public long MaxBet = maxBet;
}
