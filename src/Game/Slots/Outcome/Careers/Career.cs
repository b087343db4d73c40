using System.Globalization;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Outcome.Ride;

namespace Morvane.Game.Slots.Outcome.Careers;

/// <summary>The books of a simulated player: his coins, experience and levels, spin by spin, on a profile of his own.</summary>
/// <param name="rewardOf">What he gets of the coins for new levels.</param>
public sealed class Career(long startCredit, int startLevel, PlayerRideVO ride, Func<long, long> rewardOf) {
  private const string UsualBets = "default";

  private long _experience, _rewards;

  public UserProfileVo Player { get; } = new() { SoftCurrency = startCredit, PlayerLevel = startLevel, PlayerRideVO = ride };

  /// <summary>The coins before each spin.</summary>
  public List<long> Credits { get; } = [];

  /// <summary>A record whose next spin begins a session.</summary>
  /// <param name="stats">What is remembered of earlier ones.</param>
  public static PlayerRideVO NewSession(ActivityStatsVO? stats = null) {
    var fresh = new PlayerRideVO { Stats = stats ?? new() };
    fresh.Stats.NewGameSession = true;
    return fresh;
  }

  /// <summary>The bets that are open to a player of that level with so many coins, rising.</summary>
  public static List<long> GetAcutalBetList(int playerLevel, long currency) =>
    [.. ProfileHelper.GetAcutalBetListWithoutSuperBet(playerLevel, UsualBets),
      .. ProfileHelper.GetSuperBets(playerLevel, currency, UsualBets)];

  /// <summary>The open bet that is nearest to a share of the coins.</summary>
  public static long GetAutoBetByPercent(float creditPercent, long credit, int level) =>
    MathHelper.Nearest(GetAcutalBetList(level, credit), (long)(credit * creditPercent));

  public CareerSpin Count(long bet, long win) {
    var (credit, level, experience) = (Player.SoftCurrency, Player.PlayerLevel, ProfileHelper.GetRewardExperienceByBet(bet));
    var gained = ProfileHelper.GetExperienceInfo(level, Player.ExperienceCurrentLevel + experience);
    long reward = rewardOf(gained._RewardFromLevelUps);
    Credits.Add(credit);
    _experience += experience;
    _rewards += reward;
    Player.ExperienceCurrentLevel += experience - gained._UsedExperince;
    Player.PlayerLevel = gained._MaxLevel;
    Player.AddCoins(win + reward - bet);
    BrainScript.TrackFreeAddCredit(reward, Player);
    return new(
      Credits.Count, level, credit, bet, win, Player.SoftCurrency, CoinsAt(ride.LimitLower), CoinsAt(ride.LimitUpper),
      CoinsAt(ride.LimitExtreme), _experience, Player.PlayerLevel, reward);
  }

  /// <summary>Spins, coins before the last, level, rewards, most and fewest coins, and their trend. None for less than two spins.</summary>
  public string? Summary() {
    if (Credits.Count < 2) return null;
    var trend = AnalyticsWrapper.GetStats(Credits);
    return string.Create(CultureInfo.InvariantCulture,
      $"{Credits.Count} {Credits[^1]} {Player.PlayerLevel} {_rewards} {Credits.Max()} {Credits.Min()} "
      + $"{trend.stats_difference} {trend.stats_linear_deviation} {trend.stats_linear_standard_deviation} ");
  }

  private long CoinsAt(double limit) => RideControler.CoinsAt(ride, limit);
}

/// <summary>One line of a career's log. The three limits of the ride are given in coins.</summary>
public readonly record struct CareerSpin(
  int Spin, int Level, long CreditBefore, long Bet, long Win, long CreditAfter, long Lower, long Upper, long Extreme, long Experience,
  int LevelAfter, long Reward
) {
  public override string ToString() => string.Create(CultureInfo.InvariantCulture,
    $"{Spin} {Level} {CreditBefore} {Bet} {Win} {CreditAfter} {Lower} {Upper} {Extreme} {Experience} {LevelAfter} {Reward}");
}
