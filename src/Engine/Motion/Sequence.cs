using Morvane.Engine.Time;

namespace Morvane.Engine.Motion;

/// <summary>Motions and calls at their moments of one common time. It can be named, delayed, paused and ended like a single motion.</summary>
public sealed class Sequence() : Tween(null, seconds: 0, null, null) {
  private readonly List<(double At, Tween Tween)> _tweens = [];
  private readonly List<(double At, Action Call)> _calls = [];
  private double _end, _shown, _last;

  public override double Duration => _end;

  /// <summary>The motion starts when all before it has ended.</summary>
  public Sequence Append(Tween tween) => Insert(_end, tween);

  /// <summary>The motion starts together with the one before it.</summary>
  public Sequence Join(Tween tween) => Insert(_last, tween);

  public Sequence Insert(double at, Tween tween) {
    Tweens.TakeOver(tween);
    _tweens.Add((at, tween));
    _last = at;
    _end = Math.Max(_end, at + tween.WholeDuration);
    return this;
  }

  public Sequence InsertCallback(double at, Action call) {
    _calls.Add((at, call));
    _end = Math.Max(_end, at);
    return this;
  }

  internal void KillParts(object target, bool complete) {
    foreach (var (_, tween) in _tweens)
      if (ReferenceEquals(tween.Target, target)) tween.Kill(complete);
  }

  protected override void Seek(double time) {
    double from = _shown;
    _shown = time;
    for (int i = 0; i < _tweens.Count; i++) {
      var (at, tween) = _tweens[i];
      if (time >= at - Clock.Tolerance && tween.IsAlive) tween.Advance(time - Math.Max(at, from));
    }
    for (int i = 0; i < _calls.Count; i++) {
      var (at, call) = _calls[i];
      if (at > time + Clock.Tolerance) continue;
      _calls.RemoveAt(i--);
      Faults.Guard("sequence", call);
    }
  }
}
