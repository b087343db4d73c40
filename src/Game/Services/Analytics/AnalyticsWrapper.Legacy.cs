/*
 * Writes a stream of events as lines in calls.log. Most Track methods hand a name and some pairs
 * to Note, which makes a dictionary of them for LegacyTrack; there the common properties of the
 * player are added and the line is appended. Spin and session reports of this class end in Note as
 * well. OnPopupChanged and OnPopupClosed work as a pair around SimpleTimer to learn how long the
 * popups in AllowedPopups were open.
 */
using System.Collections.Immutable;
using Morvane.Game.App.Device;
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Tournaments.Records;
using static Morvane.Game.Services.Analytics.AnalyticsParameters;

namespace Morvane.Game.Services.Analytics;

// The second channel. No service listens to it: each call is a line in logs/calls.log.
public static partial class AnalyticsWrapper {
  /// <summary>Of these it is noted how long they were open.</summary>
  public static readonly ImmutableArray<string> AllowedPopups = ["CityShopPopUpView", "CityStatusInfoPopup"];

  /// <param name="overrideAllProperties">Takes the place of <see cref="GetAnyEventProperies"/>.</param>
  public static void LegacyTrack(
    string eventType, IReadOnlyDictionary<string, object>? properties, IReadOnlyDictionary<string, object>? overrideAllProperties = null
  ) {
    // Without a service nothing is written, although no service receives the line.
    if (_service is null) return;
    // Null brings in the common properties, while an empty dictionary leaves them out. Concat
    // doesn't merge: a key found on both sides stands in the line twice.
    var all = (properties ?? ImmutableDictionary<string, object>.Empty).Concat(overrideAllProperties ?? GetAnyEventProperies());
    LogFile.Append("calls.log", EventParameter.Line(eventType, all.Select(told => new EventParameter(told.Key, told.Value))));
  }

  public static Dictionary<string, object> GetAnyEventProperies() {
    // Before the profile is initialized there are no common properties, and the event is written
    // with its own alone.
    if (UserModel.Instance is not { _isProfileInitialized: true, UserProfileVo: var profile }) return [];
    // The live-ops values come from GameModel and TimeManager, so both have to be up by the time
    // the profile counts as initialized. The active event is told by its SlotID.
    return new() {
      [ParameterLevel] = profile.PlayerLevel, [ParameterPlayerCredits] = profile.SoftCurrency,
      [ParameterPlayerSession] = profile.SessionCounter, [ParameterGroupTest] = profile.TestGroup,
      [ParameterLiveOpsActive] = GameModel.Instance.GameState.LiveOps.SlotID, [ParameterLiveOpsTimeLeft] = HoursLeftOfEvent(),
    };
  }

  /// <summary>
  /// Goes to the ordinary log, not to calls.log, and needs no service.
  /// </summary>
  public static void TrackDebug(string messsage) => Log.Info($"GameLog w: {messsage}");

  public static void OnPopupChanged(ScreenItem screenItem) {
    // Starts the measurement that OnPopupClosed reads under the same id; popups that aren't listed
    // are passed over.
    if (TimedId(screenItem) is { } id) SimpleTimer.CreateTimer(id);
  }

  public static void OnPopupClosed(ScreenItem screenItem, bool allPopups) {
    if (TimedId(screenItem) is not { } id) return;
    // Must be read before the timer is created again under this id, or the time spent in the popup
    // would be lost.
    int seconds = SimpleTimer.GetSecondsElapsed(id);
    SimpleTimer.CreateTimer(id);
    // Openings shorter than a second leave no line: 0 is dropped, 1 is written.
    if (seconds >= 1) Note("popup_time", ("popup_id", id), ("seconds", seconds));
  }

  // The start and the account
  public static void TrackFirstRun() => Note(LegacyAnalyticsConstants.first_run);
  public static void TrackSessionLogin() => Note("session_login");
  public static void TrackClearedLocalStorage() => Note("cleared_local_storage");
  public static void TrackTester() => Note("tester");
  public static void TrackGDPR(string action) => Note("gdpr", ("action", action));
  public static void TrackGroup(string version) => Note("group", ("version", version));
  public static void TrackUpdateNewVersion(string info) => Note("update_new_version", ("info", info));
  public static void TrackTutorialStep(string stepId) => Note("tutorial_step", ("step_id", stepId));

  // Who knows the name of a node can open it.
  public static void TrackCloudLogin(bool success, string dataId, string deviceId) =>
    Note("cloud_login", ("success", success), ("data_key", dataId), ("device_id", deviceId));

  // Coins and purchases
  public static void TrackShopBonus() => Note("shop_bonus");
  public static void TrackActionNoCredits() => Note("action_no_credits");
  public static void TrackHourlyBonus(int pointer) => Note("hourly_bonus", ("pointer", pointer));
  public static void TrackImpression(string popUpId) => Note("impression", ("popup_id", popUpId));
  /// <summary>
  /// The key is win_credit, in the singular, as in TrackJackpotWon.
  /// </summary>
  public static void TrackSpinCompleted(long winCredits, int winId) => Note("spin_completed", ("win_credit", winCredits), ("win_id", winId));

  public static void VideoRewarded(string wherePressed, float winMultiplier) =>
    Note("video_rewarded", ("placement", wherePressed), ("win_multiplier", winMultiplier));

  public static void TrackPurchaseInicialized(string info, int times, float timeInfo, string extendedInfo) =>
    Note("purchase_initialized", ("info", info), ("times", times), ("time", timeInfo), ("extended_info", extendedInfo));

