using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData.Features;

/// <summary>The wheel starts when its chips fill a line, which pays as any other.</summary>
sealed class ChipGrids(MachineDefinition machine) : FeatureGrids {
  public override IEnumerable<GridWish> Winning() {
    int chip = machine.Trigger!.Value;
    var lines = LineDefinitions.GetLineDefinition(machine.Lines, machine.Reels);
    decimal pays = (decimal)machine.Symbols.First(symbol => symbol.Type == chip).PayTable().ClassicOccurances[^1].Win;
    yield return new() { Label = Markers.FeatureStart, Pays = pays, Count = 100, Place = () => Placement.OnLine(machine, chip, lines) };
  }
}
