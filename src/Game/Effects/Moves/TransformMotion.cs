/*
 * Drives scale, move and turn from one Settings object, which subclasses may replace through
 * Values. Creation loads the starting shares of the cycles, and enabling passes the call on to the
 * custom timings. Each frame then runs the motions that are switched on. Scale, move and limited
 * turn ask Progress for a value from 0 to 1 and blend between two ends with it; an unlimited turn
 * adds degrees directly.
 */
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Moves;

/// <summary>Swings, pulses or moves an object for as long as it is enabled.</summary>
public abstract class TransformMotion : Component {
  /// <summary>
  /// Keeps a duration of zero or less from dividing by zero or running the cycle backwards.
  /// </summary>
  private const float ShortestDuration = .0001f;

  /// <summary>What moves; the own object when none is named.</summary>
  public SceneObject? target;

  /// <summary>
  /// Cycles run so far; only the fraction counts, so they may start at any share.
  /// </summary>
  private float _scaleCycles, _moveCycles, _turnCycles;
  private bool _positiveMove = true;

  protected TransformAnimator2.Settings Values { get; set; } = new();

  /// <summary>
  /// Resolved at each use, so a target named later is moved from then on.
  /// </summary>
  protected SceneObject Target => target == null ? Object : target;

  public void SaveDefaultPosition() => SetStartingposition(Target.At);

  public void SetStartingposition(Vector2 position) => Values._StartingPosition = position;

  public void ResetToDefault() {
    (Target.LocalPosition, Target.LocalAngles, Target.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
    SetStartingposition(Vector2.Zero);
  }

  public void ResetScaleTime() {
    // Without a custom timing nothing is reset, and the scale's own cycle runs on.
    if (Values._CustomScaleTime is not { } timing) return;
    _scaleCycles = 0;
    timing.Reset();
  }

  public float GetOverrideT(float t) =>
    Values._CustomAnimation ? Values._CustomCurve.At(t) : TimingWrapper.GetOverrideTime(t, Values._AnimationGlobalType);

  protected override void OnCreate() => TakeStartTimes();

  protected override void OnEnable() {
    Values._CustomScaleTime?.OnEnable();
    Values._CustomMoveTime?.OnEnable();
    Values._CustomRotationTime?.OnEnable();
  }

  protected override void OnFrame() {
    if (Values.animateScale) Scale();
    if (Values.animateMove) Move();
    if (Values.animateRotation) Turn();
  }

  /// <summary>
  /// Must run again after Values is replaced, or the cycles go on from their old shares.
  /// </summary>
  protected void TakeStartTimes() =>
    (_scaleCycles, _moveCycles, _turnCycles) = (Values.m_scaleTimeInterator, Values.m_moveTimeIterator, Values.m_rotationIterator);

  private void Scale() {
    float progress = Progress(ref _scaleCycles, Values._scaleDuration, Values._TimeScaleCustom, Values._CustomScaleTime);
    float size = float.Lerp(Values.scaleSize.X, Values.scaleSize.Y, progress);
    var scale = Target.LocalScale;
    Target.LocalScale = new(Values.scaleX ? size : scale.X, Values.scaleY ? size : scale.Y, 1);
  }

  private void Move() {
    float progress = Progress(ref _moveCycles, Values._moveDuration, Values._TimeMovingCustom, Values._CustomMoveTime);
    if (Values._SetCustomPositions) {
      Target.LocalPosition = Vector3.Lerp(Values._StartPosition, Values._EndPosition, progress);
      return;
    }
    Vector2 from = Values._StartingPosition, to = from + Values.moveSize;
    var at = _positiveMove ? Vector2.Lerp(from, to, progress) : Vector2.Lerp(to, from, progress);
    // An axis that is switched off keeps the target's present coordinate.
    at = new(Values.moveX ? at.X : Target.At.X, Values.moveY ? at.Y : Target.At.Y);
    Target.At = at;
    // The height, too, is measured by the width of the way: settings are made for that.
    if (at.X - from.X >= Values.moveSize.X || at.Y - from.Y >= Values.moveSize.X) _positiveMove = false;
    // Comes last and so wins when both checks hold: with moveSize (0, 50), both axes on and a
    // start at the origin, the direction stays forward.
    if (at.X <= from.X || at.Y <= from.Y) _positiveMove = true;
  }

  private void Turn() {
    if (!Values._LimitRotation) {
      // A duration of 2 gives 180 degrees a second for an axis of length 1; a longer axis turns
      // faster.
      Target.LocalAngles += Values.roationAxis * ((float)Clock.Delta * 360 / Math.Max(Values._rotationDuration, ShortestDuration));
      return;
    }
    float progress = Progress(ref _turnCycles, Values._rotationDuration, Values._TimeRotationCustom, Values._CustomRotationTime);
    Target.Turn = Values._AngleZShift + float.Lerp(Values._AngleZLimitation.X, Values._AngleZLimitation.Y, progress);
  }

  private float Progress(ref float cycles, float duration, bool isCustom, TimingWrapper? custom) {
    // A custom timing keeps its own time, so the cycle count stands still meanwhile.
    if (isCustom && custom is not null) return Math.Clamp(custom.Update((float)Clock.Delta), 0, 1);
    cycles += (float)Clock.Delta / Math.Max(duration, ShortestDuration);
    // Floor leaves the share of the current cycle: 2.25 gives .25, and -.25 gives .75.
    return Math.Clamp(GetOverrideT(cycles - MathF.Floor(cycles)), 0, 1);
  }
}
