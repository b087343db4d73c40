/*
 * Checks what the game reports about its player: the events, the spin counters and the lines in
 * the log files. For the event tests the class itself is the IAnalytics given to StartedGame; Log
 * turns each event into one line of _events, and the tests look at the latest. The counter tests
 * read the static statistics of AnalyticsWrapper or a tracker, and the log tests read the files
 * after the game has ended.
 */
using System.Globalization;
using Morvane.Engine;
using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.Machines.Books;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Attribution;
using Morvane.Game.Tester;

namespace Morvane.Tests.Game.Services;

public sealed class AnalyticsTests : IDisposable, IAnalytics {
  private readonly DataFolder _data = new();
  private readonly List<string> _events = [];

  public void Dispose() => _data.Dispose();

  void IAnalytics.SetUserId(string userId) { }

  /// <summary>
  /// Keeps the parameters in the order they were given, because the tests check the order as well
  /// as the values.
  /// </summary>
  void IAnalytics.Log(string eventType, IReadOnlyList<EventParameter> parameters) {
    _events.Add(
      string.Create(CultureInfo.InvariantCulture, $"{eventType}: {string.Join(", ", parameters.Select(one => $"{one.Name}={one.Value}"))}"));
  }

  [Fact]
  public void Events_tell_their_own_part_first_and_then_who_plays() {
    using var game = new StartedGame(_data.Path, new() { Analytics = this }).ToMenu();
    Assert.Equal("screen_open: screen_id=LoadGame/LoadGameIntro", _events[0]);
    Assert.Contains(_events, line => line.StartsWith("first_run: device_id="));

    StartedGame.Profile.PlayerLevel = 12;
    // A quarter of the experience needed on level 12 should show up as a player_level_progress of
    // 12.25.
    StartedGame.Profile.ExperienceCurrentLevel = ProfileHelper.GetExperienceNeedForNextLevel(12) / 4;
    AnalyticsWrapper.TrackButtonClick("ShopPopupView/CloseButtonClick");
    // The pattern is anchored at both ends, so a field added, dropped or moved breaks the test.
    // Values that depend on the profile or the clock are matched only by their form.
    Assert.Matches(
      @"^button_click: button_name=ShopPopupView/CloseButtonClick, device_id=\w{32}, level=12, player_level_progress=12\.25, player_credits=\d+, " +
      @"player_session=1, player_min_bet=\d+, player_max_bet=\d+, player_current_bet=\d+, player_total_spins=0, purchase_tier=\d+, time_to_free_coins=-?\d+, " +
      @"session_duration=\d+, app_version=10000$", _events[^1]);
  }

  [Fact]
  public void A_promotion_tells_only_of_itself() {
    using var game = new StartedGame(_data.Path, new() { Analytics = this }).ToMenu();
    AnalyticsWrapper.TrackCrossPromo("click", "app_start", 2, new() { PackageName = "bingo", UrlPicture = "https://a/b.png", Priority = 4 });
    // The whole line is compared, so none of the player's fields may follow. The graphic is just
    // the file name at the end of the picture's address.
    Assert.Equal(
      "cross_promo: info=click, placement=app_start, impression=2, packageName=bingo, rewardMultiplier=0, finalReward=0, graphic=b.png, " +
      "priority=4, startFromSession=0, maxImpressions=64, maxImpressionsPerSession=6, chanceOnStart=1, chanceOnShopClose=1", _events[^1]);
  }

  [Fact]
  public void Spins_are_counted_since_the_last_break_and_for_the_whole_run() {
    using var game = new StartedGame(_data.Path).ToMenu();
    // Wins in multiples of the bet: two losses, then 4, 5, 10 and 20, which count as one low,
    // fire, big and mega win each. That makes a losing streak of 2 and a winning streak of 4.
    foreach (int bets in new[] { 0, 0, 4, 5, 10, 20 }) Spin(bets);
    AnalyticsWrapper.ReportRisk(1000, doubleCoins: 20, winDouble: 80, riskLevelAchieved: 3);
    // Ends the window but not the whole run, so the spin after it is the only one in Window and
    // the seventh in WholeRun.
    AnalyticsWrapper.TrackSpinEnd("exit_game");
    Spin(0);
    SpinStatistics all = AnalyticsWrapper.WholeRun, since = AnalyticsWrapper.Window;
    Assert.Equal((1, 1, 1, 1, 4, 2),
      (all.wins_low, all.wins_fire, all.wins_big, all.wins_mega, all.streak_winning_longest, all.streak_losing_longest));
    // The least is 1000 coins less the bet of 10, the most 1000 plus the win of 200, and the risk
    // earned 80 less the 20 staked.
    Assert.Equal((7, 990, 1200, 60, 3), (all.spins_count, all.coins_min, all.coins_max, all.risk_coins_earned, all.risk_level_achieved));
    // The risk level of 3 was reached before the break, so the new window is back at 1.
    Assert.Equal((1, 10, 1), (since.spins_count, since.coins_bet, since.risk_level_achieved));

    static void Spin(int bets) {
      AnalyticsWrapper.ReportSpinStart(1000, bet: 10, autoplay: false);
      AnalyticsWrapper.ReportSpinEnd(1000, 10 * bets, bets, featureGame: false);
    }
  }

