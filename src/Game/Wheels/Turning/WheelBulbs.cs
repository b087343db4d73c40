namespace Morvane.Game.Wheels.Turning;

/// <summary>A ring of lights. They take turns while the wheel waits, run round with it, and flash together when it has stopped.</summary>
public sealed class WheelBulbs : Component {
  /// <summary>Shares of the way from comet to comet in a frame. Faster ones would only flash.</summary>
  private const float Fastest = .06f;

  private const double WaitingBeat = .5, CheeringBeat = .12, CheerSeconds = 2.4;

  public WheelEngine Wheel;

  /// <summary>The template of a bulb that is lit. The dark ones belong to the picture beneath; the first is half a step from the top.</summary>
  public SceneObject Bulb;
  public int Count = 20;
  public float Radius = 200;

  private readonly List<SceneObject> _bulbs = [];
  private double _cheersUntil;
  private bool _wasSpinning;
  private float _lastTurn, _heads;

  protected override void OnCreate() {
    for (int i = 0; i < Count; i++) {
      var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / Count);
      SceneObject bulb = Layouts.Copy(Bulb, Object);
      bulb.At = Radius * new Vector2(sin, cos);
      _bulbs.Add(bulb);
    }
  }

  protected override void OnEnable() => (_cheersUntil, _wasSpinning) = (0, false);

  protected override void OnFrame() {
    if (_wasSpinning && !Wheel.IsSpining()) _cheersUntil = Clock.Now + CheerSeconds;
    _wasSpinning = Wheel.IsSpining();
    float turn = Wheel.BodyWheel.LocalTurn;
    // Slower than the wheel, so that the eye can follow them.
    _heads += Math.Clamp(MathF.IEEERemainder(_lastTurn - turn, 360) / 180, -Fastest, Fastest);
    _lastTurn = turn;
    for (int i = 0; i < Count; i++) _bulbs[i].Opacity = float.Lerp(_bulbs[i].Opacity, Light(i), .2f);
  }

  private float Light(int bulb) {
    if (_wasSpinning) {
      float behindHead = _heads - 4f * bulb / Count;   // of the nearest of four comets
      return 1 - (behindHead - MathF.Floor(behindHead));
    }
    return Clock.Now < _cheersUntil ? (long)(Clock.Now / CheeringBeat) % 2 : ((long)(Clock.Now / WaitingBeat) + bulb) % 2;
  }
}
