namespace Morvane.Game.Services.Notifications;

/// <summary>Reminds the player of what gets ready by itself. Before <see cref="Initialize"/> every call is ignored.</summary>
public static class NotificationWrapper {
  private static LocalNotificationsService? m_LocalNotificationsService;

  /// <summary>The schedule is empty: whoever has something to remind of says so again.</summary>
  public static readonly Signal SignalPlanAnew = new();

  public enum Types {
    Default = 0,
    Alert = 1,
    Wheel = 2,
    Coin = 3,
  }

  public static LocalNotificationsService? Service => m_LocalNotificationsService;

  public static bool NotificationsEnabled => m_LocalNotificationsService?.AreNotificationsActive() ?? false;

  public static void Initialize() {
    if (m_LocalNotificationsService is null) (m_LocalNotificationsService = new()).Initialize();
    UserModel.SignalProfileCleared.Add(ClearAllNotifications);
  }

  public static void DeInitialize() {
    m_LocalNotificationsService?.DeInitialize();
    m_LocalNotificationsService = null;
  }

  /// <param name="id">Takes the place of a notification with the same id.</param>
  public static void Notification(double triggerinSeconds, string title, string text, int id, Types type = Types.Default) =>
    m_LocalNotificationsService?.SendCustomNotification(Clock.Utc.AddSeconds(triggerinSeconds).ToLocalTime(), title, text, id);

  public static void CancelNotification(int id) => m_LocalNotificationsService?.CancelNotification(id);

  public static void ClearAllNotifications() => m_LocalNotificationsService?.ClearAllNotifications();

  public static void SetNotificationsActive(bool active) {
    bool wasActive = NotificationsEnabled;
    m_LocalNotificationsService?.SetNotificationsActive(active);
    if (active && !wasActive) PlanAnew();
  }

  /// <summary>What was planned no longer holds: it was another profile's, or the player had switched it off.</summary>
  public static void PlanAnew() {
    ClearAllNotifications();
    SignalPlanAnew.Dispatch();
  }
}
