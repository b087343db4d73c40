using Morvane.Engine.Scene;
using Morvane.Engine.Time;

namespace Morvane.Engine.Motion;

/// <summary>
/// A value on its way to another in game time. It goes on while its object is inactive and ends silently when the object is destroyed.
/// Where it starts from is read when its delay is over.
/// </summary>
public class Tween {
  private readonly Action<float>? _apply;
  private readonly Action? _begin;
  private readonly double _duration;
  private Ease _ease = Eases.Default;
  private double _delay, _time;
  private int _loops = 1;
  private bool _yoyo, _begun;
  private Action? _updated, _completed;

  /// <param name="begin">Reads the value from which the motion starts.</param>
  /// <param name="apply">Sets the value for a share of the way; beyond 0 and 1 where an ease overshoots.</param>
  internal Tween(object? target, double seconds, Action? begin, Action<float>? apply) {
    Target = target;
    _duration = seconds;
    _begin = begin;
    _apply = apply;
  }

  public object? Target { get; private set; }
  public string? Name { get; private set; }
  public bool IsAlive { get; private set; } = true;
  public bool IsPaused { get; private set; }

  /// <summary>Seconds of one pass, without the delay.</summary>
  public virtual double Duration => _duration;

  /// <summary>Seconds until the end, delay and repeats included.</summary>
  internal double WholeDuration => _delay + Duration * Math.Max(1, _loops);

  public Tween Ease(Ease ease) { _ease = ease; return this; }
  public Tween Delay(double seconds) { _delay = seconds; return this; }

  /// <summary>Repeats the motion; -1 for ever. With yoyo every second pass goes back.</summary>
  public Tween Loops(int times, bool yoyo = false) { _loops = times; _yoyo = yoyo; return this; }

  /// <summary>A name under which many motions can be paused or ended together.</summary>
  public Tween Named(string name) { Name = name; return this; }

  /// <summary>The object by which this motion can be ended, when it isn't the one that moves.</summary>
  public Tween For(object target) { Target = target; return this; }
  public Tween OnUpdate(Action call) { _updated += call; return this; }
  public Tween OnComplete(Action call) { _completed += call; return this; }

  public void Pause() => IsPaused = true;
  public void Resume() => IsPaused = false;

  /// <summary>Ends the motion where it is, or at its goal with all that would have been told on the way.</summary>
  public void Kill(bool complete = false) {
    if (!IsAlive) return;
    if (complete) Finish();
    IsAlive = false;
  }

  /// <summary>Advances by some seconds of game time.</summary>
  internal void Advance(double seconds) {
    if (!IsAlive || IsPaused) return;
    if (Target is Perishable { IsDoomed: true }) {
      IsAlive = false;
      return;
    }
    if (_delay > 0) {
      _delay -= seconds;
      if (_delay > Clock.Tolerance) return;
      seconds = -_delay;
      _delay = 0;
    }
    Begin();
    _time += seconds;
    double duration = Duration, whole = _loops < 0 ? double.PositiveInfinity : duration * _loops;
    if (_time >= whole - Clock.Tolerance) {
      Finish();
      return;
    }
    Show(_time);
    Tell(_updated);
  }

  private void Begin() {
    if (_begun) return;
    _begun = true;
    _begin?.Invoke();
  }

  private void Finish() {
    Begin();
    Show(Duration * Math.Max(1, _loops));
    Tell(_updated);
    IsAlive = false;
    Tell(_completed);
  }

  private void Show(double time) {
    double duration = Duration;
    int pass = duration <= 0 ? 0 : (int)(time / duration);
    double within = duration <= 0 ? 0 : time - pass * duration;
    if (_loops > 0 && pass >= _loops) (pass, within) = (_loops - 1, duration);
    bool back = _yoyo && (pass & 1) == 1;
    Seek(back ? duration - within : within);
  }

  /// <summary>Shows the state at a moment of one pass.</summary>
  protected virtual void Seek(double time) => _apply?.Invoke(_ease(_duration <= 0 ? 1 : (float)(time / _duration)));

  private static void Tell(Action? call) {
    if (call is not null) Faults.Guard("tween", call);
  }
}
