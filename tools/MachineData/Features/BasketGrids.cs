using Morvane.Game.Slots.MachineData;

namespace Morvane.Tools.MachineData.Features;

/// <summary>The prize of the baskets stands on the grid that starts them, so the share of the grids is its chance.</summary>
sealed class BasketGrids(MachineDefinition machine) : StartGrids(machine, []) {
  private static readonly (int Prize, int Grids)[] Prizes = [(10, 35), (20, 30), (30, 20), (40, 10), (50, 5)];

  public override IEnumerable<GridWish> Winning() =>
    Prizes.Select(entry => Start(3, entry.Grids) with { Note = grid => grid.SetParameter(PrototypeConsts.FeatureMultiplier, entry.Prize) });
}
