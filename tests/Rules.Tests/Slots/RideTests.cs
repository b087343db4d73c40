/*
 * Checks how the ride rules choose the RTP a player is given, and the figures they keep about
 * bets, purchases and days of play. Most of it goes through ActionBeforeSpin: a test builds a
 * profile, calls the method as if a spin were about to start, and reads the outcome from the
 * profile's PlayerRideVO. A true newGameSession opens a session, and later calls build on what
 * earlier ones left in that record, so the order of calls matters. Controllers are created by type
 * where one body serves several rule sets.
 */
using System.Globalization;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Outcome.Ride;

namespace Morvane.Tests.Rules.Slots;

public class RideTests {
  private const long Day = 86_400;

  [Fact]
  public void Days_count_from_the_last_one_with_play() {
    // The second time is still within day 10 and the third lies before it, so neither adds a day:
    // the history stays at one entry.
    var stats = new ActivityStatsVO();
    foreach (long now in (long[])[10 * Day, 11 * Day - 60, 5 * Day]) RideHelper.UpdatePlayerActivity(stats, now);
    Assert.Equal([1], stats.DaysActivityHistory);
    Assert.Equal((1, 0, 1, 1), (stats.DaysActive, stats.DaysNonActive, stats.PlayerActivity, stats.PlayerActivityLastWeek));

    // From day 10 to day 13 two days were missed, which gives 1, 0, 0, 1. PlayerActivity is 2 of 4
    // days, while the figure for the last week leaves out the day just begun and is 1 of 3.
    RideHelper.UpdatePlayerActivity(stats, 13 * Day + 5);
    Assert.Equal([1, 0, 0, 1], stats.DaysActivityHistory);
    Assert.Equal((2, 2, 3, .5, 1f / 3),
      (stats.RetentionDelay, stats.DaysNonActive, stats.DaysSinceFirstSession, stats.PlayerActivity, stats.PlayerActivityLastWeek));

    // The gap of 87 days would overflow the history, which is held to 30 entries. The week before
    // day 100 had no play, so its share is 0 although the player is active now.
    RideHelper.UpdatePlayerActivity(stats, 100 * Day);
    Assert.Equal((30, 0), (stats.DaysActivityHistory.Count, stats.PlayerActivityLastWeek));
  }

  /// <summary>
  /// Neighbouring rows mark the thresholds. In the city rules level 15 still gets its boost in
  /// session 3 and level 16 doesn't; in the base rules the limit changes its reason between levels
  /// 55 and 56. A history of 1.5 leads to target 0 in session 4 of the city rules, but to .95 in
  /// session 12.
  /// </summary>
  [Theory]
  [InlineData(typeof(RideControlerForCity), 2, 40, .5, .85, "onboarding")]
  [InlineData(typeof(RideControlerForCity), 3, 15, .85, .9, "level_15_boost")]
  [InlineData(typeof(RideControlerForCity), 3, 16, .85, .85, "onboarding")]
  [InlineData(typeof(RideControlerForCity), 4, 40, .5, .9, "rtp_history_boost")]
  [InlineData(typeof(RideControlerForCity), 4, 40, 1.5, 0, "rtp_history_limit")]
  [InlineData(typeof(RideControlerForCity), 12, 40, 1.5, .95, "non-payers_boost")]
  [InlineData(typeof(RideControler), 9, 29, 1.5, .85, "onboarding")]
  [InlineData(typeof(RideControler), 9, 55, 1.5, 0, "rtp_history_limit")]
  [InlineData(typeof(RideControler), 9, 56, 1.5, 0, "progress_limit")]
  [InlineData(typeof(RideControler), 9, 40, .85, .85, "")]
  [InlineData(typeof(RideControler), 9, 40, .81, .9, "rtp_history_boost")]
  [InlineData(typeof(RideControlerForNewEco), 3, 40, .85, .93, "onboarding")]
  [InlineData(typeof(RideControlerForNewEco), 4, 40, .92, .9, "")]
  [InlineData(typeof(RideControlerForNewEco), 2, 40, .85, .94, "onboarding")]
  [InlineData(typeof(RideControlerForOldEco), 2, 40, .85, .93, "onboarding")]
  [InlineData(typeof(RideControlerForOldEco), 4, 40, .96, 0, "rtp_history_limit")]
  [InlineData(typeof(RideControlerSuperRide), 2, 20, .85, .9, "progress_boost")]
  public void A_session_gets_its_target(Type rules, int session, int level, double history, double target, string reason) {
    // Opening a session raises GameSession by one, so the profile starts one short of the session
    // that the row names.
    var player = new UserProfileVo { PlayerRideVO = { Stats = { GameSession = session - 1, RTPHistory = [history] } } };
    ((RideControler)Activator.CreateInstance(rules)!).ActionBeforeSpin(newGameSession: true, 100, 1000, level, player);
    Assert.Equal((target, reason), (player.PlayerRideVO.RTP, player.PlayerRideVO.ConditionForRTP));
  }

