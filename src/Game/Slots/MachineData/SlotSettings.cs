using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.MachineData;

/// <summary>The shape of a machine: its grid, its pay lines and the wins that its prepared grids offer.</summary>
public sealed class SlotSettings : IMachineRecord {
  public Vector2IntSer Size;
  public ELinesDefinitions LineDefinition;
  public bool RemoveDuplicateWinLines;
  public List<float> WantedMulitpliers = [];
  public EFeatureGameType FeatureGameType;

  public void Transfer(RecordStream stream) {
    stream.Field(ref Size);
    stream.Field(ref LineDefinition);
    stream.Field(ref RemoveDuplicateWinLines);
    stream.Field(ref WantedMulitpliers!);
    stream.Field(ref FeatureGameType);
  }
}
