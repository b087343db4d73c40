namespace Morvane.Game.Slots.MachineData;

/// <summary>A record that machine files carry. It names its fields once, for reading, writing and copying alike.</summary>
public interface IMachineRecord {
  void Transfer(RecordStream stream);
}