  [Theory]
  [InlineData(typeof(RideControlerForCity), .85, 1000)]
  [InlineData(typeof(RideControlerForNewEco), .9, 5000)]
  public void A_first_session_starts_from_what_its_rules_assume(Type rules, double history, long credit) {
    // An empty profile gets one assumed entry in its history. CreditStart is the balance of 1000
    // under the city rules, but 5000 under the new economy, whatever balance is passed.
    var player = new UserProfileVo();
    ((RideControler)Activator.CreateInstance(rules)!).ActionBeforeSpin(newGameSession: true, 100, 1000, playerLevel: 1, player);
    Assert.Equal((history, credit), (Assert.Single(player.PlayerRideVO.Stats.RTPHistory), player.PlayerRideVO.CreditStart));
  }

  [Theory]
  [InlineData(typeof(RideControlerForCity), ".5 .93 .93 .85 .85 .85 .85 .85", .98)]
  [InlineData(typeof(RideControler), ".5 .93 .93 .85 .85 .85 .85 .85", .95)]
  [InlineData(typeof(RideControlerForOldEco), ".5 .95 .93 .9 .9 .9 .9 .9", .98)]
  [InlineData(typeof(RideControlerSuperRide), ".5 .93 .93 0 .93 .85 .9 0", .95)]
  public void Purchases_raise_the_target_by_their_number(Type type, string fromOneHalf, double most) {
    var rules = (RideControler)Activator.CreateInstance(type)!;
    // Each call gets a fresh record, so a result depends on the number of purchases and the target
    // alone, not on the call before.
    double After(int purchases, double target) => rules.GetPaymentRTP(new() { PaymentCountGlobal = purchases, RTP = target });
    // Position in the text is the number of purchases, from 0 to 7. None leaves .5 as it is. The
    // super ride rules answer 0 after the third and the seventh, so a purchase doesn't raise the
    // target in every case.
    Assert.Equal(fromOneHalf.Split(' ').Select(target => double.Parse(target, CultureInfo.InvariantCulture)),
      Enumerable.Range(0, 8).Select(purchases => After(purchases, .5)));
    // A target of .99 is above the ceiling of each rule set, so one purchase brings it down to
    // that ceiling.
    Assert.Equal(most, After(1, .99));
  }

  [Theory]
  [InlineData(typeof(RideControlerForCity))]
  [InlineData(typeof(RideControler))]
  [InlineData(typeof(RideControlerForNewEco))]
  public void A_player_who_comes_back_is_welcomed_once(Type rules) {
    ActivityStatsVO stats = new() { GameSession = 6, RetentionDelay = 2, RetentionDelayAction = true, PlayerActivity = .5 };
    stats.PlayerActivityLastWeek = .25f;
    var player = new UserProfileVo { PlayerRideVO = { Stats = stats } };
    // A new controller is made for each round while the profile stays, so the welcome must be
    // marked as used in the player's record, not in the controller.
    foreach (bool isWelcomed in (bool[])[true, false]) {
      ((RideControler)Activator.CreateInstance(rules)!).ActionBeforeSpin(newGameSession: true, 100, 1000, 40, player);
      Assert.Equal(isWelcomed, player.PlayerRideVO.ConditionForRTP == "retention_delay_boost");
    }
  }

