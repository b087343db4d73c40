/*
 * Holds the keys under which events carry their values, so that callers share one spelling.
 * AnalyticsWrapper puts the level, credits, session, group and live-ops keys on its common
 * properties, and several of the _NR_ keys on the report of a finished game session.
 */
namespace Morvane.Game.Services.Analytics;

/// <summary>The names of what events tell.</summary>
public static class AnalyticsParameters {
  /// <summary>
  /// Changing a value renames the key in later log lines, while whoever reads them still looks for
  /// the old one. Keys used in one event must differ, because Note builds a dictionary from them.
  /// </summary>
  public const string
    ParameterPlayerLevelProgress = "player_level_progress",
    ParameterLevel = "player_level",
    ParameterPlayerCredits = "player_credits",
    ParameterButtonName = "button_name",
    ParameterPlayerSession = "player_session",
    ParameterPlayerMinBet = "player_min_bet",
    ParameterPlayerMaxBet = "player_max_bet",
    ParameterScreenId = "screen_id",
    ParameterPlayerCurrentBet = "player_current_bet",
    ParameterTotalSpin = "player_total_spins",
    ParameterExceptionMessage = "exception_message",
    ParameterPurchaseTier = "purchase_tier",
    ParameterSessionDuration = "session_duration",
    ParameterTimeToFreeCoins = "time_to_free_coins",
    ParameterAppVersion = "app_version",
    ParameterSessionGameIndex = "_NR_session_game_index",
    ParameterSinceFirstSession = "_NR_day_since_first_session",
    ParameterRetentionDelay = "_NR_retention_delay",
    ParameterPlayerActivity = "_NR_player_activity",
    ParameterPlayerActivityWeek = "_NR_player_activity_week",
    ParameterRTPHistory = "_NR_RTP_history",
    ParameterGlobalPaymentCount = "_NR_global_payment_count",
    ParameterGroupTest = "group_test",
    ParameterLiveOpsActive = "live_ops_active",
    ParameterLiveOpsTimeLeft = "live_ops_time_left_hours";
}
