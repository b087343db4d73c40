using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Motion.Helpers;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

public enum Shape { Circle, Range, Position, Path }

public enum MoveModes { Both, X, Y }

/// <summary>The way that an object takes in its parent, and whether it looks ahead on it.</summary>
public sealed class PositionSettings : MotionSettings {
  private Vector2? _lastPlace;

  /// <summary>The directions in which it moves.</summary>
  public MoveModes MoveMode;
  public Shape _Shape = Shape.Range;

  /// <summary>The middle of a circle or of a range, and its extent.</summary>
  public Vector2 StartPosition, Range;

  /// <summary>The ends of a straight way.</summary>
  public Vector2 _StartPosition, _EndPosition;

  /// <summary>Points that are passed at an even speed. A way round ends where it began.</summary>
  public Vector2[] Path = [];

  /// <summary>Turns the object to where it goes.</summary>
  public bool _RotationByDirection;

  /// <summary>It turns only after each stretch of this length.</summary>
  public float MinimalDistance = .35f;

  internal void Move(SceneObject target, float t) {
    _lastPlace ??= target.At;
    var to = PlaceAt(t);
    target.At = MoveMode switch { MoveModes.X => target.At with { X = to.X }, MoveModes.Y => target.At with { Y = to.Y }, _ => to };
    if (!_RotationByDirection || Vector2.Distance(_lastPlace.Value, target.At) < MinimalDistance) return;
    target.Turn = Numbers.MathHelper.RotationFromVectors(_lastPlace.Value, target.At, 0);
    _lastPlace = target.At;
  }

  private Vector2 PlaceAt(float t) => _Shape switch {
    Shape.Circle => StartPosition + MathHelper.GetCirclePosition(Range.X / 2, Range.Y / 2, t),
    Shape.Range => Vector2.Lerp(StartPosition - Range, StartPosition + Range / 2, t),
    Shape.Position => Vector2.Lerp(_StartPosition, _EndPosition, t),
    _ => MathHelper.GetLinePosition(Path, t),
  };
}
