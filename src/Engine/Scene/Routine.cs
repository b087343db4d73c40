using System.Collections;

namespace Morvane.Engine.Scene;

/// <summary>
/// Steps that go on over many frames. A step may yield null (next frame), a <see cref="Wait"/>, another routine, a sequence of
/// steps, a tween or a task, and goes on when that has ended. A task that failed ends the routine, as a step does that throws.
/// </summary>
public sealed class Routine {
  private readonly SceneObject _host;
  private readonly Stack<IEnumerator> _steps = new();
  private object? _awaited;

  internal Routine(SceneObject host, Component? owner, IEnumerator steps) {
    _host = host;
    Owner = owner;
    _steps.Push(steps);
  }

  internal Component? Owner { get; }

  public bool IsDone { get; private set; }

  public void Stop() {
    if (IsDone) return;
    IsDone = true;
    _host.Forget(this);
    while (_steps.TryPop(out var steps)) (steps as IDisposable)?.Dispose();
  }

  /// <summary>Runs the next step unless what the last one waits for goes on.</summary>
  internal void Advance() {
    if (_host.IsDoomed || Owner is { IsDoomed: true }) { Stop(); return; }
    if (_host.ActiveInTree) Step();
  }

  internal void Step() {
    try {
      if (IsWaiting()) return;
      while (!IsDone) {
        var steps = _steps.Peek();
        if (!steps.MoveNext()) {
          if (IsDone) return;
          _steps.Pop();
          if (_steps.Count == 0) Stop();
          continue;
        }
        if (IsDone) return;
        if (steps.Current is IEnumerator inner) { _steps.Push(inner); continue; }
        _awaited = steps.Current;
        (_awaited as Wait)?.Start();
        return;
      }
    } catch (Exception error) {
      Faults.Report(error, "routine");
      Stop();
    }
  }

  private bool IsWaiting() => _awaited switch {
    null => false,
    Wait wait => !wait.IsOver(),
    Routine routine => !routine.IsDone,
    Motion.Tween tween => tween.IsAlive,
    Task { Exception.InnerException: { } error } => throw new InvalidOperationException($"its task failed: {error.Message}", error),
    Task task => !task.IsCompleted,
    _ => throw new InvalidOperationException($"A routine cannot wait for {_awaited.GetType().Name}."),
  };
}
