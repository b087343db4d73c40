namespace Morvane.Game.Data;

/// <summary>
/// A stretch of levels in which an amount grows by <see cref="StepIncrease"/> every <see cref="Step"/> levels. The first row
/// of a table is the amount that all levels start from.
/// </summary>
public sealed class LevelProgressIntervalVo(int intervalLimit, long step, long stepIncrease) {
  /// <summary>The last level of the stretch.</summary>
  public int IntervalLimit = intervalLimit;
  public long Step = step;
  public long StepIncrease = stepIncrease;

  /// <summary>The amount at a level; beyond the table it stays what it is at the table's end.</summary>
  public static long GetIntervalValueByPlayerLevel(int playerLevel, IReadOnlyList<LevelProgressIntervalVo> intervalList) {
    long value = intervalList[0].StepIncrease;
    for (int i = 1; i < intervalList.Count && playerLevel > intervalList[i - 1].IntervalLimit; i++) {
      LevelProgressIntervalVo row = intervalList[i];
      int levels = Math.Min(playerLevel, row.IntervalLimit) - intervalList[i - 1].IntervalLimit;
      value += levels / row.Step * row.StepIncrease;
    }
    return value;
  }
}
