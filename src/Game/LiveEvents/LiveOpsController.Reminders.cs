/*
 * Plans the reminders from the End that ChooseEvent has set. OnFrame calls UpdateNotifcations on
 * each frame, but m_NextNotificationUpdateTime lets it through only every two minutes; setting
 * that field to default makes the next frame plan anew.
 */
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.LiveEvents;

// Three reminders before an event ends, and one when the next begins.
public sealed partial class LiveOpsController {
  public const int NOTIFICATION_24H_ID = 1000000, NOTIFICATION_14H_ID = 1000001, NOTIFICATION_2H_ID = 1000002, NOTIFICATION_START = 1000003;

  /// <summary>Seconds: so often they are planned anew, and so near none is planned.</summary>
  private const float MINUTES_2 = 120;

  private DateTime m_NextNotificationUpdateTime;

  private void UpdateNotifcations() {
    DateTime now = Now;
    // Leaving here does not move the next time on, so a player who reaches the level gets his
    // reminders on the following frame.
    if (m_NextNotificationUpdateTime > now || End == DateTime.MaxValue || GetItem(Stored.SlotID) is not { } item || !HasLevel) return;
    m_NextNotificationUpdateTime = now.AddSeconds(MINUTES_2);
    string lastChance = $"Last chance to play {item.Name}!";
    Remind(NOTIFICATION_24H_ID, hoursBefore: 24, $"Only one day left to play {item.Name}!",
      NotificationWrapper.Types.Alert);
    Remind(NOTIFICATION_14H_ID, hoursBefore: 14, lastChance, NotificationWrapper.Types.Alert);
    Remind(NOTIFICATION_2H_ID, hoursBefore: 2, lastChance, NotificationWrapper.Types.Alert);
    Remind(NOTIFICATION_START, hoursBefore: 0, "A new event has begun!", NotificationWrapper.Types.Default);
  }

  private void Remind(int id, int hoursBefore, string text, NotificationWrapper.Types type) {
    // With 30 hours left, the 24-hour reminder is due in 6 hours, or 21600 seconds; with 20 left
    // the result is negative and the reminder is cancelled.
    double seconds = (End.AddHours(-hoursBefore) - Now).TotalSeconds;
    if (seconds > MINUTES_2) NotificationWrapper.Notification(Math.Truncate(seconds), GameSettings.Current.Title, text, id, type);
    else NotificationWrapper.CancelNotification(id);
  }
}
