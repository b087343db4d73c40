namespace Morvane.Game.Tournaments.Records;

/// <summary>One tournament and all who take part, as stored between two starts of the game.</summary>
public sealed class TournamentDataVo {
  public List<PlayerData> Players = [];
  public long InitialJackpot;
  public float TimerLength;
  public float CreditsToPTs;
  /// <summary>Where the player should end, as a part of the field: 0 is the first place.</summary>
  public float Difficulty;
  /// <summary>The tournament's machine.</summary>
  public string Type = "";
  public ETournamentState CurrentState;
  public int Step;
  public SerializableDateTime StartTime;
  public int SpinsCount;
  /// <summary>Seconds that were left when the player joined; -1 before that.</summary>
  public int Joined = -1;
  /// <summary>Seconds that were left at the player's last spin; -1 before the first.</summary>
  public int Left = -1;
}

public enum ETournamentState {
  RUNNING = 0,
  FINISHED = 1,
  CLAIMING = 2,
  CLAIMED = 3,
}
