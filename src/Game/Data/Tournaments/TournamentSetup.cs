namespace Morvane.Game.Data.Tournaments;

/// <summary>A kind of tournament: its machine, its size and its length.</summary>
public sealed class TournamentSetup(
  string slotDefinition, int playersMin, int playersMax, float betRate, int duration, float avgDifficulty
) {
  public string TournamentType = slotDefinition;
  public int PlayersMin = playersMin;
  /// <summary>The number of players stays below this.</summary>
  public int PlayersMax = playersMax;
  public float BetRateConst = betRate;
  /// <summary>Seconds.</summary>
  public int Duration = duration;
  public float AvgDifficulty = avgDifficulty;
}
