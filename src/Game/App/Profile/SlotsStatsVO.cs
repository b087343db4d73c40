namespace Morvane.Game.App.Profile;

/// <summary>How often the player opened and spun one machine, and the free spins that wait there.</summary>
public sealed class SlotsStatsVO {
  public string SlotId = "";
  public long Spins;
  public long OpenGame;
  public long OpenGameOnceInSession;
  public FreeSpinsVo FreeSpinsData = new();
}

/// <summary>Free spins given as a reward, the bet they are played at and what they have won so far.</summary>
public sealed class FreeSpinsVo {
  public int Count;
  public long Bet;
  public long TotalWin;
}
