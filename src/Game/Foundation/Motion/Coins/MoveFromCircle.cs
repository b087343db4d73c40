/*
 * Init sets a random burst and a slow homing speed, and must run before the first frame. OnFrame
 * then adds both movements, while the burst fades and the homing grows, until the coin has gone
 * past its goal and Arrive ends the flight.
 */
namespace Morvane.Game.Foundation.Motion.Coins;

/// <summary>Bursts out in any direction, then homes in on its goal, faster and faster.</summary>
public sealed class MoveFromCircle : FlyingCoin {
  private const float StartRadius = 50, Pull = .95f, Brake = .3f;

  private Vector2 _burst;
  private float _burstSpeed, _homingSpeed, _lastDistance;

  /// <summary>Positions are those of the world.</summary>
  public void Init(Vector3 startPosition, Vector3 goalPosition, float initScale) {
    _burst = MathHelper.VectorFromAngle(Randomizer.Range(0f, 360));
    var start = new Vector2(startPosition.X, startPosition.Y) + _burst * Randomizer.Value() * StartRadius * Unit;
    Begin(start, new(goalPosition.X, goalPosition.Y), initScale);
    _burstSpeed = Randomizer.Range(3, 4.5f) * Unit;
    _homingSpeed = Randomizer.Range(0, .3f) * Unit;
    _lastDistance = Vector2.Distance(start, Goal);
  }

  protected override void OnFrame() {
    _homingSpeed += Pull * Unit;
    // A burst of 3 to 4.5 units loses .3 a frame, so it fades within about 10 to 15 frames. The
    // clamp gives the exact 0 that the arrival test compares with.
    _burstSpeed = Math.Max(0, _burstSpeed - Brake * Unit);
    Place += MathHelper.VectorDirectionFromPosition(Place, Goal) * _homingSpeed + _burst * _burstSpeed;

    float distance = Vector2.Distance(Place, Goal);
    ShrinkNearGoal(distance);
    // A growing distance means the goal was passed, but only once the burst is over, since the
    // burst itself can carry the coin away.
    bool passed = distance > _lastDistance && _burstSpeed == 0;
    _lastDistance = distance;
    if (passed) Arrive();
  }
}
