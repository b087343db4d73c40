using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Foundation.Numbers;

/// <summary>
/// Reads step tables: values that hold from a threshold on, which stands in <see cref="ProbabilityItem{T}.Probability"/>.
/// The items may come in any order. Below the lowest threshold the lowest step holds.
/// </summary>
public static class IntervalHelper {
  /// <summary>Where the step that a quantity is in begins.</summary>
  public static double GetBaseInterval<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    var steps = Ascending(list);
    return steps[IndexOfBase(interval, steps)];
  }

  public static T GetBaseValue<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    double threshold = GetBaseInterval(interval, list);
    return list.First(item => item.Probability == threshold).Value;
  }

  public static int GetBaseIndex<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    IndexOfBase(currentInterval, Ascending(list));

  /// <summary>Where the next step begins; on the last step, where that one began.</summary>
  public static double GetNextInterval<T>(double currentInterval, IReadOnlyList<ProbabilityItem<T>> list) {
    var steps = Ascending(list);
    return steps.Length == 0 ? currentInterval : steps[IndexOfNext(currentInterval, steps)];
  }

  public static int GetNextInterval<T>(int currentInterval, IReadOnlyList<ProbabilityItem<T>> list) =>
    (int)GetNextInterval((double)currentInterval, list);

  public static int GetNextIndex<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) =>
    IndexOfNext(interval, Ascending(list));

  /// <summary>How far a quantity has come from its step to the next one, 0 to 1; 1 on the last step.</summary>
  public static float GetNextIntervalPercent<T>(double interval, IReadOnlyList<ProbabilityItem<T>> list) {
    if (interval == 0) return 0;
    double from = GetBaseInterval(interval, list), to = GetNextInterval(interval, list);
    return to == from ? 1 : (float)(interval - from) / (float)(to - from);
  }

  private static double[] Ascending<T>(IReadOnlyList<ProbabilityItem<T>> list) {
    double[] steps = [.. list.Select(item => item.Probability)];
    Array.Sort(steps);
    return steps;
  }

  private static int IndexOfBase(double interval, double[] steps) =>
    Math.Max(0, Array.FindLastIndex(steps, step => step <= interval));

  private static int IndexOfNext(double interval, double[] steps) {
    int next = Array.FindIndex(steps, step => step > interval);
    return next >= 0 ? next : Math.Max(0, steps.Length - 1);
  }
}
