using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Tools.MachineData.Features;

/// <summary>
/// All pots pay the same, so some starts also win a little: it keeps two equal numbers of pots from paying the same sum. More would be spread
/// over many lines, and the free spins would have to wait for them.
/// </summary>
sealed class PotGrids(MachineDefinition machine, LuckyFeatureGameData data) : StartGrids(machine, data.BonusSpins.Select(row => row.BonusCount)) {
  private static readonly decimal[] LineWins = [0.1m, 0.2m];

  public override IEnumerable<GridWish> Winning() =>
    from start in base.Winning()
    from wish in LineWins.Select(win => start with { Pays = win, Count = 15 }).Prepend(start with { Count = 20 })
    select wish;
}
