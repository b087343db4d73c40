namespace Morvane.Game.Effects.Moves;

/// <summary>Throbs and turns: badges. Both speeds are seconds.</summary>
public sealed class ScaleComponentOld : Component {
  public SceneObject? target;

  /// <summary>0 swells and sinks evenly; any other bounces at the smaller size.</summary>
  public int _MoveType = 1;
  public bool animateScale, scaleX = true, scaleY = true;
  public float _scaleSpeed = .5f;
  public Vector2 scaleSize = new(1, 1.25f);

  public bool animateRotation;
  public float _rotationSpeed;

  /// <summary>A turn that passes the second value jumps to the first; both are sines of half the angle.</summary>
  public bool _EnableInAngle;
  public Vector2 _DotationInAngle;

  private float _time;

  protected override void OnFrame() {
    var moved = target == null ? Object : target;
    if (animateScale) {
      _time += (float)Clock.Delta / _scaleSpeed;
      float size =
        float.Lerp(scaleSize.X, scaleSize.Y, Math.Clamp(_MoveType != 0 ? MathF.Sin(_time % 3.14f) : (MathF.Sin(_time) + 1) / 2, 0, 1));
      moved.LocalScale = new(scaleX ? size : moved.LocalScale.X, scaleY ? size : moved.LocalScale.Y, 1);
    }
    if (!animateRotation || _rotationSpeed == 0) return;
    moved.LocalTurn += (float)Clock.Delta * 360 / _rotationSpeed;
    float sine = MathF.Sin(float.DegreesToRadians(moved.LocalTurn / 2));
    if (_EnableInAngle && (_rotationSpeed < 0 ? sine < _DotationInAngle.Y : sine > _DotationInAngle.Y))
      moved.LocalTurn = 2 * float.RadiansToDegrees(MathF.Asin(Math.Clamp(_DotationInAngle.X, -1, 1)));
  }
}
