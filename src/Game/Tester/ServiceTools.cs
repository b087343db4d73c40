/*
 * Adds debug buttons that try out notifications, the cloud and the analytics calls, and that list
 * the levels or wipe the profile. AddButtons only registers the actions; they run when a button is
 * pressed.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.Tester;

/// <summary>The tester's buttons for the world outside.</summary>
public static class ServiceTools {
  public static void AddButtons() {
    // Without a notification service the press does nothing.
    GuiButtonManager.AddButton("Notification in 10 s", () => NotificationWrapper.Service?.SetCustomTestNotification());
    GuiButtonManager.AddButton("Notification in 20 s", () => NotificationWrapper.Service?.SetTestNotification());
    GuiButtonManager.AddButton("Next trouble of the cloud", NextTrouble);
    GuiButtonManager.AddButton("Try the call log", TryCallLog);
    GuiButtonManager.AddButton("List the levels", ProfileHelper.TestLog);
    GuiButtonManager.AddButton("Wipe the profile and quit", UserModel.Instance.ClearProfile);
  }

  /// <summary>Marks the log as a tester's, and makes the calls for which the game itself has no moment.</summary>
  public static void TryCallLog() {
    AnalyticsWrapper.TrackTester();
    AnalyticsWrapper.TrackHourlyBonus(pointer: 1);
    // A value of 0 makes the call without reporting any coins as earned; the spending below does
    // the same.
    AnalyticsWrapper.TrackEarnVirtualCurrency("coins", value: 0, source: "tester");
    AnalyticsWrapper.TrackSpendVirtualCurrency("coins", value: 0, source: "tester");
  }

  private static void NextTrouble() {
    var troubles = GameSettings.Current.Troubles;
    // Steps through the troubles in a circle. A missing entry counts as 0, so the first press sets
    // 1; with four members, 3 leads to (3 + 1) % 4 = 0. This needs the members numbered from 0
    // without gaps.
    troubles["Cloud"] = (Trouble)(((int)troubles.GetValueOrDefault("Cloud") + 1) % Enum.GetValues<Trouble>().Length);
    AnalyticsWrapper.TrackDebug($"trouble of the cloud: {troubles["Cloud"]}");
  }
}
