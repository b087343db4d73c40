using System.Collections.Concurrent;

namespace Morvane.Engine.Time;

/// <summary>
/// Brings work of other threads home: what is posted here runs on the game's thread at the start of an update or at its end, `await` included.
/// </summary>
public sealed class MainThread : SynchronizationContext {
  private static readonly MainThread Context = new();
  private static readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> Queue = new();

  public static void Post(Action work) => Queue.Enqueue((static state => ((Action)state!)(), work));

  public override void Post(SendOrPostCallback call, object? state) => Queue.Enqueue((call, state));

  public override void Send(SendOrPostCallback call, object? state) =>
    throw new NotSupportedException("Waiting for the game's thread would hold it up; post instead.");

  internal static void Install() {
    Queue.Clear();
    SetSynchronizationContext(Context);
  }

  /// <summary>Runs what was queued before this call; what that queues waits for the next one.</summary>
  internal static void RunQueued() {
    for (int left = Queue.Count; left > 0 && Queue.TryDequeue(out var work); left--) {
      try { work.Call(work.State); }
      catch (Exception error) { Faults.Report(error, "main thread"); }
    }
  }
}
