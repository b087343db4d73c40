/*
 * Keeps running measurements in one list, whose lock guards each addition, removal and snapshot.
 * StartMeasurement adds a measurement and, given a limit, a timer; a stop or that timer then leads
 * to End, which takes it off the list and logs its time and call stack. The timer fires on a pool
 * thread, so both may reach End, and only the one that still finds the measurement in the list
 * logs it. The simple pair works on a bare Stopwatch outside the list.
 */
using System.Diagnostics;

namespace Morvane.Game.Foundation.Debugging;

/// <summary>Measures how long something takes, and tells while it still runs when that is too long.</summary>
public static class StopwatchHelper {
  private static readonly List<StopWatchData> stopWatches = [];

  /// <param name="timeLimitMs">0 for none.</param>
  /// <param name="isError">Its end is logged as an error.</param>
  public static StopWatchData StartMeasurement(string outputMessage, long timeLimitMs = 0, bool isError = false) {
    var measurement = new StopWatchData(outputMessage, isError);
    lock (stopWatches) {
      stopWatches.Add(measurement);
      // End takes the same lock, so even a limit of 1 ms can't end the measurement before Watchdog
      // is set and can be disposed.
      if (timeLimitMs > 0) measurement.Watchdog = new(_ => End(measurement, "TIMEOUT", asError: true), null, timeLimitMs, Timeout.Infinite);
    }
    return measurement;
  }

  public static void StopMeasurement(StopWatchData targetStopwatch) => End(targetStopwatch, "FINISHED", targetStopwatch.IsError);

  public static void StopLastMeasurement() {
    if (Running() is [.., var last]) StopMeasurement(last);
  }

  public static void StopAllMeasurements() => Array.ForEach(Running(), StopMeasurement);

  public static Stopwatch StartMeasurementSimple() => Stopwatch.StartNew();

  public static void StopMeasurementSimple(Stopwatch targetStopwatch, string message) {
    targetStopwatch.Stop();
    Log.Info($"[FINISHED ({targetStopwatch.ElapsedMilliseconds}ms)] {message}");
  }

  /// <summary>All running measurements name this place from now on.</summary>
  public static void ForceUpdateCallStacks() {
    foreach (var measurement in Running()) measurement.CallStack = new(skipFrames: 1);
  }

  /// <summary>
  /// A copy, because End removes from the list while StopAllMeasurements goes through the result.
  /// </summary>
  private static StopWatchData[] Running() {
    lock (stopWatches) return [.. stopWatches];
  }

  private static void End(StopWatchData measurement, string how, bool asError) {
    lock (stopWatches) {
      if (!stopWatches.Remove(measurement)) return;
      measurement.Watchdog?.Dispose();
    }
    measurement.StopWatch.Stop();
    string line = $"[{how} ({measurement.StopWatch.ElapsedMilliseconds}ms)] {measurement.OutputMessage}\n[CALLSTACK] {measurement.CallStack}";
    if (asError) Log.Error(line);
    else Log.Info(line);
  }

  public sealed class StopWatchData(string outputMessage, bool isError) {
    internal Timer? Watchdog;

    public Stopwatch StopWatch { get; } = Stopwatch.StartNew();
    public string OutputMessage => outputMessage;
    public bool IsError => isError;
    public bool IsRunning => StopWatch.IsRunning;
    /// <summary>
    /// Leaves out the constructor and StartMeasurement, so the trace begins at the code that asked
    /// for the measurement.
    /// </summary>
    public StackTrace CallStack { get; internal set; } = new(skipFrames: 2);
  }
}
