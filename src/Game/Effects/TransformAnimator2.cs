/*
 * Drives up to three motions of one object from a single Settings. OnFrame runs those switched on;
 * each asks Progress for a share from 0 to 1 and blends between its two limits, except the
 * unlimited turn, which adds to the angle. OnCreate must come before OnEnable, as it picks the
 * object whose position OnEnable remembers for OnDisable. The cycle counters belong to the
 * component, even where settings are shared.
 */
using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects;

/// <summary>Swings, pulses or moves an object for as long as it is enabled, and then puts it back. Its settings can be shared.</summary>
public sealed class TransformAnimator2 : Component, IAnimToolCylinder {
  /// <summary>What moves; the own object when none is named.</summary>
  public SceneObject? target;
  public Settings Config = new();

  private SceneObject _target;
  private Vector2 _startPos;
  private float _scaleCycles, _moveCycles, _turnCycles;
  private bool _positiveMove = true;

  /// <summary>
  /// Takes the asset's settings by reference, so a change to them reaches each animator that uses
  /// the asset. Any other data, null too, returns false and changes nothing.
  /// </summary>
  public bool SetConfig(ScriptableData dataSo) {
    if (dataSo is not TransformAnimatorSo asset) return false;
    Config = asset.Settings;
    TakeStartTimes();
    return true;
  }

  public void Enable(bool enable) => Enabled = enable;

  protected override void OnCreate() {
    // Chosen once: a target named later is not taken up.
    _target = target == null ? Object : target;
    TakeStartTimes();
  }

  protected override void OnEnable() {
    _startPos = _target.At;
    Config._CustomScaleTime?.OnEnable();
    Config._CustomMoveTime?.OnEnable();
    Config._CustomRotationTime?.OnEnable();
  }

  /// <summary>
  /// Only the position goes back to what it was on enabling; scale and turn go to 1 and 0, whatever
  /// they were.
  /// </summary>
  protected override void OnDisable() {
    _target.LocalScale = Vector3.One;
    _target.LocalTurn = 0;
    _target.At = _startPos;
  }

  protected override void OnFrame() {
    float delta = (float)Clock.Delta;
    if (Config.animateScale) Scale(delta);
    if (Config.animateMove) Move(delta);
    if (Config.animateRotation) Turn(delta);
  }

  private void TakeStartTimes() =>
    (_scaleCycles, _moveCycles, _turnCycles) = (Config.m_scaleTimeInterator, Config.m_moveTimeIterator, Config.m_rotationIterator);

  private void Scale(float delta) {
    float progress = Progress(ref _scaleCycles, Config._scaleDuration, Config._CustomScaleTime, delta);
    float size = float.Lerp(Config.scaleSize.X, Config.scaleSize.Y, progress);
    var scale = _target.LocalScale;
    _target.LocalScale = new(Config.scaleX ? size : scale.X, Config.scaleY ? size : scale.Y, 1);
  }

  private void Move(float delta) {
    float progress = Progress(ref _moveCycles, Config._moveDuration, Config._CustomMoveTime, delta);
    if (Config._SetCustomPositions) {
      _target.LocalPosition = Vector3.Lerp(Config._StartPosition, Config._EndPosition, progress);
      return;
    }
    Vector2 from = Config._StartingPosition, to = from + Config.moveSize;
    var at = _positiveMove ? Vector2.Lerp(from, to, progress) : Vector2.Lerp(to, from, progress);
    // A switched-off axis keeps the target's place, but still counts in the tests below.
    at = new(Config.moveX ? at.X : _target.At.X, Config.moveY ? at.Y : _target.At.Y);
    _target.At = at;
    // The height, too, is measured by the width of the way: settings are made for that.
    if (at.X - from.X >= Config.moveSize.X || at.Y - from.Y >= Config.moveSize.X) _positiveMove = false;
    // Comes last, so it wins when both tests hold: from zero with a moveSize of (100, 0), Y stays
    // at 0 and the way stays forward.
    if (at.X <= from.X || at.Y <= from.Y) _positiveMove = true;
  }

  /// <summary>
  /// Without limits it goes round evenly, whatever the curve or timing: at a duration of 2, a frame
  /// of .1 s adds 18 degrees times the axis. With limits the angle is set outright: -90 to 90, a
  /// shift of 10 and a progress of .75 give 55.
  /// </summary>
  private void Turn(float delta) {
    if (!Config._LimitRotation) {
      _target.LocalAngles += Config.roationAxis * (delta * 360 / Math.Max(Config._rotationDuration, .0001f));
      return;
    }
    float progress = Progress(ref _turnCycles, Config._rotationDuration, Config._CustomRotationTime, delta);
    _target.LocalTurn = Config._AngleZShift + float.Lerp(Config._AngleZLimitation.X, Config._AngleZLimitation.Y, progress);
  }

  /// <summary>
  /// A custom timing replaces duration, curve and counter. Otherwise only the counter's fraction is
  /// used: .9 plus .1 s at a duration of .5 gives 1.1, hence .1. The least duration avoids dividing
  /// by zero, and the clamp cuts off a curve that overshoots.
  /// </summary>
  private float Progress(ref float cycles, float duration, TimingWrapper? custom, float delta) {
    if (custom is not null) return Math.Clamp(custom.Update(delta), 0, 1);
    cycles += delta / Math.Max(duration, .0001f);
    float t = cycles - MathF.Floor(cycles);
    t = Config._CustomCurve is { } curve ? curve.At(t) : TimingWrapper.GetOverrideTime(t, Config._AnimationGlobalType);
    return Math.Clamp(t, 0, 1);
  }

  /// <summary>Durations are seconds of one whole cycle; the shape of the cycle is common to all three motions unless one has a timing of its own.</summary>
  public sealed class Settings {
    public TimingWrapper.ANIMATION_TYPE _AnimationGlobalType = TimingWrapper.ANIMATION_TYPE.SIN;
    public Curve? _CustomCurve;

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
    /// <summary>
    /// Where the way of moveSize begins, whatever the object's place on enabling. Both are ignored
    /// with _SetCustomPositions, which moves LocalPosition instead of At.
    /// </summary>
    public Vector2 _StartingPosition;
    public bool _SetCustomPositions;
    public Vector3 _StartPosition;
    public Vector3 _EndPosition = new(100, 100, 0);
  }
}

public sealed class TransformAnimatorSo : ScriptableData {
  public TransformAnimator2.Settings Settings = new();
}