  [Fact]
  public void The_books_follow_bets_and_purchases() {
    var (rules, player) = (new RideControlerForCity(), new UserProfileVo());
    PlayerRideVO ride = player.PlayerRideVO;
    rules.ActionBeforeSpin(newGameSession: true, 100, 1000, 5, player);
    // At 85 % a tenth of the coins lasts 66.7 spins. The limits are those of 1.5 % of the way.
    double[] first = [ride.SpinCountTeor, ride.SpinIndexRate, ride.LimitLower, ride.LimitUpper, ride.LimitExtreme, ride.RealRTP];
    // A bet of 100 loses 15 on average at .85, and 1000 / 15 gives 66.667 spins; one spin is .015
    // of that. RealRTP is -1 as long as no spin has been settled.
    Assert.Equal([66.667, .015, -.792, 3.108, -.6, -1], first.Select(value => Math.Round(value, 3)));

    (ride.CreditPayment, ride.CreditPaymentSum, ride.PaymentCountGlobal) = (500, 500, 1);
    // The balance went from 1000 to 1460 with 500 bought, so the bet of 100 returned 60 and
    // RealRTP is .6. CreditStartTotal equals 1500 less the expected loss of 15. The purchase lifts
    // the target from .85 to .93, and CreditPayment is cleared so that it isn't counted again.
    rules.ActionBeforeSpin(newGameSession: false, 100, 1460, 5, player);
    Assert.Equal((1485, .6, .93, "onboarding, payment", 0),
      (ride.CreditStartTotal, Math.Round(ride.RealRTP, 3), ride.RTP, ride.ConditionForRTP, ride.CreditPayment));

    var (length, lower) = (ride.SpinCountTeor, ride.LimitLower);
    // A bet of 1 after bets of 100 leaves SpinIndex one behind SpinIndexReal, and neither the
    // expected length nor the lower limit moves.
    rules.ActionBeforeSpin(newGameSession: false, 1, 1400, 5, player);
    Assert.Equal((2, 3, length, lower), (ride.SpinIndex, ride.SpinIndexReal, ride.SpinCountTeor, ride.LimitLower));

    // Every second call opens a session, and the balance stays at 1000, so each of these sessions
    // closes with a return of exactly 1. Fifteen openings are enough to push older values out of a
    // history that keeps ten.
    for (int call = 0; call < 30; call++) rules.ActionBeforeSpin(newGameSession: call % 2 == 0, 100, 1000, 5, player);
    Assert.Equal(Enumerable.Repeat(1.0, 10), ride.Stats.RTPHistory);
  }

  [Fact]
  public void A_super_ride_that_touches_the_upper_limit_is_meant_to_come_down() {
    var (rules, player) = (new RideControlerSuperRide(), new UserProfileVo());
    PlayerRideVO ride = player.PlayerRideVO;
    rules.ActionBeforeSpin(newGameSession: true, 100, 1000, 5, player);
    // A jump from 1000 to 9000 passes the upper limit: the lower limit is drawn up to it and
    // LimitDowngrade is set. The fall to 100 then swaps the two flags.
    rules.ActionBeforeSpin(newGameSession: false, 100, 9000, 5, player);
    Assert.Equal((true, ride.LimitLower), (ride.LimitDowngrade, ride.LimitUpper));
    rules.ActionBeforeSpin(newGameSession: false, 100, 100, 5, player);
    Assert.Equal((false, true), (ride.LimitDowngrade, ride.LimitUpgrade));
  }

  [Fact]
  public void Neither_the_last_coin_nor_a_long_session_leaves_a_number_that_is_none() {
    var (rules, player) = (new RideControlerForCity(), new UserProfileVo());
    // The zeros fall on awkward moments: the very first call has no credit, the next no bet, and
    // call 400 has neither. Sessions run for 1000 calls, far beyond the expected number of spins.
    for (int call = 0; call < 3000; call++) {
      rules.ActionBeforeSpin(newGameSession: call % 1000 == 0, bet: call % 7 == 1 ? 0 : 100, creditBeforeSpin: call % 400 == 0 ? 0 : 1000, 5,
        player);
      // The whole record is searched as text, so a field added to it later is covered as soon as
      // it is written out.
      Assert.DoesNotMatch("NaN|Infinity", RecordJson.Write(player.PlayerRideVO));
    }
  }
}
