/*
 * Tilts by the gap between the object's X and a trailing value that closes on it, so the tilt
 * fades at rest.
 */
namespace Morvane.Game.Effects.Moves;

/// <summary>Tilts its object while that is moved sideways.</summary>
public sealed class RotationWithDirection : Component {
  private const float CatchingUp = 15, MostDegrees = 10;

  private float _trailing;

  protected override void OnFrame() {
    float ahead = Object.At.X - _trailing;
    // At 60 frames a second this closes a quarter of the gap each frame.
    _trailing += ahead * (float)Clock.Delta * CatchingUp;
    Object.Turn = Math.Clamp(ahead, -MostDegrees, MostDegrees);
  }
}
