namespace Morvane.Game.Foundation.Motion.Progress;

/// <summary>
/// The timing that a layout gives to an animation: fed with elapsed time, it yields the value to show. It waits, loops, pauses,
/// repeats whole sequences of loops, eases and maps the result into a range.
/// </summary>
public sealed class TimeControler {
  public enum EaseFunctions { Linear, QuaterSin, HalfSin, Sin, OutQuint, OutElastic, InOutCubic, InCubic, Digital }

  /// <summary>What happens each time the owner is enabled: begin anew or go on, from the start or anywhere.</summary>
  public enum PlayMode { FromBegin, FromBeginOnce, RandomInTime, RandomInTimeOnce }

  private const float MINIMAL_DURATION = .0001f;

  /// <summary>Told once, when all loops and sequences are over.</summary>
  public Action? TIMING_COMPETED;

  /// <summary>Told whenever being enabled has started it anew.</summary>
  public Action? RESET_FROM_ENABLE;

  /// <summary>Seconds of one loop.</summary>
  public float Duration = 1;
  public float FirstDelay;
  public float Delay;

  /// <summary>A negative number loops for ever, 0 not at all.</summary>
  public int Loops = -1;
  public float SequenceLoopDelay;

  /// <summary>Sequences after the first one; -1 repeats for ever.</summary>
  public int SequenceLoops;
  public PlayMode _PlayMode = PlayMode.FromBegin;
  public bool CustomEase;
  public Curve EaseCurve = Curve.SmoothStep;
  public EaseFunctions EaseFunction = EaseFunctions.QuaterSin;
  public TimeDimension TDimension = new();

  private readonly SequenceT _sequence = new();
  private readonly Func<float, float> _ease;
  private float _progress, _value;
  private bool _completed, _startedByEnable;

  public TimeControler() => _ease = Ease;

  /// <summary>Hears of each start and end of a loop.</summary>
  public Action<BasicT.ActionTypes>? Action {
    get => _sequence.GetBasicT().Action;
    set => _sequence.GetBasicT().Action = value;
  }

  public void Reset(bool randomFirstDelay, bool randomDelay) {
    _completed = _startedByEnable = false;
    _sequence.SetSettings(Loops, Delay, FirstDelay, SequenceLoops, SequenceLoopDelay, randomFirstDelay, randomDelay);
  }

  /// <summary>To be called whenever the owning component is enabled.</summary>
  public void OnEnable() {
    if (_startedByEnable && _PlayMode is PlayMode.FromBeginOnce or PlayMode.RandomInTimeOnce) return;
    bool random = _PlayMode is PlayMode.RandomInTime or PlayMode.RandomInTimeOnce;
    Reset(random && FirstDelay != 0, random && FirstDelay == 0);
    _startedByEnable = true;
    RESET_FROM_ENABLE?.Invoke();
  }

  /// <summary>Advances by some seconds and returns the value to show.</summary>
  public float Update(float delta) {
    Duration = Math.Max(Duration, MINIMAL_DURATION);
    _progress = _sequence.Update(delta / Duration, delta);
    _value = GetT(_completed ? 1 : _progress);
    if (!_completed && _sequence.IsCompleted()) {
      _completed = true;
      TIMING_COMPETED?.Invoke();
    }
    return _value;
  }

  /// <summary>The value to show at a raw progress.</summary>
  public float GetT(float t) => TDimension.Map(t, _ease);

  public bool IsCompleted() => _completed;

  public bool IsLoopingCompleted() => _sequence.IsCompleted();

  /// <summary>The value of the last update, and the raw progress from which it came.</summary>
  public float GetTFromFunction() => _value;

  public float GetTOriginal() => _progress;

  /// <summary>False during the waits before, between and after the loops.</summary>
  public bool IsLoopingProgressing() => _sequence.IsProgressing();

  public static float GetTByFunction(float t, EaseFunctions easeFunction) {
    t = Math.Clamp(t, 0, 1);
    return easeFunction switch {
      EaseFunctions.Linear => t,
      EaseFunctions.QuaterSin => MathF.Sin(1.57079f * t),
      EaseFunctions.HalfSin => MathF.Sin(3.1415f * t),
      EaseFunctions.Sin => (MathF.Cos(6.283f * ((t + .5f) % 1)) + 1) * .5f,
      EaseFunctions.OutQuint => 1 + MathF.Pow(t - 1, 5),
      EaseFunctions.OutElastic => 1 + MathF.Pow(2, -10 * t) * MathF.Sin((t - .0875f) * 6.2831855f / .35f),
      EaseFunctions.InOutCubic => t < .5f ? 8 * MathF.Pow(t, 4) : 1 - 8 * MathF.Pow(t - 1, 4),
      EaseFunctions.InCubic => t * t * t,
      _ => t < .5f ? 1 : 0,
    };
  }

  private float Ease(float t) => CustomEase ? EaseCurve.At(t) : GetTByFunction(t, EaseFunction);
}
