namespace Morvane.Game.Services.Notifications;

/// <summary>Finds days and hours at which a reminder is welcome.</summary>
public static class DateTimeExtensions {
  /// <summary>The first such weekday, the start itself included.</summary>
  public static DateTime GetFirstWeekday(this DateTime start, DayOfWeek day) => start.AddDays((day - start.DayOfWeek + 7) % 7);

  public static DateTime GetNextWeekday(this DateTime start, DayOfWeek day) => start.AddDays(1).GetFirstWeekday(day);

  /// <summary>The same day at an hour by lot, both ends included.</summary>
  public static DateTime CorrectHoursTimeRange(this DateTime dateTime, int startHours, int endHours) =>
    dateTime.AddHours(Randomizer.Range(startHours, endHours + 1) - dateTime.Hour);

  public static DateTime CorrectMinutesTimeRange(this DateTime dateTime, int startMinutes, int endMinutes) =>
    dateTime.AddMinutes(Randomizer.Range(startMinutes, endMinutes + 1) - dateTime.Minute);

  public static DateTime CorrectHoursTimeRangeResetMinutes(this DateTime dateTime, int startHours, int endHours) =>
    dateTime.CorrectHoursTimeRange(startHours, endHours).AddMinutes(-dateTime.Minute);

  public static DateTime GetLastDayOfMonth(this DateTime dateTime) =>
    dateTime.Date.AddDays(DateTime.DaysInMonth(dateTime.Year, dateTime.Month) - dateTime.Day);

  /// <summary>Moves a time in the night to the first hour of the day that follows it.</summary>
  public static DateTime CorrectHoursMoveToNextSafeInterval(this DateTime dateTime, int startHours, int endHours) {
    if (dateTime.Hour < startHours) return dateTime.AddHours(startHours - dateTime.Hour);
    bool isLate = dateTime.Hour > endHours || dateTime.Hour == endHours && dateTime.Minute > 0;
    return isLate ? dateTime.AddDays(1).AddHours(startHours - dateTime.Hour) : dateTime;
  }
}
