using System.Collections.Immutable;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Storage;

/// <summary>
/// Writes to disk in the order in which it was asked to, while the game goes on. A write that fails is kept and tried again, until
/// it or a later one of the same file has worked.
/// </summary>
public static class DiskWriter {
  private const string Lane = "disk";

  private static readonly object Gate = new();
  private static Task _last = Task.CompletedTask;

  /// <summary>By file. Only the writer's thread replaces it.</summary>
  private static volatile ImmutableDictionary<string, Action> _failed = ImmutableDictionary<string, Action>.Empty;
  private static ImmutableList<(string File, Action Then)> _waiting = [];

  static DiskWriter() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();

  /// <summary>Something that should be on the disk isn't.</summary>
  public static bool IsFailing => !_failed.IsEmpty;

  /// <param name="write">Brings the file up to date, whatever became of the writes before.</param>
  public static void Post(string file, Action write) => Enqueue(() => Run(file, write));

  /// <summary>For what the game can do without, such as a line of a log: it is tried once.</summary>
  public static void PostOnce(Action write) => Enqueue(() => {
    try { write(); }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
  });

  /// <summary>Calls, on the game's thread, when all that was posted for the file so far is on the disk.</summary>
  public static async void WhenWritten(string file, Action then) {
    await Background.Run(Flush, Lane);
    if (_failed.ContainsKey(file)) _waiting = _waiting.Add((file, then));
    else then();
  }

  /// <summary>Tries again what has failed.</summary>
  public static void Retry() {
    if (IsFailing) Enqueue(RunFailed);
    (var waiting, _waiting) = (_waiting, []);
    foreach (var (file, then) in waiting) WhenWritten(file, then);
  }

  /// <summary>Returns when all that was asked for has been tried.</summary>
  public static void Flush() {
    Task last;
    lock (Gate) last = _last;
    last.Wait();
  }

  /// <summary>The last try of a run. Tells whether everything is on the disk.</summary>
  public static bool Finish() {
    Enqueue(RunFailed);
    Flush();
    return !IsFailing;
  }

  private static void Enqueue(Action work) {
    lock (Gate) _last = _last.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
  }

  private static void RunFailed() {
    foreach (var (file, write) in _failed) Run(file, write);
  }

  private static void Run(string file, Action write) {
    try {
      write();
      _failed = _failed.Remove(file);
      DiskReserve.Renew();
    } catch (Exception error) {
      if (DiskReserve.IsWantedFor(error) && DiskReserve.GiveUp()) {
        Run(file, write);
        return;
      }
      if (!_failed.ContainsKey(file)) MainThread.Post(() => Faults.Report(error, "writing to disk"));
      _failed = _failed.SetItem(file, write);
    }
  }
}
