using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Tigers;

/// <summary>The spin starts the bonus; there is a choice for each of its games.</summary>
/// <param name="growth">What each of the chosen spins adds to the jackpot in the record.</param>
public sealed class TigersBonusPlan(TigersCollectingVo record, long growth) : SpinPlan {
  public override void Choose(int choice) {
    base.Choose(choice);
    record.Jackpot += growth * Spins.Count;
  }
}
