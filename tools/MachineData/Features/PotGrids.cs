using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Tools.MachineData.Features;

/// <summary>All pots pay the same, so some starts also win on a line: it keeps two equal numbers of pots from paying the same sum.</summary>
sealed class PotGrids(MachineDefinition machine, LuckyFeatureGameData data) : StartGrids(machine, data.BonusSpins.Select(row => row.BonusCount)) {
  private static readonly decimal[] LineWins = [0.5m, 1, 2];

  public override IEnumerable<GridWish> Winning() =>
    from start in base.Winning()
    from wish in LineWins.Select(win => start with { Pays = win, Count = 10 }).Prepend(start with { Count = 20 })
    select wish;
}
