using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.Wheels;

// One reminder when the free spin is ready, and more for as long as it isn't taken.
public sealed partial class LuckyWheelButtonScript {
  private const int LastNewSession = 2, Hour = 3600;

  // Hours from one reminder to the next
  private static readonly long[] GapsOfNewPlayers = [3, 6, 24, 3, 24, 3, 24, 24, 36, 48], Gaps = [5, 24, 5, 24, 5, 24, 24, 36, 48, 48];

  private static long[] m_Times => Profile.SessionCounter <= LastNewSession ? GapsOfNewPlayers : Gaps;

  private static ref int FirstReminder => ref GameModel.Instance.GameState.LastNotificationLuckySpinBonusId;

  public static void CancelNotification() {
    for (int i = 0; i <= m_Times.Length; i++) NotificationWrapper.CancelNotification(FirstReminder + i);
  }

  /// <summary>Goes by the timer; the reminders whose moment has passed are left out.</summary>
  public static void CreateNewNotification() {
    CancelNotification();
    FirstReminder += m_Times.Length + 1;
    GameModel.Instance.Save(instantSave: false);
    long seconds = (long)MathF.Round(GetLuckyTimerFloat());
    for (int i = 0; i <= m_Times.Length; i++) {
      if (i > 0) seconds += m_Times[i - 1] * Hour;
      if (seconds <= 0) continue;
      NotificationWrapper.Notification(seconds, GameSettings.Current.Title, "A free spin of the lucky wheel is waiting!", FirstReminder + i,
        NotificationWrapper.Types.Wheel);
    }
  }
}
