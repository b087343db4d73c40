using Morvane.Engine.Time;

namespace Morvane.Engine.Motion;

/// <summary>All motions of the game: make one, or pause and end many by their target or name.</summary>
public static class Tweens {
  private static readonly List<Tween> Running = [];

  /// <summary>A number on its way from one value to another.</summary>
  public static Tween Value(float from, float to, double seconds, Action<float> set, object? target = null) =>
    Start(new Tween(target, seconds, null, t => set(from + (to - from) * t)));

  /// <summary>A number on its way from what it is when the motion starts.</summary>
  public static Tween To(Func<float> get, Action<float> set, float to, double seconds, object? target = null) {
    float from = 0;
    return Start(new Tween(target, seconds, () => from = get(), t => set(from + (to - from) * t)));
  }

  /// <summary>Only lets time pass.</summary>
  public static Tween Pause(double seconds, object? target = null) => Start(new Tween(target, seconds, null, null));

  public static Sequence Sequence() => (Sequence)Start(new Sequence());

  internal static Tween Start(Tween tween) {
    Running.Add(tween);
    return tween;
  }

  public static void Kill(object target, bool complete = false) {
    foreach (var tween in Running.ToArray()) {
      if (ReferenceEquals(tween.Target, target)) tween.Kill(complete);
      else (tween as Sequence)?.KillParts(target, complete);
    }
  }

  public static void KillNamed(string name, bool complete = false) {
    foreach (var tween in Running.ToArray())
      if (tween.Name == name) tween.Kill(complete);
  }

  public static void PauseNamed(string name) {
    foreach (var tween in Running) if (tween.Name == name) tween.Pause();
  }

  public static void ResumeNamed(string name) {
    foreach (var tween in Running) if (tween.Name == name) tween.Resume();
  }

  /// <summary>A motion that became part of a sequence is no longer driven from here.</summary>
  internal static void TakeOver(Tween tween) => Running.Remove(tween);

  internal static void Update() {
    int count = Running.Count;
    for (int i = 0; i < count && i < Running.Count; i++) {
      var tween = Running[i];
      try { tween.Advance(Clock.Delta); }
      catch (Exception error) {
        Faults.Report(error, "tween");
        tween.Kill();
      }
    }
    Running.RemoveAll(static tween => !tween.IsAlive);
  }

  internal static void Forget() => Running.Clear();
}
