namespace Morvane.Game.Tournaments.Records;

/// <summary>What is reported of a tournament that is over.</summary>
public sealed class TournamentTrackingData {
  public string tournamentName = "";
  public long prizePool, prizeWin;
  public int spins, targetPosition, realPosition, playersCount, tournamentLength, joinTime, leaveTime, finishedActive;
}
