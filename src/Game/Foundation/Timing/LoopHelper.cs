using System.Diagnostics;

namespace Morvane.Game.Foundation.Timing;

/// <summary>Spreads a long loop over frames, so that none of them gives it more than some milliseconds.</summary>
public sealed class LoopHelper : Component {
  private static LoopHelper? instance;

  private readonly Dictionary<string, LoopData> loops = [];

  public static LoopHelper Instance() => instance == null ? new SceneObject(nameof(LoopHelper)).Add<LoopHelper>() : instance;

  /// <summary>Begins the loop of that name, or goes on with it. True when it has come to its end; otherwise it goes on by itself.</summary>
  public bool TryLoop(string id, Action execFunc, int itterations, float timeLimitMs, Action? onFinished = null) {
    loops.TryAdd(id, new(execFunc, itterations, timeLimitMs, onFinished));
    Enabled = true;
    return RunSlice(id);
  }

  /// <summary>Gives a loop one more slice at once.</summary>
  public void FinishLoop(string id) => RunSlice(id);

  /// <summary>The steps that are done; the smallest number when there is no such loop.</summary>
  public int GetNumerator(string id) => loops.TryGetValue(id, out var loop) ? loop.CurrProgress : int.MinValue;

  protected override void OnCreate() {
    if (instance == null) instance = this;
  }

  protected override void OnFrame() {
    foreach (string id in loops.Keys.ToArray()) RunSlice(id);
    Enabled = loops.Count > 0;
  }

  private bool RunSlice(string id) {
    if (!loops.TryGetValue(id, out var loop)) return true;
    long start = Stopwatch.GetTimestamp();
    try {
      while (loop.CurrProgress < loop.Itterations) {
        loop.LoopFunc();
        if (++loop.CurrProgress < loop.Itterations && Stopwatch.GetElapsedTime(start).TotalMilliseconds >= loop.TimeLimitMs) return false;
      }
    } catch {
      loops.Remove(id);   // or it would fail again in every frame
      throw;
    }
    loops.Remove(id);
    loop.OnFinished?.Invoke();
    return true;
  }

  private sealed record LoopData(Action LoopFunc, int Itterations, float TimeLimitMs, Action? OnFinished) {
    public int CurrProgress;
  }
}
