namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>What a machine's collecting module is played with.</summary>
public class CollectingData : IMachineRecord {
  public ECollectingType Type;

  public virtual void Transfer(RecordStream stream) => stream.Field(ref Type);
}
