using Morvane.Game.Data.Machines;
using Morvane.Tests.Game.Slots;

namespace Morvane.Tests.Game.Kills;

/// <summary>The wheel of SUPER CHIP and the baskets of RAZOZ 77 are decided with their spin: no later press changes the prize.</summary>
public sealed class BonusGameRows : IKillRows {
  public IEnumerable<Kill> Rows => [
    new("the chip wheel", game => game.ToMachine(SlotsFactory.SlotDefChipRunnerNew), _ => BonusGameTests.StartFeature()) {
      Cause = SlotRows.Spins,
    },
    new("the baskets", game => game.ToMachine(SlotsFactory.SlotDefRezaRuzezNew), _ => BonusGameTests.StartFeature()) { Cause = SlotRows.Spins },
  ];
}
