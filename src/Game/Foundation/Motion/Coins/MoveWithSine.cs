namespace Morvane.Game.Foundation.Motion.Coins;

/// <summary>Flies straight to its goal with one swing on the way, in real time.</summary>
public sealed class MoveWithSine : FlyingCoin {
  private Vector2 _start;
  private double _startTime, _seconds;
  private float _swing;
  private bool _swingsDown;

  /// <summary>Positions are those of the world.</summary>
  /// <param name="type">0 swings to the side, 1 downwards, 2 to the side from a scattered start.</param>
  public void Init(Vector3 startPosition, Vector3 goalPosition, float initScale, int type) {
    _start = new(startPosition.X, startPosition.Y);
    if (type == 2) _start += new Vector2(Randomizer.Range(-20, 20), Randomizer.Range(-20, 20)) * Unit;
    Begin(_start, new(goalPosition.X, goalPosition.Y), initScale);
    _startTime = Clock.UnscaledNow;
    _seconds = 1 + .7 * Randomizer.Value();
    _swing = Randomizer.Range(40, 60);
    _swingsDown = type is not (0 or 2);
  }

  protected override void OnFrame() {
    float progress = (float)((Clock.UnscaledNow - _startTime) / _seconds), phase = Math.Min(progress, 1);
    var swing = _swingsDown ? new Vector2(0, -MathF.Sin(phase * 3.14f)) : new(MathF.Sin(phase * 6.28f), 0);
    Place = Vector2.Lerp(_start, Goal, progress) + swing * _swing * Unit;
    ShrinkNearGoal(Vector2.Distance(Place, Goal));
    if (progress >= 1) Arrive();
  }
}
