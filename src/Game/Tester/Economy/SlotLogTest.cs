/*
 * Holds the settings a tester makes for simulated slot careers, labelled for an inspector, and
 * checks whether they can be played. ConditionalHide ties a setting to the value of another
 * member, so settings that belong together are linked by name. The fixed target lives in two
 * places: TestRTP keeps the number, while the static RideControler.TestTarget carries it to the
 * ride, null meaning that nothing is fixed. Problem tests the rules from top to bottom and gives
 * the sentence of the first broken one, or null if a career can be played.
 */
using Morvane.Game.Foundation.Inspection;
using Morvane.Game.Slots.Outcome.Careers;
using Morvane.Game.Slots.Outcome.Ride;
using DescriptionAttribute = System.ComponentModel.DescriptionAttribute;

namespace Morvane.Game.Tester.Economy;

/// <summary>How the careers of the economy log are played.</summary>
public sealed partial class SlotLogTest {
  private const EStatisticFeatureType Fixed = EStatisticFeatureType.Absolute, Pot = EStatisticFeatureType.Relative;
  /// <summary>
  /// Both ends of the range pass in Problem: 0 spins and 100,000 spins are accepted, 100,001 is
  /// not.
  /// </summary>
  private const int LongestCareer = 100_000;

  [Description("First coins")] public long _StartCredit = 10_000_000;
  [Description("From level")] public int _StartLevel = 100;
  [Description("To level")] public int _EndLevel = 1000;
  [Description("Most spins")] public long MaxSpins = 10_000;

  /// <summary>The bet; with <see cref="PercentBet"/> only for the first draw.</summary>
  public long Bet = 1000;
  [Description("Bet a share")] public bool PercentBet;
  /// <summary>
  /// A fraction and not a percentage: .04 of the 10,000,000 first coins is 400,000. Problem accepts
  /// values above 0 up to 1, and its negated pattern refuses NaN too.
  /// </summary>
  [Description("   of the coins"), ConditionalHide(nameof(PercentBet), true)] public float PercentBetValue = .04f;
  [Description("Level rewards times")] public double _VideoRewardMutiplier = 1;

  /// <summary>Many careers, each noted in one line; otherwise a single one, each of whose spins is noted.</summary>
  [Description("Many careers")] public bool _MoreIterations;
  [Description("How many"), ConditionalHide(nameof(_MoreIterations), true)] public int Iterations = 300;
  [Description("Spins to the log too"), ConditionalHide(nameof(_MoreIterations), false)] public bool IS_LOG_ENABLED;

  [Description("Feature 1")] public EStatisticFeatureType featureType1;
  [Description("   pays bets"), ConditionalHide(nameof(featureType1), Fixed)] public long featureMultiplier1;
  [Description("   chance a spin"), ConditionalHide(nameof(featureType1), Fixed)] public float featureSpinPercent1;
  [Description("   takes of each bet"), ConditionalHide(nameof(featureType1), Pot)] public float featureBetPercantage1;
  [Description("   every n spins"), ConditionalHide(nameof(featureType1), Pot)] public int featureNumberOfSpins1;

  [Description("Feature 2")] public EStatisticFeatureType featureType2;
  [Description("   pays bets"), ConditionalHide(nameof(featureType2), Fixed)] public long featureMultiplier2;
  [Description("   takes of each bet"), ConditionalHide(nameof(featureType2), Pot)] public float featureBetPercantage2;
  [Description("   every n spins")] public int featureNumberOfSpins2;

  /// <summary>Every session that begins, the player's too, aims at <see cref="TestRTP"/>.</summary>
  [ExposeProperty, Description("Fix the ride's target")]
  public bool IsTestRTP {
    // There is no field behind the switch. It reads as on whenever the static target is set, by
    // whatever code.
    get => RideControler.TestTarget is not null;
    // Switching on copies TestRTP as it is at that moment; later changes arrive through the setter
    // of TestRTP.
    set => RideControler.TestTarget = value ? TestRTP : null;
  }

  [ExposeProperty, Description("That target"), ConditionalHide(nameof(IsTestRTP), true)]
  public double TestRTP {
    get;
    set {
      field = value;
      // Passed on only while the target is fixed. Setting it regardless would turn IsTestRTP on,
      // as that reads any target but null as on. The initial .9 goes straight to the backing
      // field, so creating this object leaves the static target alone.
      if (IsTestRTP) RideControler.TestTarget = value;
    }
  } = .9;

  /// <summary>Why no career can be played like this, in a sentence.</summary>
  public string? Problem() => this switch {
    { Bet: < 1 } => "The bet must be at least 1.",
    { _StartLevel: < 1 } => "The first level is 1.",
    { MaxSpins: < 0 or > LongestCareer } => $"A career has from 0 to {LongestCareer:#,0} spins.",
    { _MoreIterations: true, Iterations: < 1 } => "There must be at least one career.",
    { PercentBet: true, PercentBetValue: not (> 0 and <= 1) } => "The share of the coins must be above 0 and at most 1.",
    { _VideoRewardMutiplier: not (>= 0 and <= 1000) } => "Level rewards can be taken from 0 to 1,000 times.",
    { IsTestRTP: true, TestRTP: not (>= 0 and < 1) } => "The target must be at least 0 and below 1.",
    _ => _StartCredit <= Bet ? "The first coins must be more than the bet, or nobody can spin." : null,
  };
}
