namespace Morvane.Game.Wheels.Turning;

/// <summary>The tongue over a wheel, hung at its object's pivot. The pin between two fields bends it aside, and it snaps back with a tick.</summary>
public sealed class WheelPointer : Component {
  private const float Spring = 900, Friction = 22, ShortestTick = .045f, FramesToFall = 8;

  public WheelEngine Wheel;

  /// <summary>How far a pin bends it, and over how many degrees of the wheel.</summary>
  public float Bend = 26, Reach = 3;

  private float _lastTurn, _speed, _way = 1;
  private double _nextTick;

  protected override void OnEnable() => (_lastTurn, _speed, Object.LocalTurn) = (Wheel.BodyWheel.LocalTurn, 0, 0);

  protected override void OnFrame() {
    float turn = Wheel.BodyWheel.LocalTurn, moved = MathF.IEEERemainder(_lastTurn - turn, 360);
    _lastTurn = turn;
    _speed -= (Spring * Object.LocalTurn + Friction * _speed) * (float)Clock.Step;
    Object.LocalTurn += _speed * (float)Clock.Step;
    if (!Wheel.IsSpining()) return;

    if (moved != 0) _way = MathF.Sign(moved);
    float toPin = DegreesToPin(turn);
    if (Wheel.FieldDegrees - toPin < MathF.Abs(moved)) Tick();
    else if (FramesToFall * MathF.Abs(moved) > Wheel.FieldDegrees) BendTo(1);   // the next pin comes before it has fallen
    else if (toPin < Reach) BendTo(1 - toPin / Reach);
  }

  private float DegreesToPin(float turn) {
    float field = Wheel.FieldDegrees;
    return ((turn * _way + field / 2) % field + field) % field;
  }

  private void BendTo(float share) {
    if (Object.LocalTurn * _way < Bend * share) (Object.LocalTurn, _speed) = (_way * Bend * share, 0);
  }

  private void Tick() {
    BendTo(1);
    if (Clock.UnscaledNow < _nextTick) return;
    _nextTick = Clock.UnscaledNow + ShortestTick;
    SoundModelNew.Instance.Play(AudioConstants.Wheel_Tick);
  }
}
