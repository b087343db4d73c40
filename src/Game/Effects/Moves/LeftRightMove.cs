namespace Morvane.Game.Effects.Moves;

/// <summary>Drifts sideways by so much each sixtieth of a second, and comes back in at the other end: clouds.</summary>
public sealed class LeftRightMove : Component {
  /// <summary>The own object when none is named.</summary>
  public SceneObject? _Target;

  /// <summary>The right end and the left one.</summary>
  public Vector2 _DimesionX;
  public float _Speed = 1;
  public bool _IsLeft = true;

  protected override void OnFrame() {
    var target = _Target == null ? Object : _Target;
    float x = target.At.X + (_IsLeft ? -_Speed : _Speed) * (float)(Clock.Delta / Clock.Step);
    target.At = target.At with { X = _IsLeft && x < _DimesionX.Y ? _DimesionX.X : !_IsLeft && x > _DimesionX.X ? _DimesionX.Y : x };
  }
}
