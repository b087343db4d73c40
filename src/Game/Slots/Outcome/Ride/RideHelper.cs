/*
 * Splits play into sessions using stored time stamps, and turns the days between them into
 * activity figures. RecountGameSessionBeforeSpin compares the stamps with the present, flags a new
 * session, then renews them and saves the profile. UpdatePlayerActivity works on the day history
 * alone and doesn't touch those stamps.
 */
namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>Tells game sessions apart by the pauses between spins, and keeps on which days the player came.</summary>
public static class RideHelper {
  private const string SinceLastSpin = "timeStampMinId", SinceStart = "timeStampMaxId", FirstSpin = "timeStampFirstId",
    LastSpin = "timeStampLastSpin";
  private const long Hour = 3600, Day = 24 * Hour;
  private const int DaysKept = 30, Week = 7;

  /// <summary>A session ends after an hour without a spin, or after half an hour once it has lasted two.</summary>
  public static void RecountGameSessionBeforeSpin() {
    var (time, profile) = (TimeManager.Instance, UserModel.Instance.UserProfileVo);
    PlayerRideVO ride = profile.PlayerRideVO;
    // Without this stamp there is no earlier spin to measure from, so a session opens with
    // duration 0.
    if (!time.IsTimeStampExist(SinceLastSpin)) {
      (ride.Stats.NewGameSession, ride.SessionDuration) = (true, 0);
      time.CreateTimeStamp(SinceLastSpin);
      time.CreateTimeStamp(FirstSpin);
    }
    if (!time.IsTimeStampExist(SinceStart)) time.CreateTimeStamp(SinceStart);
    if (!time.IsTimeStampExist(LastSpin)) time.CreateTimeStamp(LastSpin);

    long pause = time.GetTimeStampTime(SinceLastSpin, absoluteTimeStamp: false),
      age = time.GetTimeStampTime(SinceStart, absoluteTimeStamp: false);
    // A pause of 40 minutes (2400 s) ends a session older than 7200 s, but a younger one goes on.
    if (pause > Hour || pause > Hour / 2 && age > 2 * Hour) {
      // The ended session runs from its first spin to its last, without the pause. Both stamps
      // must be read before they are renewed below.
      ride.SessionDuration =
        time.GetTimeStampTime(LastSpin, absoluteTimeStamp: true) - time.GetTimeStampTime(FirstSpin, absoluteTimeStamp: true);
      ride.Stats.NewGameSession = true;
      time.CreateTimeStamp(SinceStart);
      time.CreateTimeStamp(FirstSpin);
    }
    // Renewed on every spin, so the next call measures the pause from this one.
    time.CreateTimeStamp(SinceLastSpin);
    time.CreateTimeStamp(LastSpin);
    profile.Save();
  }

  /// <summary>For the beginning of a session. Days count from the last one with play, not by the calendar.</summary>
  public static void UpdatePlayerActivity(ActivityStatsVO statsVo, long currentTimeStamp) {
    var days = statsVo.DaysActivityHistory;
    if (days.Count == 0) {
      days.Add(1);
      (statsVo.DaysNonActive, statsVo.DaysSinceFirstSession, statsVo.RetentionDelay) = (0, 0, 0);
      statsVo.LastTimeStampInSecond = currentTimeStamp;
      statsVo.DaysActive++;
    } else if (UserGameSesseionInfo.GetUserSessionInfo(statsVo.LastTimeStampInSecond, currentTimeStamp, Day) is { _Update: true } info) {
      days.AddRange(info._ActiveDaysHistory);
      (statsVo.RetentionDelay, statsVo.RetentionDelayAction) = (info._RetentionDelay, true);
      statsVo.LastTimeStampInSecond = currentTimeStamp;
      statsVo.DaysActive++;
      // The list ends with today's 1, so the rest are idle days. Returning three days after the
      // first session adds 0, 0, 1: DaysActive 2, DaysNonActive 2, DaysSinceFirstSession 3.
      statsVo.DaysNonActive += info._ActiveDaysHistory.Count - 1;
      statsVo.DaysSinceFirstSession = statsVo.DaysActive + statsVo.DaysNonActive - 1;
    }
    // Drops the oldest entries from the front, as today is at the end.
    days.RemoveRange(0, Math.Max(0, days.Count - DaysKept));
    statsVo.PlayerActivity = statsVo.DaysActive >= 2 ? (float)statsVo.DaysActive / (statsVo.DaysActive + statsVo.DaysNonActive) : 1;
    // Takes up to seven days before today. A lone first day is used itself, since leaving it out
    // would mean dividing by 0. From 1, 0, 0, 1 the week is 1, 0, 0, which gives 1/3.
    var week = days.Count > 1 ? days[Math.Max(0, days.Count - 1 - Week)..^1] : days;
    statsVo.PlayerActivityLastWeek = (float)week.Count(day => day == 1) / week.Count;
  }
}
