using Morvane.Engine;
using Morvane.Game.App.Accounts;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Outside.Config;
using Morvane.Game.Slots.Engine;
using static Morvane.Game.Services.Analytics.AnalyticsEvents;
using static Morvane.Game.Services.Analytics.AnalyticsParameters;

namespace Morvane.Game.Services.Analytics;

/// <summary>Reports what the player does and what goes wrong. It never fails towards its callers.</summary>
public static partial class AnalyticsWrapper {
  private static IAnalytics? _service;
  private static double m_StartTimeGlobal;
  private static bool _isSending, _hasFailed;

  /// <summary>The last payment; a wheel that was paid for adds what it gave.</summary>
  public static Dictionary<string, object>? _LastRealPaymentData;

  public static Dictionary<string, object>? LastRealPaymentData => _LastRealPaymentData;

  public static void InitializeAnalytics() {
    _service = OutsideServices.GetAnalytics();
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(TrackScreenOpen);
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(TrackScreenOpen);
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(OnPopupChanged);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(OnPopupClosed);
    Send(service => service.SetUserId(GameSettings.Current.AdvertisingId));
    TrackSessionStart();
  }

  public static void TrackSessionStart() => m_StartTimeGlobal = Clock.RealNow;

  /// <summary>The player is back after a long time.</summary>
  public static void TrackSessionStartVirtual() => TrackSessionStart();

  /// <param name="buttonName">The class that holds the button, "/" and the method that the press calls.</param>
  public static void TrackButtonClick(string buttonName) => Track(EventButtonClick, (ParameterButtonName, buttonName));

  public static void TrackFirstRunEvent() => Track("first_run");

  public static void TrackLevelUp() => Track(EventLevelUp);

  public static void TrackScreenOpen(ScreenItem screenItem) {
    string machine = screenItem.Screen is LevelScreenView { _CurrentSlotsDefinition: { } shown } ? $"/{shown._SlotId}" : "";
    Track(EventScreenOpen, (ParameterScreenId, screenItem.GetPathId() + machine));
  }

  public static void TrackCrossPromo(string info, string placement, int impression, ServerCrossPromoItemVO? crossPromoItem) {
    var item = crossPromoItem ?? new() { Reward = -1, Priority = -1, StartFromSession = -1 };
    ServerConfingVO? config = ServerModel.Instance?.CurrentServerConfig;
    EventTrack("cross_promo", skipAnyParams: true, [
      ("info", info), ("placement", placement), ("impression", (long)impression), ("packageName", item.PackageName),
      ("rewardMultiplier", (long)item.Reward),
      ("finalReward", crossPromoItem is null ? -1L : item.Reward * ProfileHelper.GetIncomecHourlyCreditsBasic()),
      ("graphic", item.UrlPicture[(item.UrlPicture.LastIndexOf('/') + 1)..]),
      ("priority", (long)item.Priority), ("startFromSession", (long)item.StartFromSession),
      ("maxImpressions", config?.CrossPromoMaxImpressions ?? -1L),
      ("maxImpressionsPerSession", config?.CrossPromoMaxImpressionsPerSession ?? -1L),
      ("chanceOnStart", config?.CrossPromoChanceOnStart ?? -1d), ("chanceOnShopClose", config?.CrossPromoChanceOnShopClose ?? -1d),
    ]);
  }

  public static void TrackAdImpression(string platform, AdInfo adInfo, string currency) => EventTrack("ad_impression", skipAnyParams: true, [
    ("ad_platform", platform), ("ad_source", adInfo.NetworkName), ("ad_unit_name", adInfo.AdUnitIdentifier),
    ("ad_format", adInfo.AdFormat), ("value", adInfo.Revenue), ("currency", currency),
  ]);

  /// <summary>Tells which other games of the house are on this PC.</summary>
  public static void TrackMorvaneGames() {
    foreach (string package in GameSettings.Current.SiblingApps.Where(Device.IsInstalled)) Track("morvane_games", ("package_name", package));
  }

  public static void TrackPurchaseFailed(string purchaseProductId, string gameProductId, string fauilureReson) => Track(
    EventPurchaseFailed, ("purchase_product_id", purchaseProductId), ("game_product_id", gameProductId), ("failure_reason", fauilureReson));

  /// <param name="grossAmount">In the currency that was paid.</param>
  /// <param name="baseCost">In <see cref="SettingsConstats.BaseCurrency"/>.</param>
  public static void TrackRealPayment(
    string paymentSystem, string purchaseToken, string purchaseProductId, string gameProductId, string currency, double grossAmount,
    double baseCost, long coinsBefore
  ) {
    EventParameter[] payment = [
      ("payment_system", paymentSystem), ("purchase_token", purchaseToken), ("purchase_product_id", purchaseProductId),
      ("game_product_id", gameProductId), ("currency", currency), ("grossAmount", grossAmount), ("base_cost", baseCost),
      ("player_credits_before", coinsBefore),
    ];
    _LastRealPaymentData = payment.ToDictionary(told => told.Name, told => told.Value);
    SocialLoginScript.Instance.LogPurchase(baseCost, SettingsConstats.BaseCurrency, new Dictionary<string, object> {
      ["mygame_packagename"] = GameSettings.Current.PackageName, ["game_product"] = gameProductId,
      ["user_group"] = UserModel.Instance.UserProfileVo.TestGroup,
    });
    TrackSpinEnd(EventRealPayment);
    Track(EventRealPayment, payment);
  }

  /// <summary>Reports a fault that is no exception, from whichever thread.</summary>
  public static void TrackException(string messsage, bool trackLegacy = false) {
    Faults.Report(new InvalidOperationException(messsage), where: "");
    if (trackLegacy) MainThread.Post(() => Note(EventException, (ParameterExceptionMessage, messsage)));
  }

  /// <summary>Where everything goes that fails, from whichever thread. Use <see cref="Faults.Report"/> to get here.</summary>
  public static void TrackException(Exception error, string where) {
    if (error is WarningException) {
      Log.Warning((object)$"{where}: {error.Message}");
      return;
    }
    string message = where == "" ? error.Message : $"{where}: {error.Message}";
    ErrorLog.Write(where == "" ? message : $"{where}: {error}");
    if (SynchronizationContext.Current is MainThread) Track(EventException, (ParameterExceptionMessage, message));
    else MainThread.Post(() => Track(EventException, (ParameterExceptionMessage, message)));
  }

  /// <summary>Reports an event with its own parameters, and then what there is to know of the player, once he is logged in.</summary>
  /// <param name="skipAnyParams">Leaves the player out.</param>
  public static void EventTrack(string eventType, bool skipAnyParams, IReadOnlyList<EventParameter>? parameters) => Send(service => {
    bool withPlayer = !skipAnyParams && UserModel.Instance._isProfileInitialized;
    service.Log(eventType, [.. parameters ?? [], .. withPlayer ? PlayerState.Describe(m_StartTimeGlobal) : []]);
  });

  private static void Track(string eventType, params EventParameter[] parameters) => EventTrack(eventType, skipAnyParams: false, parameters);

  // A fault on the way is itself an event: it must not come this way again.
  private static void Send(Action<IAnalytics> call) {
    if (_service is null || _isSending) return;
    _isSending = true;
    try {
      call(_service);
    } catch (Exception error) {
      if (!_hasFailed) Faults.Report(error, "analytics");
      _hasFailed = true;
    }
    _isSending = false;
  }
}
