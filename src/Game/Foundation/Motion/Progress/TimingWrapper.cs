namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>The timing that a layout gives to a movement: elapsed time becomes a shaped progress, with repeats and waits.</summary>
public sealed class TimingWrapper {
  public enum ANIMATION_TYPE { SIN, HALF_SIN, QUATER_SIN, COS, DIGITAL, LINEAR, OUT_QUINT }

  /// <summary>Where each enabling begins: at the start or anywhere, and whether only the first time.</summary>
  public enum START_TIME { START, START_ONCE, RANDOM, RANDOM_ONCE }

  private const float MINIMAL_DURATION = .0001f;

  public readonly Signal COMPLETED_ANIMATION = new();

  public ANIMATION_TYPE _AnimationType;
  public bool _CustomAnimation;
  public Curve _CustomCurve = Curve.Line;
  public START_TIME _StartType;
  public float _Duration = 1;
  public int _Repeats = -1;
  public float _FirstDelay;
  public float _Delay;
  public int _RepeatSequence;
  public float _TimesSequenceDelay;

  private readonly ProgressIntervalWithSequence _interval = new();
  private bool _completed, _started;

  /// <summary>Advances by some seconds; after the end the value stays 1.</summary>
  public float Update(float delta) {
    _Duration = Math.Max(_Duration, MINIMAL_DURATION);
    float progress = _interval.Update(delta / _Duration, delta);
    if (_completed) return 1;
    _completed = _interval.IsCompleted();
    if (_completed) COMPLETED_ANIMATION.Dispatch();
    return _CustomAnimation ? _CustomCurve.At(progress) : GetOverrideTime(progress, _AnimationType);
  }

  public static float GetOverrideTime(float t, ANIMATION_TYPE animationType) => animationType switch {
    ANIMATION_TYPE.SIN => (MathF.Sin(6.283f * t) + 1) * .5f,
    ANIMATION_TYPE.HALF_SIN => MathF.Sin(3.1415f * t),
    ANIMATION_TYPE.QUATER_SIN => MathF.Sin(1.57079f * t),
    ANIMATION_TYPE.COS => (MathF.Cos(6.283f * t) + 1) * .5f,
    ANIMATION_TYPE.LINEAR => t,
    ANIMATION_TYPE.OUT_QUINT => 1 + MathF.Pow(t - 1, 5),
    _ => t <= .5f ? 1 : 0,
  };

  /// <summary>To be called whenever the owning component is enabled.</summary>
  public void OnEnable() {
    if (_started && _StartType is START_TIME.START_ONCE or START_TIME.RANDOM_ONCE) return;
    Reset();
    _started = true;
    if (_StartType is not (START_TIME.RANDOM or START_TIME.RANDOM_ONCE)) return;
    if (_FirstDelay != 0) _interval.SetFirstTimeDelay(Randomizer.Value());
    else _interval.SetT(Randomizer.Value());
  }

  public void Reset() {
    _completed = _started = false;
    _interval.SetSettings(_Repeats, _Delay, _FirstDelay, _RepeatSequence, _TimesSequenceDelay);
  }
}