  [Fact]
  public void Free_spins_count_their_celebrations_until_they_end() {
    using var game = new StartedGame(_data.Path).ToMachine();
    var tracker = new BooksFgTrackerVo(currentBet: 200, "K");
    foreach (bool isOver in new[] { false, false, true }) {
      // Finish comes before the third celebration, so only two are counted. The 500 won on a bet
      // of 200 give the multiplier 2.5.
      if (isOver) tracker.Finish(creditWon: 500);
      ScreenHolder.Instance.ShowScreen<MegaWinPopupView>();
      ScreenHolder.Instance.ShowScreen<NoAdsPopupView>();
      game.Run(1);
      // Closing the popup on top brings the same celebration back into view, which must not count
      // as another mega win.
      Assert.IsType<NoAdsPopupView>(StartedGame.Popup).OkButton.Press();
      Assert.IsType<MegaWinPopupView>(StartedGame.Popup);
      ScreenHolder.Instance.CloseAllPopups();
    }
    Assert.Equal((0, 2, 2.5f), (tracker.big_wins, tracker.mega_wins, tracker.multiplier_won));
  }

  [Fact]
  public void The_stand_ins_write_every_call_and_no_token() {
    // ProgramsFolder is set to the data folder itself, so this directory passes for an installed
    // game and gives the morvane_games line.
    Directory.CreateDirectory(Path.Combine(_data.Path, "morvane.bingo"));
    _data.Write("settings.json", """{ "Accounts": ["Anna"], "ProgramsFolder": ".", "AdvertisingId": "ad-1" }""");
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      AnalyticsWrapper.TrackRealPayment("HouseStore", "secret", "ware", "pack", "USD", grossAmount: 2, baseCost: 1.5, coinsBefore: 0);
      ServiceTools.TryCallLog();
      // This network stays in its start until EndStart. Revenue logged before that must not be
      // written, while the same call afterwards must.
      var ads = new AdNetwork { IsStarting = true };
      OutsideServices.Current = OutsideServices.Current with { Ads = ads };
      (AdsService.Instance = new()).Init();
      var late = new AttributionService(new("secret", "late"), "ad-2");
      late.LogAdRevenue(new("too early", "house", "unit", "banner", 1, "USD", "US", ""));
      ads.EndStart();
      // Gives the game a moment to take up the finished start before the second revenue is logged.
      game.Run(.2);
      late.LogAdRevenue(new("house", "house", "unit", "banner", .25, "USD", "US", ""));
    }
    string logs = string.Concat(Directory.GetFiles(Path.Combine(_data.Path, "logs")).Select(File.ReadAllText));
    string[] lines = [
      "user id=ad-1", "morvane_games package_name=morvane.bingo\n", "real_payment payment_system=HouseStore, purchase_token=***",
      "purchase amount=1.5, currency=EUR, mygame_packagename=morvane.slots, game_product=pack, user_group=0", "group version=0_to_0",
      "customer_user id=ad-1", "init app_key=***, app_id=late", "ad_revenue network=house", "earn_virtual_currency currency=coins",
      "live_ops_active=SlotDefAngelNew, live_ops_time_left_hours=19",
    ];
    Assert.All(lines, line => Assert.Contains(line, logs));
    // "secret" is both the purchase token and the app key given above; each must appear in the
    // logs only as ***.
    Assert.DoesNotMatch("secret|too early", logs);
  }

  [Fact]
  public void A_fault_is_written_down_and_reported_from_any_thread() {
    using (var game = new StartedGame(_data.Path, new() { Analytics = this })) {
      Faults.Sink = AnalyticsWrapper.TrackException;
      game.ToMenu();
      // The fault is raised on a thread of its own. Join makes sure that it has been reported, and
      // the short run lets the event arrive before it is checked.
      var thread = new Thread(() => Faults.Report(new IOException("no disk"), "saving"));
      thread.Start();
      thread.Join();
      game.Run(.1);
      Assert.StartsWith("exception: exception_message=saving: no disk, device_id=", _events[^1]);
      Faults.Sink = null;
    }
    // The log file names the type of the exception, which the event leaves out.
    Assert.Contains("saving: System.IO.IOException: no disk", _data.Read("logs/errors.log"));
  }
}
