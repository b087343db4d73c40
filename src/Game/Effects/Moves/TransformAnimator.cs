/*
 * Exposes the motion settings as flat properties that read and write the Settings object held by
 * TransformMotion, which does the moving. The base reads these values anew on each frame, so a
 * change made while running shows at the next step. The three animate switches work independently
 * of each other. The starting shares of the cycles have no property here, so each cycle begins at
 * 0.
 */
using Morvane.Game.Foundation.Motion.Progress;
using static Morvane.Game.Foundation.Motion.Progress.TimingWrapper;

namespace Morvane.Game.Effects.Moves;

/// <summary>
/// Leaves its object where it is when it is disabled. Its settings are its own, and mean what they do in
/// <see cref="TransformAnimator2.Settings"/>.
/// </summary>
public sealed class TransformAnimator : TransformMotion {
  public ANIMATION_TYPE _AnimationGlobalType { get => Values._AnimationGlobalType; set => Values._AnimationGlobalType = value; }
  public bool _CustomAnimation { get => Values._CustomAnimation; set => Values._CustomAnimation = value; }
  /// <summary>
  /// Read only while _CustomAnimation is on. Its result is clamped to 0 to 1, so a curve cannot
  /// overshoot the end values.
  /// </summary>
  public Curve _CustomCurve { get => Values._CustomCurve; set => Values._CustomCurve = value; }

  public bool animateRotation { get => Values.animateRotation; set => Values.animateRotation = value; }
  /// <summary>
  /// Off, the object spins on about roationAxis, and neither the cycle's shape nor a custom timing
  /// matters. On, it swings between the two limits.
  /// </summary>
  public bool _LimitRotation { get => Values._LimitRotation; set => Values._LimitRotation = value; }
  public Vector2 _AngleZLimitation { get => Values._AngleZLimitation; set => Values._AngleZLimitation = value; }
  /// <summary>
  /// Added to both limits: -90 to 90 with a shift of 30 swings from -60 to 120.
  /// </summary>
  public float _AngleZShift { get => Values._AngleZShift; set => Values._AngleZShift = value; }
  public Vector3 roationAxis { get => Values.roationAxis; set => Values.roationAxis = value; }
  public float _rotationDuration { get => Values._rotationDuration; set => Values._rotationDuration = value; }
  public bool _TimeRotationCustom { get => Values._TimeRotationCustom; set => Values._TimeRotationCustom = value; }
  /// <summary>
  /// Needs both _TimeRotationCustom and _LimitRotation; _rotationDuration is then not read.
  /// </summary>
  public TimingWrapper? _CustomRotationTime { get => Values._CustomRotationTime; set => Values._CustomRotationTime = value; }

  public bool animateScale { get => Values.animateScale; set => Values.animateScale = value; }
  public bool scaleX { get => Values.scaleX; set => Values.scaleX = value; }
  public bool scaleY { get => Values.scaleY; set => Values.scaleY = value; }
  public float _scaleDuration { get => Values._scaleDuration; set => Values._scaleDuration = value; }
  public bool _TimeScaleCustom { get => Values._TimeScaleCustom; set => Values._TimeScaleCustom = value; }
  public TimingWrapper? _CustomScaleTime { get => Values._CustomScaleTime; set => Values._CustomScaleTime = value; }
  /// <summary>
  /// X is the scale at progress 0 and Y at progress 1, not width and height.
  /// </summary>
  public Vector2 scaleSize { get => Values.scaleSize; set => Values.scaleSize = value; }

  public bool animateMove { get => Values.animateMove; set => Values.animateMove = value; }
  public bool moveX { get => Values.moveX; set => Values.moveX = value; }
  public bool moveY { get => Values.moveY; set => Values.moveY = value; }
  public float _moveDuration { get => Values._moveDuration; set => Values._moveDuration = value; }
  public bool _TimeMovingCustom { get => Values._TimeMovingCustom; set => Values._TimeMovingCustom = value; }
  public TimingWrapper? _CustomMoveTime { get => Values._CustomMoveTime; set => Values._CustomMoveTime = value; }
  public Vector2 moveSize { get => Values.moveSize; set => Values.moveSize = value; }
  public Vector2 _StartingPosition { get => Values._StartingPosition; set => Values._StartingPosition = value; }
  /// <summary>
  /// On, the move runs between _StartPosition and _EndPosition, and moveSize, moveX, moveY and
  /// _StartingPosition are ignored.
  /// </summary>
  public bool _SetCustomPositions { get => Values._SetCustomPositions; set => Values._SetCustomPositions = value; }
  public Vector3 _StartPosition { get => Values._StartPosition; set => Values._StartPosition = value; }
  public Vector3 _EndPosition { get => Values._EndPosition; set => Values._EndPosition = value; }
}
