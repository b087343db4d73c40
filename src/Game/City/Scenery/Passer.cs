namespace Morvane.Game.City.Scenery;

/// <summary>A car or a cloud: it goes one way, and comes in again at the other end.</summary>
public sealed class Passer : Component {
  /// <summary>Units a second; below 0 to the left.</summary>
  public float Speed;

  /// <summary>It turns up again so far from the middle.</summary>
  public float Reach = 2400;

  protected override void OnFrame() {
    float x = Object.At.X + Speed * (float)Clock.Delta;
    Object.At = Object.At with { X = Math.Abs(x) > Reach ? -Math.Sign(x) * Reach : x };
  }
}
