using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData.Features;

/// <summary>
/// The player gathers all lines of every symbol, and waits longest for the dearest three. Each of their lines has grids of its own, alone
/// and with a second one, so that none is rarer than the others and sums of cheaper lines don't crowd them out.
/// </summary>
sealed class HeavenGrids(MachineDefinition machine) : FeatureGrids {
  public override IEnumerable<GridWish> Winning() =>
    from symbol in machine.Symbols.TakeLast(3)
    from times in new[] { 1, 2 }
    let pays = times * symbol.PayTable().ClassicOccurances[^1].Win
    from line in LineDefinitions.GetLineDefinition(machine.Lines, machine.Reels)
    select new GridWish {
      Label = pays, Pays = (decimal)pays, Count = 12, More = 12, Place = () => Placement.OnLine(machine, symbol.Type, [line]),
    };
}
