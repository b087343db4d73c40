using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Tools.MachineData.Features;

/// <summary>What a machine's feature asks of the grids. A machine without a feature asks nothing.</summary>
class FeatureGrids {
  public static FeatureGrids For(MachineDefinition machine) => machine.FeatureRecord() switch {
    BooksFeatureGameData => new BooksGrids(machine),
    BonusSpinsFeatureGameData data => new StartGrids(machine, data.BonusSpins.Select(row => row.BonusCount)),
    LuckyFeatureGameData data => new PotGrids(machine, data),
    TigersFeatureGameData data => new TigerGrids(machine, data),
    { Type: EFeatureGameType.Devil } => new StartGrids(machine, [3]),
    { Type: EFeatureGameType.RezaRuzez } => new BasketGrids(machine),
    { Type: EFeatureGameType.SuperChip } => new ChipGrids(machine),
    null when machine.CollectingRecord() is { Type: ECollectingType.Angel } => new HeavenGrids(machine),
    _ => new FeatureGrids(),
  };

  /// <summary>Grids that the game must find as soon as the machine is open.</summary>
  public virtual IEnumerable<GridWish> Winning() => [];

  public virtual IEnumerable<GridWish> Losing() => [];

  /// <summary>Notes on each grid of the machine what the feature reads there.</summary>
  public virtual void Note(WinPrototypeVo grid) { }
}
