using System.Text;
using Morvane.Engine;
using Morvane.Game.App.Device;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Notifications;

namespace Morvane.Game.Services.Notifications;

/// <summary>Hands notifications to their provider while the player wants them. A provider that fails costs only the notification.</summary>
public sealed class LocalNotificationsService {
  public const int TEST_ID = 22000;

  private INotificationProvider? m_NotificationProvider;

  public enum Layouts {
    custom_notification = 0,
    custom_notification_free_spins = 1,
    custom_notification_daily_bonus = 2,
    custom_notification_hourly_bonus = 3,
    custom_notification_welcome_bonus = 4,
  }

  public enum Sound {
    notification_sound = 0,
  }

  public bool NotificationsEnabled {
    get => GameModel.Instance.GameState.NotificationsEnabled;
    set => GameModel.Instance.GameState.NotificationsEnabled = value;
  }

  public static string? ToBase64(string? str) => string.IsNullOrEmpty(str) ? str : Convert.ToBase64String(Encoding.UTF8.GetBytes(str));

  /// <summary>Keys and values by turns.</summary>
  public static string[]? PackUserData(IReadOnlyDictionary<string, string>? userData) =>
    userData is { Count: > 0 } ? [.. userData.SelectMany(entry => new[] { entry.Key, entry.Value })] : null;

  public static string? ToString(object? o) => o?.ToString();

  public void Initialize() {
    m_NotificationProvider = OutsideServices.Current.Notifications ?? new WindowNotificationProvider();
    Ask(provider => provider.Initialize());
  }

  public void DeInitialize() => Ask(provider => provider.DeInitialize());

  /// <summary>Switching them off also takes back those that wait.</summary>
  public void SetNotificationsActive(bool active) {
    NotificationsEnabled = active;
    GameModel.Instance.Save(instantSave: false);
    if (!active) ClearAllNotifications();
  }

  public bool AreNotificationsActive() => NotificationsEnabled;

  /// <remarks>All notifications look and sound alike, whichever layout and sound are named.</remarks>
  public void SendCustomNotification(
    DateTime showTime, string title, string text, int id, Layouts layoutsName = Layouts.custom_notification,
    Sound soundName = Sound.notification_sound
  ) {
    if (NotificationsEnabled) Ask(provider => provider.SendNotification(id, title, text, showTime));
  }

  public void SendCustomNotification(DateTime showTime, Layouts layout, int id) => SendCustomNotification(showTime, "", "", id, layout);

  public void CancelNotification(int id) => Ask(provider => provider.Cancel(id));

  public void ClearAllNotifications() => Ask(provider => provider.CancelAll());

  public void SetTestNotification() => SendTest(seconds: 20, "This is a test notification!", "Come to our game, please!!!");

  public void SetCustomTestNotification() => SendTest(seconds: 10, "Custom title", "Let's play!");

  private void SendTest(double seconds, string title, string text) {
    CancelNotification(TEST_ID);
    SendCustomNotification(Clock.Utc.AddSeconds(seconds).ToLocalTime(), title, text, TEST_ID);
  }

  private void Ask(Action<INotificationProvider> call) {
    if (m_NotificationProvider is { } provider) Faults.Guard("notifications", () => call(provider));
  }
}
