using Morvane.Game.Slots.Outcome.Careers;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>How the simulated players play.</summary>
public sealed record SlotTestSettings {
  /// <summary>Many players, each noted in one line; otherwise a single one, each of whose spins is noted.</summary>
  public bool MoreIterations { get; init; }
  public int Iterations { get; init; } = 300;

  public long StartCredit { get; init; } = 10_000_000;
  public int StartLevel { get; init; } = 100;

  /// <summary>A player stops at this level, or after so many spins.</summary>
  public int EndLevel { get; init; } = 1_000;
  public long MaxSpins { get; init; } = 10_000;

  public long Bet { get; init; } = 1_000;

  /// <summary>Bets a share of the coins that a player starts with, or with <see cref="AutoBet"/> has now.</summary>
  public bool PercentBet { get; init; }
  public bool AutoBet { get; init; }
  public float PercentBetValue { get; init; } = .04f;
  internal long ShareOfStartCredit => (long)(PercentBetValue * StartCredit);

  /// <summary>By how much an advertisement raises the coins for a new level.</summary>
  public float VideoRewardMutiplier { get; init; } = 1;

  /// <summary>Whether some levels bring their sure great win.</summary>
  public bool ScriptedWins { get; init; } = true;

  /// <summary>Plays the machine's own features and meters by its rules; otherwise a draw that asks for the feature is no spin.</summary>
  public bool RealFeatures { get; init; }
  /// <summary>Made-up features and jackpots, which the simulator doesn't play but pays.</summary>
  public FeatureGameSettings[]? FeatureGameSettings { get; init; } = [];

  /// <summary>The same seed gives the same players, on however many workers.</summary>
  public int Seed { get; init; } = 1;

  /// <summary>Why nobody can play like this, in a sentence.</summary>
  public string? Problem() => this switch {
    { MoreIterations: true, Iterations: < 1 } => "Iterations must be at least 1.",
    { Bet: < 1 } => "Bet must be at least 1.",
    { StartLevel: < 1 } => "StartLevel must be at least 1.",
    { MaxSpins: < 0 } => "MaxSpins can't be below 0.",
    { VideoRewardMutiplier: not (>= 0 and <= 1000) } => "VideoRewardMutiplier must lie between 0 and 1000.",
    { PercentBet: true, PercentBetValue: not (> 0 and <= 1) } => "PercentBetValue must be above 0 and at most 1.",
    { PercentBet: true, AutoBet: false } when PercentBetValue * StartCredit < 1 => "PercentBetValue of StartCredit must be a coin at least.",
    _ when StartCredit <= Bet => "StartCredit must be more than Bet, or nobody can spin.",
    _ when FeatureGameSettings?.Any(feature =>
      feature is null or { FeatureType: EStatisticFeatureType.Relative, FeatureNumberOfSpins: < 1 }) == true =>
      "A Relative feature needs a FeatureNumberOfSpins of at least 1.",
    _ => null,
  };
}

/// <summary>A feature that pays by chance, or a jackpot that grows with the bets.</summary>
public sealed record FeatureGameSettings {
  public EStatisticFeatureType FeatureType { get; init; }

  /// <summary>What the feature pays, in bets, and its chance on each spin.</summary>
  public float FeatureMultiplier { get; init; }
  public float FeatureSpinPercent { get; init; }

  /// <summary>What the jackpot starts from, in bets, the share of each bet that it takes, and after how many spins it pays.</summary>
  public float InitJackpotMultiplier { get; init; }
  public float FeatureBetPercantage { get; init; }
  public int FeatureNumberOfSpins { get; init; }
}
