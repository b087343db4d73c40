namespace Morvane.Game.Slots.Outcome.Ride;

/// <summary>The days that have passed since the last one with play.</summary>
/// <param name="_Update">A new day has begun.</param>
/// <param name="_ActiveDaysHistory">0 for each day without play, and 1 for today.</param>
/// <param name="_RetentionDelay">How many had none.</param>
public sealed record UserGameSesseionInfo(bool _Update, List<uint> _ActiveDaysHistory, long _RetentionDelay) {
  /// <summary>On a clock that was set back it is still the same day.</summary>
  public static UserGameSesseionInfo GetUserSessionInfo(long lastTimeStamp, long currentTimeStamp, long interval) {
    long count = (currentTimeStamp - lastTimeStamp) / interval;
    return count <= 0 ? new(_Update: false, [], _RetentionDelay: 0) : new(_Update: true, [.. new uint[count - 1], 1], count - 1);
  }
}
