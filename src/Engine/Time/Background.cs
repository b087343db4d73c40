namespace Morvane.Engine.Time;

/// <summary>
/// Sends work to other threads. What was sent on one lane comes home to the game's thread in the order in which it was sent,
/// however long each piece took.
/// </summary>
public static class Background {
  private static readonly List<Job> Jobs = [];

  /// <summary>A run on the stepped clock waits before and after each update until all work is done, so its results never depend on threads.</summary>
  internal static bool Waits;

  public static Task<T> Run<T>(Func<T> work, string lane = "") {
    var job = new Job<T>(lane, Task.Run(work));
    Jobs.Add(job);
    return job.Home.Task;
  }

  public static Task Run(Action work, string lane = "") => Run(() => { work(); return true; }, lane);

  /// <summary>For the moment of quitting: holds the game while other threads finish something, but not longer than some seconds.</summary>
  public static void FinishUntil(Func<bool> isDone, double seconds) {
    var start = System.Diagnostics.Stopwatch.StartNew();
    while (!isDone() && Jobs.Count > 0 && start.Elapsed.TotalSeconds < seconds) {
      Thread.Sleep(1);
      BringHome();
      MainThread.RunQueued();
    }
  }

  internal static void WaitForAll() {
    if (!Waits) return;
    for (int i = 0; i < Jobs.Count; i++) Jobs[i].Wait();
  }

  /// <summary>What is sent off meanwhile comes with the next update at the earliest, however quick its thread is.</summary>
  internal static void BringHome() {
    WaitForAll();
    for (int i = 0, left = Jobs.Count; left > 0 && i < Jobs.Count; i++, left--) {
      var job = Jobs[i];
      if (!job.IsDone || !IsFirstOfItsLane(i)) continue;
      Jobs.RemoveAt(i--);
      job.BringHome();
    }
  }

  internal static void Forget() => Jobs.Clear();

  private static bool IsFirstOfItsLane(int job) {
    for (int earlier = 0; earlier < job; earlier++)
      if (Jobs[earlier].Lane == Jobs[job].Lane) return false;
    return true;
  }

  private abstract class Job(string lane) {
    public string Lane { get; } = lane;
    public abstract bool IsDone { get; }
    public abstract void Wait();
    public abstract void BringHome();
  }

  private sealed class Job<T>(string lane, Task<T> work) : Job(lane) {
    public readonly TaskCompletionSource<T> Home = new();
    public override bool IsDone => work.IsCompleted;
    public override void Wait() => ((IAsyncResult)work).AsyncWaitHandle.WaitOne();
    public override void BringHome() {
      if (work.IsFaulted) Home.SetException(work.Exception!.InnerExceptions);
      else if (work.IsCanceled) Home.SetCanceled();
      else Home.SetResult(work.Result);
    }
  }
}