  public static void TrackPurchaseRestored(string purchaseProductId, string gameProductId) =>
    Note(AnalyticsEvents.EventPurchaseRestored, ("purchase_product_id", purchaseProductId), ("game_product_id", gameProductId));

  public static void TrackOfferConversion(string popupId, string gameProductId, string type) =>
    Note("offer_conversion", ("popup_id", popupId), ("game_product_id", gameProductId), ("type", type));

  public static void TrackEarnVirtualCurrency(string virtualCurrencyName, long value, string source) =>
    Note("earn_virtual_currency", ("currency", virtualCurrencyName), ("value", value), ("source", source));

  /// <summary>
  /// The value is written as given, with no sign added; the name of the event tells spending from
  /// earning.
  /// </summary>
  public static void TrackSpendVirtualCurrency(string virtualCurrencyName, long value, string source) =>
    Note("spend_virtual_currency", ("currency", virtualCurrencyName), ("value", value), ("source", source));

  // Machines
  public static void TrackSpin() => Note("spin", ("slot_type", slot_type));
  public static void TrackDoubleRewardMax(long reward) => Note("double_reward_max", ("reward", reward));
  /// <summary>
  /// The caller brings a finished dictionary, so this skips Note, and its keys reach the log
  /// unchanged.
  /// </summary>
  public static void TrackFeatureBooks(IReadOnlyDictionary<string, object> data) => LegacyTrack("feature_books", data);
  public static void TrackAngelJackpot(long jackpot_coins_won) => Note("angel_jackpot", ("jackpot_coins_won", jackpot_coins_won));
  public static void TrackDevilJackpot(long jackpot_coins_won) => Note("devil_jackpot", ("jackpot_coins_won", jackpot_coins_won));

  /// <summary>
  /// Note takes flat pairs, so each flag gets a key of its own, symbol_1 to symbol_8.
  /// </summary>
  public static void TrackAngelSymbol(
    string currentSymbol, int total, bool symbol_1, bool symbol_2, bool symbol_3, bool symbol_4, bool symbol_5, bool symbol_6, bool symbol_7,
    bool symbol_8
  ) => Note("angel_symbol", ("current_symbol", currentSymbol), ("total", total), ("symbol_1", symbol_1), ("symbol_2", symbol_2),
    ("symbol_3", symbol_3), ("symbol_4", symbol_4), ("symbol_5", symbol_5), ("symbol_6", symbol_6), ("symbol_7", symbol_7),
    ("symbol_8", symbol_8));

  public static void TrackDevilFeatureGame(int devil_wins, int player_wins, string current_winner, int devil_lives_before) =>
    Note("devil_feature_game", ("devil_wins", devil_wins), ("player_wins", player_wins), ("current_winner", current_winner),
      ("devil_lives_before", devil_lives_before));

  public static void TrackLiveOps(LiveOpsAnalayticsType type, string slotID, float progress) =>
    Note("live_ops", ("type", type), ("slot_id", slotID), ("progress", progress));

  /// <summary>
  /// The whole record becomes JSON text under one key, so a change to its fields changes the logged
  /// value without any edit here.
  /// </summary>
  public static void TrackSocialFinished(TournamentTrackingData data) => Note("social_finished", ("tournament", RecordJson.Write(data)));

  // The city
  public static void TrackCityMissingTimerError() => Note("city_missing_timer");
  public static void TrackBuildingsOpenButton() => Note("buildings_open");
  /// <summary>
  /// The status is read at the moment of the call, so call this after the change, not before it.
  /// </summary>
  public static void TrackNewCityStatus() => Note("new_city_status", ("status", ProfileHelper.GetCityStatus()._Status));
  public static void TrackBuildingCollect(long reward) => Note("building_collect", ("reward", reward));

  /// <summary>
  /// The building may be null and is passed to the JSON writer as it is, but def must exist because
  /// its id is read. Both reward and sellPrice are written whatever the operation, so a caller
  /// passes a value for the one that doesn't apply.
  /// </summary>
  public static void TrackBuildingOperation(string operation, BuildingVO? building, BuildingDefinition def, long reward, long sellPrice) =>
    Note("building_operation", ("operation", operation), ("building", RecordJson.Write(building)), ("definition", def._BuildingDefinitionId),
      ("reward", reward), ("sell_price", sellPrice));

  /// <summary>
  /// Whole hours, rounded down: 7199 seconds give 1 and 3599 give 0. So 0 can mean no timer, an
  /// expired one or less than an hour left.
  /// </summary>
  private static long HoursLeftOfEvent() =>
    TimeManager.Instance.GetTimerInfo(LiveOpsVO.EndTimerId) is { } timer
      ? Math.Max(0, (long)TimeManager.Instance.GetTimerInfoExpireteTime(timer) / TimeSpan.SecondsPerHour) : 0;

  /// <summary>
  /// ScreenName decides whether a popup is timed, but the id for the timer and the event comes from
  /// GetPathId. Null means it isn't timed.
  /// </summary>
  private static string? TimedId(ScreenItem popup) => AllowedPopups.Contains(popup.ScreenName) ? popup.GetPathId() : null;

  /// <summary>
  /// Names within one call must differ, since ToDictionary throws on a duplicate. The dictionary is
  /// built before LegacyTrack looks for a service, so this holds even when nothing gets logged.
  /// </summary>
  private static void Note(string call, params EventParameter[] properties) =>
    LegacyTrack(call, properties.ToDictionary(told => told.Name, told => told.Value));
}
