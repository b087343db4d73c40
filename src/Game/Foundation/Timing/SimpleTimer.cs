namespace Morvane.Game.Foundation.Timing;

/// <summary>Named stopwatches on real time.</summary>
public static class SimpleTimer {
  private static Dictionary<string, double>? currentTimers;

  /// <summary>Starts one, or starts it anew.</summary>
  public static void CreateTimer(string id) => (currentTimers ??= [])[id] = Clock.RealNow;

  public static void DeleteTimer(string id) => currentTimers?.Remove(id);

  /// <summary>A second that has begun counts; -1 when there is no such stopwatch.</summary>
  public static int GetSecondsElapsed(string id) =>
    currentTimers is not null && currentTimers.TryGetValue(id, out double start) ? (int)Math.Ceiling(Clock.RealNow - start) : -1;
}
