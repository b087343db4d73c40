/*
 * Gathers spin figures twice over, in Window from one break to the next and in WholeRun without a
 * reset. The Report methods feed both through Count; ReportSpinStart opens a window if none is
 * open, and TrackSpinEnd logs and closes it. TrackSessionEnd logs the whole run.
 * TrackGameSessionEnd draws on other sources: the PlayerRideVO of the profile and the stored
 * credit history, whose trend GetStats works out.
 */
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome.Ride;
using static Morvane.Game.Services.Analytics.AnalyticsParameters;

namespace Morvane.Game.Services.Analytics;

// How the spins went: since the last break, such as a purchase or an empty purse, and in the whole run.
public static partial class AnalyticsWrapper {
  private static SpinStatistics? _window, _whole;
  /// <summary>
  /// Closing only clears this flag. The old statistics stay in Window, and still take what is
  /// reported, until the next spin start replaces them.
  /// </summary>
  private static bool _isWindowOpen;
  private static double m_StartTime;
  /// <summary>
  /// Keeps the last machine known, so a spin reported without a level screen is counted under that
  /// one.
  /// </summary>
  private static string slot_type = "NotPlayed";

  public static SpinStatistics Window => _window ??= new();

  public static SpinStatistics WholeRun => _whole ??= new();

  public static void StartTimer() => m_StartTime = Clock.RealNow;

  public static void ReportSpinStart(long currentCoins, long bet, bool autoplay) {
    if (LevelScreenView.Instance != null && LevelScreenView.Instance._CurrentSlotsDefinition is { } machine) slot_type = machine._SlotId;
    if (!_isWindowOpen) {
      // Window on the right is still the old one, so the last spin and its multiplier carry over
      // while the rest starts afresh. The highest balance starts from the present one.
      _window = new() { coins_max = currentCoins, last_spin = Window.last_spin, last_spin_multiplier = Window.last_spin_multiplier };
      _isWindowOpen = true;
      StartTimer();
    }
    Count(statistics => statistics.SpinStart(slot_type, currentCoins, bet, autoplay));
  }

  public static void ReportSpinEnd(long currentCoins, long coinsWin, float totalWinMultiplier, bool featureGame) =>
    Count(statistics => statistics.SpinEnd(currentCoins, coinsWin, totalWinMultiplier, featureGame));

  /// <param name="doubleCoins">What was gambled.</param>
  /// <param name="winDouble">What became of it.</param>
  public static void ReportRisk(long playerCurrency, long doubleCoins, long winDouble, int riskLevelAchieved) {
    Count(statistics => statistics.Risk(playerCurrency, doubleCoins, winDouble, riskLevelAchieved));
    WholeRun.risk_level_achieved = Math.Max(WholeRun.risk_level_achieved, riskLevelAchieved);
  }

  public static void ReportLevelUpReward(long levelUpReward) =>
    Count(statistics => statistics.LevelUp(ProfileHelper.GetSoftCurrency(), levelUpReward));

  public static void TrackJackpotWon(string wheelType, string jackpotId, long winCredits, int freeSpins, string slotId) {
    Count(statistics => statistics.Jackpot(ProfileHelper.GetSoftCurrency(), jackpotId, winCredits, freeSpins));
    Note("jackpot_won", ("wheel_type", wheelType), ("jackpot_id", jackpotId), ("win_credit", winCredits),
      ("free_spins", freeSpins), ("slot_id", slotId));
  }

  /// <summary>The player has stopped spinning.</summary>
  public static void TrackSpinEnd(string endCause) {
    // The credit history hears of the end even when no window is open.
    UserSpinCreditHistory.ActionSpinEnd();
    if (!_isWindowOpen) return;
    // Closed here, so a second call before the next spin writes nothing more.
    _isWindowOpen = false;
    Note("spin_end", ("end_cause", endCause), ("duration", (long)(Clock.RealNow - m_StartTime)), ("spins", RecordJson.Write(Window)));
  }

  public static void TrackSessionEnd() {
    // The largest long means that no balance has lowered the minimum yet; the present balance
    // takes its place in the log.
    if (WholeRun.coins_min == long.MaxValue) WholeRun.coins_min = ProfileHelper.GetSoftCurrency();
    Note("session_end", ("spins", RecordJson.Write(WholeRun)));
  }

