/*
 * Kill rows for machines whose features are started directly rather than by waiting for a lucky
 * spin. They share one preparation, one decision and one cause, and differ only in the machine.
 */
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Trials;

namespace Morvane.Tests.Game.Kills;

/// <summary>What a feature brings is decided with the spin that starts it: no later press changes the prize.</summary>
public sealed class FeatureRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    Feature("free spins of the deep sea", SlotsFactory.SlotDefDeepSeaNew),
    Feature("free spins of the jeweller", SlotsFactory.SlotDefJewelleryNew),
    Feature("free spins of the unicorn", SlotsFactory.SlotDefLuckyNew),
    Feature("free spins of the book with five reels", SlotsFactory.SlotDefBooks),
    Feature("free spins of the book with six reels", SlotsFactory.SlotDefBooks6),
    Feature("the wheel of SUPER CHIP", SlotsFactory.SlotDefChipRunnerNew),
    Feature("the baskets of RAZOZ 77", SlotsFactory.SlotDefRezaRuzezNew),
  ];

  /// <summary>
  /// Neither Until nor Finish is set, so the test clicks the whole feature away. The coins at its
  /// end must equal those of a start made from the copy taken just after the decision.
  /// </summary>
  private static Kill Feature(string name, string machine) =>
    new(name, game => game.ToMachine(machine), _ => LevelEngineBoss.Instance.ZadelFeatureHru()) { Cause = SlotRows.Spins };
}
