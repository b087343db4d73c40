using Morvane.Engine.Time;

namespace Morvane.Game.Foundation.Timing;

/// <summary>Named stopwatches on real time.</summary>
public static class SimpleTimer {
  private static Dictionary<string, double>? _starts;

  /// <summary>Starts the stopwatch, or starts it again.</summary>
  public static void CreateTimer(string id) => (_starts ??= [])[id] = Clock.RealNow;

  /// <summary>A started second counts as a whole one. -1 for a stopwatch that was never started.</summary>
  public static int GetSecondsElapsed(string id) =>
    _starts?.TryGetValue(id, out double start) == true ? (int)Math.Ceiling(Clock.RealNow - start) : -1;
}