  /// <summary>What the brain remembers of the sitting that is over, and how the balance went in it.</summary>
  public static void TrackGameSessionEnd() {
    PlayerRideVO ride = UserModel.Instance.UserProfileVo.PlayerRideVO;
    HistoryCreditInfo history = UserSpinCreditHistory.LoadCreditHistory();
    StatsSpinHistory trend = GetStats(history.CreditHistory);
    // All keys here must differ, or Note throws. _NR_data_length is the length of the compressed
    // data, not the number of balances.
    Note("game_session_end",
      ("_NR_session_game_duration", ride.SessionDuration), ("_NR_spin_index", ride.SpinIndex), ("_NR_spin_index_real", ride.SpinIndexReal),
      ("_NR_spin_count_teor", ride.SpinCountTeor), ("_NR_RTP", ride.RTP), ("_NR_RTP_avg", RideControler.GetAvgRTP(ride)),
      ("_NR_realRTP", ride.RealRTP),
      ("_NR_condition_for_RTP", ride.ConditionForRTP), ("_NR_payment_count", ride.PaymentCount),
      ("_NR_credit_payment_sum", ride.CreditPaymentSum),
      ("_NR_credit_free_sum", ride.CreditFreeSum), ("_NR_start_credit", ride.CreditStart), ("_NR_avg_relative_bet", ride.BetRelativeAvg),
      ("_NR_max_credit", ride.CreditMax), ("_NR_stats_difference", trend.stats_difference),
      ("_NR_stats_linear_deviation", trend.stats_linear_deviation),
      ("_NR_stats_linear_standard_deviation", trend.stats_linear_standard_deviation),
      ("_NR_data_length", history.CompressedData.Length), (ParameterSessionGameIndex, ride.Stats.GameSession),
      (ParameterSinceFirstSession, ride.Stats.DaysSinceFirstSession), (ParameterRetentionDelay, ride.Stats.RetentionDelay),
      (ParameterPlayerActivity, ride.Stats.PlayerActivity), (ParameterPlayerActivityWeek, ride.Stats.PlayerActivityLastWeek),
      (ParameterRTPHistory, RecordJson.Write(ride.Stats.RTPHistory)), (ParameterGlobalPaymentCount, ride.PaymentCountGlobal),
      ("history", UserSpinCreditHistory.Report(history, ride.CreditExtra)));
  }

  /// <summary>The trend of balances in the order of their spins. All is 0 without two of them, or when the first is 0.</summary>
  public static StatsSpinHistory GetStats(IReadOnlyList<long> spinStats) {
    // A single balance leaves no step to divide by, and percentages of a first balance of 0 can't
    // be formed.
    if (spinStats.Count < 2 || spinStats[0] == 0) return default;
    int count = spinStats.Count - 1;
    // The line runs from the first balance to the last and is not a best fit. For 100, 110, 90,
    // 130 the slope is 10 and the residuals are 0, -30 and 0. That gives 10, -10 and, from the
    // root of 900 / 3, 17.32 percent.
    double first = spinStats[0], slope = (spinStats[^1] - first) / count, sum = 0, squares = 0;
    for (int i = 1; i <= count; i++) {
      double residual = spinStats[i] - (first + slope * i);
      sum += residual;
      squares += residual * residual;
    }
    return new(Percent(slope), Percent(sum / count), Percent(Math.Sqrt(squares / count)));

    // Keeps three decimals and cuts the rest towards zero: 17.3205 becomes 17.32.
    double Percent(double coins) => (long)(coins / first * 100000) / 1000f;
  }

  /// <summary>
  /// The action runs twice, once for each set, so it should change nothing but the statistics it is
  /// given.
  /// </summary>
  private static void Count(Action<SpinStatistics> count) {
    count(Window);
    count(WholeRun);
  }

  /// <summary>In percent of the first balance: what a spin changed it by, and how far the balances lay from that straight line.</summary>
  public readonly record struct StatsSpinHistory(
    double stats_difference, double stats_linear_deviation, double stats_linear_standard_deviation
  );
}
