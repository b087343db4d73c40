/*
 * Kill rows for the free spins of five machines, each started directly once its machine is open.
 * The copies taken while the free spins play must all restart with the coins of their end.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Kills;

public sealed class FreeSpinsRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    FreeSpins("the deep sea", SlotsFactory.SlotDefDeepSeaNew),
    FreeSpins("the jeweller", SlotsFactory.SlotDefJewelleryNew),
    FreeSpins("the unicorn", SlotsFactory.SlotDefLuckyNew),
    FreeSpins("the book with five reels", SlotsFactory.SlotDefBooks),
    FreeSpins("the book with six reels", SlotsFactory.SlotDefBooks6),
  ];

  private static Kill FreeSpins(string name, string machine) =>
    new($"free spins of {name}", game => game.ToMachine(machine), _ => LevelEngineBoss.Instance.ZadelFeatureHru()) { Cause = SlotRows.Spins };
}
