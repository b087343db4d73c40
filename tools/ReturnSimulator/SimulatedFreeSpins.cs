using Morvane.Game.Data.Machines;
using Morvane.Game.Machines.Books;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.ReturnSimulator;

/// <summary>The free spins of the book machines, decided as the machines do it.</summary>
static class SimulatedFreeSpins {
  /// <summary>What the spin that starts them wins with all of them; none on other machines.</summary>
  public static long? Play(SlotsDefinition machine, long bet, Func<float> brain) {
    var data = WinPrototypes.Instance.SlotsData[machine.SlotDataLevelPrefabId];
    if (data.FeatureGameData is not BooksFeatureGameData || BooksFeatureGameUtils.DrawStart(data) is not { } start) return null;
    var plan = new BooksFeaturePlan(data, start.GetParameter(PrototypeConsts.FeatureMultiplier) - start.BetWinMultiplier,
      () => WinPrototypes.Instance.GetPrototype(brain(), machine.SlotDataLevelPrefabId)!);
    return WinAmount.Coins(bet, start.BetWinMultiplier) + plan.Spins.Sum(spin => (long)(bet * plan.Worth(spin)));
  }
}
