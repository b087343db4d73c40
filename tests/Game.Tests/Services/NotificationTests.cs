/*
 * Checks the local notifications: that the schedule survives the end of a game, which notices the
 * player then sees, and the date arithmetic behind the reminders. The restart tests open two games
 * one after the other on the same data folder, the second at a later date. Seen runs the game
 * second by second and collects the notices on the screen.
 */
using System.Globalization;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Services.Notifications;
using Morvane.Tests.Game.LiveEvents;

namespace Morvane.Tests.Game.Services;

public sealed class NotificationTests : IDisposable {
  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  [Fact]
  public void The_schedule_outlives_a_restart_and_what_falls_due_is_shown() {
    using (new StartedGame(_data.Path).ToMenu()) {
      NotificationWrapper.Notification(90, "city", "ready", id: 1);
      NotificationWrapper.Notification(60, "city", "nearly ready", id: 4);
      NotificationWrapper.Notification(60, "wheel", "ready", id: 300_000);
      // The next call uses the same id and so replaces this one, while id 3 is cancelled; neither
      // may be seen later.
      NotificationWrapper.Notification(3620, "replaced", "by the next one", id: 2);
      NotificationWrapper.Notification(3630, "city", "", id: 2);
      NotificationWrapper.Notification(3640, "cancelled", "", id: 3);
      NotificationWrapper.CancelNotification(3);
    }
    using (var game = new StartedGame(_data.Path, date: new DateTime(2026, 1, 5, 13, 0, 0, DateTimeKind.Utc)).ToMenu()) {
      // The notices at 60 and 90 seconds fell due while no game was running. Of the two for the
      // city only the later, "ready", is shown; the one at 3630 seconds comes up during this
      // minute.
      Assert.Equal(["city: Let's play!", "city: ready", "wheel: ready"], Seen(game, seconds: 60).Order());
      NotificationWrapper.Service!.SetTestNotification();
      NotificationWrapper.Service.SetCustomTestNotification();
      Assert.Equal(["Custom title: Let's play!"], Seen(game, seconds: 30));
      NotificationWrapper.Service.SendCustomNotification(Clock.Utc.ToLocalTime(), LocalNotificationsService.Layouts.custom_notification, id: 6);
      Assert.Equal([": Let's play!"], Seen(game, seconds: 10));

      NotificationWrapper.Notification(5, "scheduled before", "", id: 4);
      // Switching off also drops what was scheduled before, and nothing new is taken on. The
      // choice outlives the restart below.
      NotificationWrapper.SetNotificationsActive(false);
      NotificationWrapper.Notification(5, "scheduled after", "", id: 5);
      Assert.Empty(Seen(game, seconds: 30));
    }
    using (new StartedGame(_data.Path).ToMenu()) Assert.False(NotificationWrapper.NotificationsEnabled);
  }

  [Fact]
  public void Who_comes_back_when_the_next_event_has_begun_is_told_of_it() {
    using (var game = new StartedGame(_data.Path, date: RotationTests.DevilBegins.AddHours(1)).ToMenu()) {
      StartedGame.Profile.PlayerLevel = 30;
      Ledger.Keep();
      game.Run(1);
    }
    // The first game closed about an hour after DevilBegins and this one opens at hour 80, so the
    // next event began while no game was running.
    using (var game = new StartedGame(_data.Path, date: RotationTests.DevilBegins.AddHours(80)).ToMenu())
      Assert.Contains($"{GameSettings.Current.Title}: A new event has begun!", Seen(game, seconds: 20));
  }

  /// <summary>
  /// The hours from 9 to 21 are allowed and 21:00 itself still counts. One minute later moves to 9
  /// the next morning, and too early a time moves to 9 the same day; the minutes stay as they were.
  /// </summary>
  [Theory]
  [InlineData("01-05 21:00", "01-05 21:00")]
  [InlineData("01-05 21:01", "01-06 09:01")]
  [InlineData("01-05 07:15", "01-05 09:15")]
  public void A_reminder_in_the_night_waits_for_the_morning(string time, string expected) =>
    Assert.Equal(At(expected), At(time).CorrectHoursMoveToNextSafeInterval(9, 21));

  [Fact]
  public void Days_and_hours_are_found() {
    DateTime monday = At("01-05 07:15");
    // 5 January 2026 is a Monday: the first Monday is the day itself and the next one a week
    // later, both with the time of day kept.
    Assert.Equal((monday, monday.AddDays(7)), (monday.GetFirstWeekday(DayOfWeek.Monday), monday.GetNextWeekday(DayOfWeek.Monday)));
    Assert.Equal(At("01-31 00:00"), monday.GetLastDayOfMonth());
    Assert.Equal(At("01-05 07:40"), monday.CorrectMinutesTimeRange(40, 40));
    // Both ends of the range can be drawn, and fifty draws leave hardly a chance that one of the
    // two hours is missing.
    Assert.Equal([At("01-05 18:00"), At("01-05 19:00")],
      Enumerable.Range(0, 50).Select(_ => monday.CorrectHoursTimeRangeResetMinutes(18, 19)).Distinct().Order());
  }

  [Fact]
  public void What_travels_with_a_notification_is_packed() {
    // Key and value follow each other in one flat list. "é" is the two bytes C3 A9 in UTF-8, which
    // are w6k= in Base64.
    Assert.Equal(["7", "w6k="], LocalNotificationsService.PackUserData(new Dictionary<string, string> {
      [LocalNotificationsService.ToString(7)!] = LocalNotificationsService.ToBase64("é")!,
    })!);
    Assert.Null(LocalNotificationsService.PackUserData(new Dictionary<string, string>()));
  }

  private static DateTime At(string time) => DateTime.Parse($"2026-{time}", CultureInfo.InvariantCulture);

  /// <summary>
  /// Looks once a second before each step, so a notice that comes and goes between two looks is
  /// missed. One that stays for several looks counts once, thanks to the set.
  /// </summary>
  private static HashSet<string> Seen(StartedGame game, int seconds) {
    HashSet<string> seen = [];
    for (Notices notices = Notices.Instance; seconds-- > 0; game.Run(1))
      if (notices.Notice.Object.Active) seen.Add($"{notices.NoticeTitle.Text}: {notices.NoticeText.Text}");
    return seen;
  }
}
