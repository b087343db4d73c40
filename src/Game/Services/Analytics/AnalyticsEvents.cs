namespace Morvane.Game.Services.Analytics;

/// <summary>The names of events, as those who read them know them.</summary>
public static class AnalyticsEvents {
  public const string
    EventLevelUp = "level_up",
    EventRealPayment = "real_payment",
    EventPurchaseRestored = "purchase_restored",
    EventPurchaseFailed = "purchase_failed",
    EventButtonClick = "button_click",
    EventScreenOpen = "screen_open",
    EventException = "exception";
}
