/*
 * Runs the same three kinds of motion as TransformAnimator2, but looks the target up at each use
 * and puts nothing back on disabling. OnCreate loads the cycle counters, and OnFrame runs the
 * motions switched on, which turn a progress of 0 to 1 into a scale, place or angle. Callers can
 * also set where Move begins, reset the pose or restart the scale timing.
 */
using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects;

/// <summary>Swings, pulses or moves an object for as long as it is enabled.</summary>
public abstract class TransformMotion : Component {
  private const float ShortestDuration = .0001f;

  /// <summary>What moves; the own object when none is named.</summary>
  public SceneObject? target;
  public TransformAnimator2.Settings Config = new();

  private float _scaleCycles, _moveCycles, _turnCycles;
  private bool _positiveMove = true;

  protected SceneObject Target => target == null ? Object : target;

  public void SaveDefaultPosition() => SetStartingposition(Target.At);

  /// <summary>
  /// Written into Config, so other components with the same Settings object begin there too.
  /// </summary>
  public void SetStartingposition(Vector2 position) => Config._StartingPosition = position;

  /// <summary>
  /// Sets fixed values, not remembered ones, and leaves the cycle counters as they are.
  /// </summary>
  public void ResetToDefault() {
    (Target.LocalPosition, Target.LocalAngles, Target.LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);
    SetStartingposition(Vector2.Zero);
  }

  /// <summary>
  /// Without a custom timing nothing happens, and the counter isn't reset either.
  /// </summary>
  public void ResetScaleTime() {
    if (Config._CustomScaleTime is not { } timing) return;
    _scaleCycles = 0;
    timing.Reset();
  }

  /// <summary>
  /// An unset _CustomAnimation counts as yes: only false, or a missing curve, falls back to the
  /// type. The result isn't clamped here; Progress does that.
  /// </summary>
  public float GetOverrideT(float t) =>
    Config is { _CustomAnimation: not false, _CustomCurve: { } curve }
      ? curve.At(t)
      : TimingWrapper.GetOverrideTime(t, Config._AnimationGlobalType);

  protected override void OnCreate() => TakeStartTimes();

  protected override void OnEnable() {
    Config._CustomScaleTime?.OnEnable();
    Config._CustomMoveTime?.OnEnable();
    Config._CustomRotationTime?.OnEnable();
  }

  protected override void OnFrame() {
    if (Config.animateScale) Scale();
    if (Config.animateMove) Move();
    if (Config.animateRotation) Turn();
  }

  protected void TakeStartTimes() =>
    (_scaleCycles, _moveCycles, _turnCycles) = (Config.m_scaleTimeInterator, Config.m_moveTimeIterator, Config.m_rotationIterator);

  private void Scale() {
    float progress = Progress(ref _scaleCycles, Config._scaleDuration, Config._TimeScaleCustom, Config._CustomScaleTime);
    float size = float.Lerp(Config.scaleSize.X, Config.scaleSize.Y, progress);
    var scale = Target.LocalScale;
    Target.LocalScale = new(Config.scaleX ? size : scale.X, Config.scaleY ? size : scale.Y, 1);
  }

  private void Move() {
    float progress = Progress(ref _moveCycles, Config._moveDuration, Config._TimeMovingCustom, Config._CustomMoveTime);
    if (Config._SetCustomPositions) {
      Target.LocalPosition = Vector3.Lerp(Config._StartPosition, Config._EndPosition, progress);
      return;
    }
    Vector2 from = Config._StartingPosition, to = from + Config.moveSize;
    var at = _positiveMove ? Vector2.Lerp(from, to, progress) : Vector2.Lerp(to, from, progress);
    at = new(Config.moveX ? at.X : Target.At.X, Config.moveY ? at.Y : Target.At.Y);
    Target.At = at;
    // The height, too, is measured by the width of the way: settings are made for that.
    if (at.X - from.X >= Config.moveSize.X || at.Y - from.Y >= Config.moveSize.X) _positiveMove = false;
    // At a moveSize of (100, 100), a progress of 1 turns the way round; the next 1 is then back at
    // the start, where this test turns it forward again.
    if (at.X <= from.X || at.Y <= from.Y) _positiveMove = true;
  }

  private void Turn() {
    if (!Config._LimitRotation) {
      // At a duration of 4 this adds 90 degrees a second times the axis. Progress isn't asked, so
      // curve and start share don't matter.
      Target.LocalAngles += Config.roationAxis * ((float)Clock.Delta * 360 / Math.Max(Config._rotationDuration, ShortestDuration));
      return;
    }
    float progress = Progress(ref _turnCycles, Config._rotationDuration, Config._TimeRotationCustom, Config._CustomRotationTime);
    Target.Turn = Config._AngleZShift + float.Lerp(Config._AngleZLimitation.X, Config._AngleZLimitation.Y, progress);
  }

  /// <summary>
  /// With isCustom unset or true, a custom timing is used and the counter stands still; false
  /// leaves it to the counter. Taking off the floor gives the share of the running cycle, below
  /// zero too: -.25 becomes .75.
  /// </summary>
  private float Progress(ref float cycles, float duration, bool? isCustom, TimingWrapper? custom) {
    if (isCustom != false && custom is not null) return Math.Clamp(custom.Update((float)Clock.Delta), 0, 1);
    cycles += (float)Clock.Delta / Math.Max(duration, ShortestDuration);
    return Math.Clamp(GetOverrideT(cycles - MathF.Floor(cycles)), 0, 1);
  }
}

/// <summary>Leaves its object where it is when it is disabled.</summary>
public sealed class TransformAnimator : TransformMotion;
