/*
 * Kills the game around the start of the free spins on two book machines, where the count of spins
 * played must move together with the coins.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Tests.Game.Kills;

public sealed class BooksRows : IKillRows {
  public IEnumerable<Kill> Rows => [FreeSpins("five reels", SlotsFactory.SlotDefBooks), FreeSpins("six reels", SlotsFactory.SlotDefBooks6)];

  private static Kill FreeSpins(string name, string machine) =>
    new($"free spins on {name}", game => game.ToMachine(machine), _ => LevelEngineBoss.Instance.ZadelFeatureHru()) { Cause = SlotRows.Spins };
}
