using Morvane.Engine;
using Morvane.Engine.Time;
using Morvane.Game.App.Profile;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Services.Analytics;

/// <summary>Reports what the player does and what goes wrong. It never fails towards its callers.</summary>
public static class AnalyticsWrapper {
  private static IAnalytics? _service;
  private static double _sessionStart;
  private static bool _isTrackingException;

  public static void InitializeAnalytics() {
    Faults.Sink ??= TrackException;
    _service = OutsideServices.GetAnalytics();
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(TrackScreenOpen);
    ScreenHolder.Instance.SIGNAL_POP_UP_CHANGED.Add(TrackScreenOpen);
    TrackSessionStart();
  }

  public static void TrackSessionStart() => _sessionStart = Clock.RealNow;

  /// <param name="buttonName">The class that holds the button, "/" and the method that the press calls.</param>
  public static void TrackButtonClick(string buttonName) => EventTrack("button_click", new EventParameter("button_name", buttonName));

  public static void TrackFirstRunEvent() => EventTrack("first_run");

  public static void TrackLevelUp() => EventTrack("level_up");

  public static void TrackScreenOpen(ScreenItem screenItem) {
    string machine = screenItem.Screen is LevelScreenView level ? $"/{level._CurrentSlotsDefinition._SlotId}" : "";
    EventTrack("screen_open", new EventParameter("screen_id", screenItem.GetPathId() + machine));
  }

  public static void TrackPurchaseFailed(string purchaseProductId, string gameProductId, string failureReason) => EventTrack(
    "purchase_failed", new("purchase_product_id", purchaseProductId), new("game_product_id", gameProductId), new("failure_reason", failureReason));

  /// <param name="grossAmount">In the currency that was paid.</param>
  /// <param name="baseCost">In <see cref="SettingsConstats.BaseCurrency"/>.</param>
  public static void TrackRealPayment(
    string paymentSystem, string purchaseToken, string purchaseProductId, string gameProductId, string currency, double grossAmount, double baseCost, long coinsBefore
  ) => EventTrack(
    "real_payment", new("payment_system", paymentSystem), new("purchase_token", purchaseToken), new("purchase_product_id", purchaseProductId),
    new("game_product_id", gameProductId), new("currency", currency), new("grossAmount", grossAmount), new("base_cost", baseCost),
    new("player_credits_before", coinsBefore));

  /// <summary>Where everything goes that fails, from whichever thread. Use <see cref="Faults.Report"/> to get here.</summary>
  public static void TrackException(Exception error, string where) {
    ErrorLog.Write($"{where}: {error}");
    if (SynchronizationContext.Current is MainThread) Send();
    else MainThread.Post(Send);

    void Send() {
      // Gathering an event may fail in its turn.
      if (_isTrackingException) return;
      _isTrackingException = true;
      EventTrack("exception", new EventParameter("exception_message", $"{where}: {error.Message}"));
      _isTrackingException = false;
    }
  }

  /// <summary>Reports an event with its own parameters, and then what there is to know of the player, once he is logged in.</summary>
  public static void EventTrack(string eventType, params EventParameter[] parameters) =>
    _service?.Log(eventType, UserModel.Instance._isProfileInitialized ? [.. parameters, .. PlayerState.Describe(_sessionStart)] : parameters);
}
