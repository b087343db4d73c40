namespace Morvane.Game.App.Profile;

/// <summary>On which days the player came, and what the sessions returned.</summary>
public sealed class ActivityStatsVO {
  public long DaysSinceFirstSession;
  public long RetentionDelay;
  public double PlayerActivity = 1;
  public double PlayerActivityLastWeek = 1;
  public List<double> RTPHistory = [];
  public int GameSession;
  public int DaysActive;
  public int DaysNonActive;
  public List<uint> DaysActivityHistory = [];
  public long LastTimeStampInSecond = -1;
  public bool NewGameSession;
  public bool RetentionDelayAction;
}
