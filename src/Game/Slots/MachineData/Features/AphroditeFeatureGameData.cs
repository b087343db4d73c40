/*
 * Lists the jackpot steps, each pairing a required number of wilds with a percentage, a chance and
 * a list of spin counts. The base hands its Type to the stream before the list follows.
 */
namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>The ladder of jackpot shares that sticky wilds climb.</summary>
public sealed class AphroditeFeatureGameData : FeatureGameData {
  public List<JackpotBetInfo> JackpotInfos = [];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref JackpotInfos!);
  }

  public sealed class JackpotBetInfo : IMachineRecord {
    public int RequiredWildCount;
    public double JackpotPercentage;
    public float Chance;
    public List<int> SpinsCount = [];

    public void Transfer(RecordStream stream) {
      stream.Field(ref RequiredWildCount);
      stream.Field(ref JackpotPercentage);
      stream.Field(ref Chance);
      stream.Field(ref SpinsCount!);
    }
  }
}
