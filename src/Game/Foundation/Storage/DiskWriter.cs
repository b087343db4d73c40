using Morvane.Engine;
using Morvane.Engine.Time;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Writes to disk in the order in which it was asked to, while the game goes on.</summary>
public static class DiskWriter {
  private static readonly object Gate = new();
  private static Task _last = Task.CompletedTask;

  static DiskWriter() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();

  public static void Post(Action write) {
    lock (Gate) _last = _last.ContinueWith(_ => Run(write), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
  }

  /// <summary>Returns when all that was asked for is on the disk.</summary>
  public static void Flush() {
    Task last;
    lock (Gate) last = _last;
    last.Wait();
  }

  private static void Run(Action write) {
    try { write(); }
    catch (Exception error) { MainThread.Post(() => Faults.Report(error, "writing to disk")); }
  }
}
