namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>How light or heavy a machine's reels feel.</summary>
public sealed class ReelWeight {
  /// <summary>Symbols a second, for the reels that have no speed of their own.</summary>
  public int Speed = CylinderSpinningSetup.DEFAULT_SPINNING_SPEED;

  /// <summary>How long they swing into their places, and how far beyond: 0 not at all.</summary>
  public float SettleSeconds = .3f, Overshoot = 5;
}
