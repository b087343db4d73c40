namespace Morvane.Game.Effects.Moves;

/// <summary>Floats to and fro about a point.</summary>
public sealed class SinMove : Component {
  private const int Hopping = 1;

  /// <summary>The own object when none is named.</summary>
  public SceneObject? _Target;

  /// <summary>1 only hops to one side.</summary>
  public int _MoveType;
  public float _ShiftX, _ShiftY, _Distance = 5, _Speed = 1;

  /// <summary>Degrees; 0 is upwards, 90 to the right.</summary>
  public float _Angle;

  /// <summary>-1 starts anywhere.</summary>
  public float _StartTime;

  private float? _time;

  public void ResetTime() => _time = 0;

  protected override void OnCreate() {
    if (_Target == null) _Target = Object;
  }

  protected override void OnEnable() => _time ??= _StartTime == -1 ? Randomizer.Value() * _Speed : _StartTime;

  protected override void OnFrame() {
    if (_Target == null) return;
    float time = (_time += (float)Clock.Delta * _Speed)!.Value;
    _Target.At =
      new Vector2(_ShiftX, _ShiftY) + MathHelper.VectorFromAngle(_Angle) * _Distance * MathF.Sin(_MoveType == Hopping ? time % 3.14f : time);
  }
}
