namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>How light or heavy a machine's reels feel.</summary>
public sealed class ReelWeight {
  // Down and, less, up. The last is the greatest depth of a swing of size 1.
  private const float Damping = 2.7f, Depth = .56f;

  /// <summary>Symbols a second, for the reels that have no speed of their own.</summary>
  public int Speed = CylinderSpinningSetup.DEFAULT_SPINNING_SPEED;

  /// <summary>How long they swing into their places, and how far they sink below them at first.</summary>
  public float SettleSeconds = .2f, Overshoot = 12;

  /// <summary>How far below its place a reel is, so many seconds after it has come down on it.</summary>
  public float Swing(float seconds) {
    float share = seconds / SettleSeconds;
    return Overshoot / Depth * MathF.Exp(-Damping * share) * MathF.Sin(MathF.Tau * share);
  }
}
