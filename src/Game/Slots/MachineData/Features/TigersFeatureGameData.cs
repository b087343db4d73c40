/*
 * Holds the games to choose from, each with its number of spins, a low and a high range of wanted
 * multipliers, a count of wins for either, and its feature items. Transfer passes the base's Type,
 * then FeatureSymbol, then the list.
 */
namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>The three bonus games between which the player of the tiger machine chooses.</summary>
public sealed class TigersFeatureGameData : FeatureGameData {
  public int FeatureSymbol = -1;
  public List<GameTypesData> GameTypes = [];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref FeatureSymbol);
    stream.Field(ref GameTypes!);
  }

  public sealed class GameTypesData : IMachineRecord {
    public int NumberOfSpins;
    public float WantedMultiplayerEachLowMin;
    public float WantedMultiplayerEachLowMax;
    public int WinsCountLow;
    public float WantedMultiplayerEachHeightMin;
    public float WantedMultiplayerEachHeightMax;
    public int WinsCountHeight;
    public List<int> FeatureItems = [];

    /// <summary>
    /// Reading, writing and copying all go through here, so a new field must be named here too or
    /// it is lost.
    /// </summary>
    public void Transfer(RecordStream stream) {
      stream.Field(ref NumberOfSpins);
      stream.Field(ref WantedMultiplayerEachLowMin);
      stream.Field(ref WantedMultiplayerEachLowMax);
      stream.Field(ref WinsCountLow);
      stream.Field(ref WantedMultiplayerEachHeightMin);
      stream.Field(ref WantedMultiplayerEachHeightMax);
      stream.Field(ref WinsCountHeight);
      stream.Field(ref FeatureItems!);
    }
  }
}
