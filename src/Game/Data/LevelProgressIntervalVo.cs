using Morvane.Game.Services.Analytics;
using Intervals = System.Collections.Generic.IReadOnlyList<Morvane.Game.Data.LevelProgressIntervalVo>;

namespace Morvane.Game.Data;

/// <summary>
/// A stretch of levels in which an amount grows by <see cref="StepIncrease"/> every <see cref="Step"/> levels. The first row
/// of a table is the amount that all levels start from.
/// </summary>
public sealed class LevelProgressIntervalVo(int intervalLimit = 0, long step = 0, long stepIncrease = 0) {
  /// <summary>The last level of the stretch.</summary>
  public int IntervalLimit = intervalLimit;
  public long Step = step;
  public long StepIncrease = stepIncrease;

  /// <summary>The amount at a level; beyond the table it stays what it is at the table's end.</summary>
  public static long GetIntervalValueByPlayerLevel(int playerLevel, Intervals intervalList) {
    if (intervalList.Count == 0) {
      AnalyticsWrapper.TrackException(
        $"{nameof(LevelProgressIntervalVo)}/{nameof(GetIntervalValueByPlayerLevel)}/ error: no interval definition{playerLevel}",
        trackLegacy: true);
      return 0;
    }
    int i = GetIntervalIndexByPlayerLevel(playerLevel, intervalList);
    if (i < 0) return GetIntervalValueByPlayerLevel(intervalList[^1].IntervalLimit, intervalList);
    LevelProgressIntervalVo row = intervalList[i];
    if (i == 0) return row.Step == 0 ? 0 : 1 / row.Step * row.StepIncrease;
    return GetStepIncreaseLimitByIntervalIndex(i - 1, intervalList)
      + (playerLevel - intervalList[i - 1].IntervalLimit) / row.Step * row.StepIncrease;
  }

  /// <summary>The row of a level; -1 beyond the table.</summary>
  public static int GetIntervalIndexByPlayerLevel(int playerLevel, Intervals intervalList) {
    for (int i = 0; i < intervalList.Count; i++)
      if (intervalList[i].IntervalLimit >= playerLevel) return i;
    return -1;
  }

  /// <summary>The whole steps in a row; -1 beyond the table.</summary>
  public static int GetSegmentsCountByIntervalIndexFromIntervalList(int i, Intervals intervalList) {
    if (i >= intervalList.Count) return -1;
    LevelProgressIntervalVo row = intervalList[i];
    if (i == 0 && (row.IntervalLimit < 1 || row.Step <= 0)) return 1;
    return (int)MathF.Floor((float)(row.IntervalLimit - (i == 0 ? 0 : intervalList[i - 1].IntervalLimit)) / row.Step);
  }

  /// <summary>The amount at the end of a row; -1 beyond the table.</summary>
  public static long GetStepIncreaseLimitByIntervalIndex(int i, Intervals intervalList) {
    if (i >= intervalList.Count) return -1;
    long amount = 0;
    for (int row = 0; row <= i; row++)
      amount += GetSegmentsCountByIntervalIndexFromIntervalList(row, intervalList) * intervalList[row].StepIncrease;
    return amount;
  }
}
