using MathHelper = Morvane.Game.Foundation.Motion.Helpers.MathHelper;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

public enum Shape { Circle = 1, Rectangle, RectangleUniform, Range, Position, PositionByTransform, Path }

public enum MoveModes { Both, X, Y, Off }

/// <summary>Points that are passed at an even speed.</summary>
public sealed class PathEditor {
  public Vector2[] Path = [];
  public bool ContinueToStart = true;
}

public sealed class RotationByDirectioan {
  /// <summary>It turns only after each stretch of this length.</summary>
  public float MinimalDistance = .35f;

  /// <summary>Mirrors the object while it heads upwards, or, inversely, while it doesn't.</summary>
  public bool FlipScaleY, InverseFlip;
}

/// <summary>The way that an object takes in its parent, and whether it looks ahead on it.</summary>
public sealed class PositionSettings : MotionSettings {
  private Vector2? _lastPlace;

  /// <summary>The directions in which it moves.</summary>
  public MoveModes MoveMode;
  public Shape _Shape = Shape.Range;

  /// <summary>The middle of a circle or a rectangle, and its extent. A range runs from a whole extent before it to half of one beyond.</summary>
  public Vector2 StartPosition, Range;

  /// <summary>The ends of a straight way, as points or as objects.</summary>
  public Vector2 _StartPosition, _EndPosition;
  public SceneObject? StartTransform, EndTransform;
  public PathEditor _PathEditor = new();

  /// <summary>Turns the object to where it goes.</summary>
  public bool _RotationByDirection;
  public RotationByDirectioan RotationSetting = new();

  internal void Move(SceneObject target, float t) {
    _lastPlace ??= target.At;
    var to = PlaceAt(t);
    if (MoveMode != MoveModes.Off)
      target.LocalPosition = new(MoveMode == MoveModes.Y ? target.At.X : to.X, MoveMode == MoveModes.X ? target.At.Y : to.Y, 0);
    if (!_RotationByDirection || Vector2.Distance(_lastPlace.Value, target.At) < RotationSetting.MinimalDistance) return;
    target.Turn = Numbers.MathHelper.RotationFromVectors(_lastPlace.Value, target.At, shiftAngle: 0);
    _lastPlace = target.At;
    if (!RotationSetting.FlipScaleY) return;
    bool flips = MathF.Sin(float.DegreesToRadians(target.Turn / 2)) > 0 != RotationSetting.InverseFlip;
    target.LocalScale = target.LocalScale with { Y = MathF.CopySign(target.LocalScale.Y, flips ? -1 : 1) };
  }

  private Vector2 TopLeft => StartPosition + new Vector2(-Range.X, Range.Y) / 2;

  private Vector2 PlaceAt(float t) => _Shape switch {
    Shape.Circle => StartPosition + MathHelper.GetCirclePosition(Range.X / 2, Range.Y / 2, t),
    Shape.Rectangle => TopLeft + MathHelper.GetRectPosition(Range.X, Range.Y, t),
    Shape.RectangleUniform => TopLeft + MathHelper.GetRectPositionUniform(Range.X, Range.Y, t),
    Shape.Range => Vector2.Lerp(StartPosition - Range, StartPosition + Range / 2, t),
    Shape.Position => Vector2.Lerp(_StartPosition, _EndPosition, t),
    Shape.PositionByTransform when StartTransform != null && EndTransform != null => Vector2.Lerp(StartTransform.At, EndTransform.At, t),
    Shape.Path => MathHelper.GetLinePosition(_PathEditor.Path, t, _PathEditor.ContinueToStart),
    _ => Vector2.Zero,
  };
}
