namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>What a machine's feature game is played with. Machines whose feature needs no numbers hold this plain record.</summary>
public class FeatureGameData : IMachineRecord {
  public EFeatureGameType Type;

  public virtual void Transfer(RecordStream stream) => stream.Field(ref Type);
}
