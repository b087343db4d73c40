namespace Morvane.Game.Tournaments.Records;

/// <summary>How the player ended in past tournaments of one kind; the next one's difficulty follows from it.</summary>
public sealed class TournamentHistoryDataVO {
  public string TournamentType = "";
  public List<float> LastPositionsHistory = [];
  public List<float> OnBoardingPositions = [];
  public List<float> DifficultyHistory = [];
}
