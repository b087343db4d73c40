namespace Morvane.Game.Tournaments.Records;

/// <summary>
/// Stands in the profile for the last tournament of a type whose prize was given. It is written with the coins, so the tournament's
/// own file may lag behind without paying twice.
/// </summary>
public sealed class PaidTournament {
  public string Type = "";
  public long StartTicks;
}
