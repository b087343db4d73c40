namespace Morvane.Game.Foundation.Numbers;

/// <summary>
/// Reads step tables: values that hold from a threshold on, which stands in <see cref="ProbabilityItem{T}.Probability"/>.
/// The items may come in any order. Below the lowest threshold the lowest step holds.
/// </summary>
public static class IntervalHelper {
  /// <summary>Where the step that a quantity is in begins.</summary>
  public static double GetBaseInterval<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) => BaseItem(interval, list).Probability;

  public static T GetBaseValue<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) => BaseItem(interval, list).Value;

  public static T GetBaseIntervalValue<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) =>
    StepsReached(interval, list) > 0 ? GetBaseValue(interval, list) : list.OrderByDescending(item => item.Probability).Last().Value;

  public static T GetNextValue<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) =>
    GetBaseValue(GetNextInterval(interval, list), list);

  /// <summary>The sum of the thresholds up to the first that the quantity doesn't exceed.</summary>
  public static double GetBaseIntervalSum<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    SumOfLowest(list.Count(item => item.Probability < currentInterval) + 1, list);

  /// <summary>The sum of the thresholds up to the first that the quantity hasn't reached.</summary>
  public static double GetNextIntervalSum<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    SumOfLowest(StepsReached(currentInterval, list) + 1, list);

  public static int GetBaseIndex<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    Math.Max(0, StepsReached(currentInterval, list) - 1);

  /// <summary>Where the next step begins; on the last step, where that one began.</summary>
  public static double GetNextInterval<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) {
    double next = double.PositiveInfinity, last = double.NegativeInfinity;
    for (int i = 0; i < list.Count; i++) {
      double threshold = list[i].Probability;
      if (threshold > currentInterval) next = Math.Min(next, threshold);
      last = Math.Max(last, threshold);
    }
    return list.Count == 0 ? currentInterval : Math.Min(next, last);
  }

  public static int GetNextInterval<T>(int currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    (int)GetNextInterval((double)currentInterval, list);

  public static int GetNextIndex<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) =>
    Math.Max(0, Math.Min(StepsReached(interval, list), list.Count - 1));

  /// <summary>How far a quantity has come from its step to the next one, 0 to 1; 1 on the last step.</summary>
  public static float GetNextIntervalPercent<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    if (interval == 0) return 0;
    double from = GetBaseInterval(interval, list), to = GetNextInterval(interval, list);
    return to == from ? 1 : (float)(interval - from) / (float)(to - from);
  }

  // The highest threshold that is reached; when none is, the lowest of all. Of equal ones the first in the list.
  private static ProbabilityItem<T> BaseItem<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    ProbabilityItem<T> found = list[0];
    for (int i = 1; i < list.Count; i++) {
      double threshold = list[i].Probability;
      bool isBetter = found.Probability <= interval ? threshold > found.Probability && threshold <= interval : threshold < found.Probability;
      if (isBetter) found = list[i];
    }
    return found;
  }

  private static int StepsReached<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    int reached = 0;
    for (int i = 0; i < list.Count; i++)
      if (list[i].Probability <= interval) reached++;
    return reached;
  }

  private static double SumOfLowest<T>(int count, IReadOnlyList<ProbabilityItem<T>> list) =>
    list.Select(item => item.Probability).Order().Take(count).Sum();
}
