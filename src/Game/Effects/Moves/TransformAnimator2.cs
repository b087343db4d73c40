using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Moves;

/// <summary>Puts its object back when it is disabled. Its settings can be shared.</summary>
public sealed class TransformAnimator2 : TransformMotion, IAnimToolCylinder {
  /// <summary>Shared settings with which it starts.</summary>
  public TransformAnimatorSo? ConfigOverride;

  private Vector2 _startPos;

  public Settings Config {
    get => Values;
    set => Values = value;
  }

  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not TransformAnimatorSo asset) return false;
    Config = asset.Settings;
    TakeStartTimes();
    return true;
  }

  public void Enable(bool enable) => Enabled = enable;

  public void ClearAndReset() {
    (ConfigOverride, Config) = (null, new());
    ResetToDefault();
  }

  protected override void OnCreate() {
    if (ConfigOverride != null) Config = ConfigOverride.Settings;
    base.OnCreate();
  }

  protected override void OnEnable() {
    _startPos = Target.At;
    base.OnEnable();
  }

  protected override void OnDisable() => (Target.LocalScale, Target.Turn, Target.At) = (Vector3.One, 0, _startPos);

  /// <summary>
  /// Durations are seconds of one whole cycle; the shape of the cycle is common to all three motions unless one has a timing of its own.
  /// </summary>
  public sealed class Settings {
    public TimingWrapper.ANIMATION_TYPE _AnimationGlobalType = TimingWrapper.ANIMATION_TYPE.SIN;
    public Curve _CustomCurve = Curve.Line;

    /// <summary>Switch on the curve, and each motion's own timing.</summary>
    public bool _CustomAnimation, _TimeRotationCustom, _TimeScaleCustom, _TimeMovingCustom;

    /// <summary>At which share of its cycle each motion starts, so that neighbours needn't go in step.</summary>
    public float m_scaleTimeInterator, m_moveTimeIterator, m_rotationIterator;

    public bool animateRotation;
    public bool _LimitRotation;
    public Vector2 _AngleZLimitation = new(-90, 90);
    public float _AngleZShift;
    public Vector3 roationAxis = new(0, 0, -1);
    public float _rotationDuration = 1;
    public TimingWrapper? _CustomRotationTime;

    public bool animateScale;
    public bool scaleX = true;
    public bool scaleY = true;
    public float _scaleDuration = .5f;
    public TimingWrapper? _CustomScaleTime;
    public Vector2 scaleSize = new(1, 1.25f);

    public bool animateMove;
    public bool moveX = true;
    public bool moveY = true;
    public float _moveDuration = .5f;
    public TimingWrapper? _CustomMoveTime;
    public Vector2 moveSize;
    public Vector2 _StartingPosition;
    public bool _SetCustomPositions;
    public Vector3 _StartPosition;
    public Vector3 _EndPosition = new(100, 100, 0);
  }
}

public sealed class TransformAnimatorSo : ScriptableData {
  public TransformAnimator2.Settings Settings = new();
}
