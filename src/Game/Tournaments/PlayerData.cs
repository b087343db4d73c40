using Morvane.Game.Data.Tournaments;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Tournaments;

/// <summary>One who takes part in a tournament: the player or an opponent.</summary>
public sealed class PlayerData {
  public string Nick = "";
  /// <summary>Coins won in the tournament; they decide the place.</summary>
  public long Value;
  public EAiTypes CurrentEAi;
  public float Difficulty;
  public long CurrentBet;
  public long TotalBet;
  /// <summary>The part of the tournament after which an opponent stops.</summary>
  public float ActiveTime;
  /// <summary>The part of the tournament after which this one joins.</summary>
  public float FromTime;

  [NotStored] public long LastValue;
  [NotStored] public string ConnectedTournament = "";
}
