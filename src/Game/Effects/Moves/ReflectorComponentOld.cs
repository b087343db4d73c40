/*
 * While animateRotation is on, each frame advances a time and turns the target between the two
 * angles by its sine.
 */
namespace Morvane.Game.Effects.Moves;

/// <summary>Sweeps from one angle to another and back, as a searchlight does.</summary>
public sealed class ReflectorComponentOld : Component {
  public SceneObject? target;
  public bool animateRotation;
  public Vector2 _Angle = new(0, 50);
  public float _ShiftAngle, _Speed = 1, _TimeStart;

  private float _time;

  protected override void OnCreate() => _time = _TimeStart;

  protected override void OnFrame() {
    if (!animateRotation) return;
    _time += (float)Clock.Delta * _Speed;
    (target == null ? Object : target).Turn = _ShiftAngle + Angles.Lerp(_Angle.X, _Angle.Y, MathF.Sin(_time));
    // Sine is positive up to about 3.14, so one run goes out and back.
    if (_time >= 3.14f) _time = 0;
  }
}
