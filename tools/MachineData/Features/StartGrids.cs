using Morvane.Game.Slots.MachineData;

namespace Morvane.Tools.MachineData.Features;

/// <summary>A feature that starts on a grid with a certain number of its symbols, which pays nothing itself.</summary>
class StartGrids(MachineDefinition machine, IEnumerable<int> symbolCounts) : FeatureGrids {
  protected MachineDefinition Machine { get; } = machine;

  public override IEnumerable<GridWish> Winning() => symbolCounts.Select(symbols => Start(symbols, 50));

  protected GridWish Start(int symbols, int count) =>
    new() { Label = Markers.FeatureStart, Pays = 0, Count = count, Place = () => Placement.OnReels(Machine, Machine.Trigger!.Value, symbols) };
}
