namespace Morvane.Tools.MachineData.Features;

/// <summary>A feature that starts on a grid with a certain number of its symbols, which pays nothing itself.</summary>
class StartGrids(MachineDefinition machine, IEnumerable<int> symbolCounts) : FeatureGrids {
  /// <summary>Under this multiplier the game looks up the grids that start a feature.</summary>
  private const float Label = -1;

  protected MachineDefinition Machine { get; } = machine;

  public override IEnumerable<GridWish> Winning() => symbolCounts.Select(symbols => Start(symbols, 50));

  protected GridWish Start(int symbols, int count) =>
    new() { Label = Label, Pays = 0, Count = count, Place = () => Placement.OnReels(Machine, Machine.Trigger!.Value, symbols) };
}
