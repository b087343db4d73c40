namespace Morvane.Game.Slots.Outcome.Careers;

/// <summary>The made-up features that stand in for a machine's own in a simulated career.</summary>
public enum EStatisticFeatureType {
  /// <summary>A feature that pays a fixed number of bets.</summary>
  Absolute = 0,

  /// <summary>A jackpot that grows with the bets.</summary>
  Relative = 1,
}
