using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Game.Machines.Aphrodite;

// The free spins pay no lines. Wilds come and stay, and their number, which is drawn first, decides the share of the jackpot.
public sealed partial class AphroditeRules {
  public List<AphroditeFeatureGameData.JackpotBetInfo> JackpotInfos => (Data.FeatureGameData as AphroditeFeatureGameData)?.JackpotInfos ?? [];
  public int? Wild => Data.Wild;

  /// <summary>The jackpot goes by the highest bet, whichever the player has chosen.</summary>
  public long MaxBet => BetRange(Machine._SlotId).Max;

  public static (long Min, long Max) BetRange(string slotId) {
    var rows = AllDefinitions.Economy.GetBetsConfigList(slotId);
    return (rows.Min(row => Math.Min(row.MinBet, row.MaxBet)), rows.Max(row => Math.Max(row.MinBet, row.MaxBet)));
  }

  /// <summary>The step of the ladder that so many wilds have reached; the lowest when they have reached none.</summary>
  public static int CurrentJackpotindex(List<AphroditeFeatureGameData.JackpotBetInfo> collection, int currentWildCount) {
    int exact = collection.FindIndex(row => row.RequiredWildCount == currentWildCount);
    return exact >= 0 ? exact : Math.Max(collection.FindLastIndex(row => row.RequiredWildCount < currentWildCount), 0);
  }

  public static long Share(AphroditeFeatureGameData.JackpotBetInfo row, long jackpot) => (long)(row.JackpotPercentage * jackpot);

  /// <summary>No grid starts the free spins; only a loss can be asked for.</summary>
  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) =>
    Data.LosePrototypes.FindAll(grid => Multipliers.AreEqual(grid.BetWinMultiplier, mulitiplier)) is { Count: > 0 } grids
      ? Randomizer.RandomFromList(grids) : null;

  /// <summary>Each number of spins that can be won, once.</summary>
  public List<int> GetAllSpinsMerged() => [.. JackpotInfos.SelectMany(row => row.SpinsCount).Distinct()];

  /// <summary>False when the data doesn't allow it; then the bars stay complete, for a day on which it does.</summary>
  private bool PlanFreeSpins(AphroditePlan plan) {
    var losing = Data.PlainLosses();
    if (Wild is not { } wild || losing.Count == 0 || !JackpotInfos.Exists(row => row.Chance > 0)
      || JackpotInfos.Exists(row => row.SpinsCount.Count == 0)) {
      ReportOnce("the free spins can't be planned from their data");
      return false;
    }
    var desired = Draw(JackpotInfos, row => row.Chance)!;
    plan.SpinsCount = Randomizer.RandomFromList(desired.SpinsCount);
    PlaceWilds(plan, desired.RequiredWildCount, new(Data, wild, losing));
    plan.JackpotValue = TakeJackpot();
    plan.Jackpot = plan.AddPrize(GetFinalJackpot(plan));
    return true;
  }

  private long GetFinalJackpot(AphroditePlan plan) =>
    Share(JackpotInfos[CurrentJackpotindex(JackpotInfos, plan.WildCounts.LastOrDefault())], plan.JackpotValue);

  /// <summary>The last spin brings all that are missing.</summary>
  private static void PlaceWilds(AphroditePlan plan, int wilds, StayingSymbols staying) {
    for (int spinsLeft = plan.SpinsCount, reminingWildCount = wilds; spinsLeft > 0 && reminingWildCount > 0; spinsLeft--) {
      int coming = spinsLeft == 1 ? reminingWildCount : Randomizer.Range(0, (reminingWildCount + 1) / 2);
      reminingWildCount -= coming;
      plan.Spins.Enqueue(staying.Land(coming, isLast: spinsLeft == 1));
      plan.WildCounts.Enqueue(wilds - reminingWildCount);
    }
  }

  /// <summary>It starts anew in the same step. Its counters stand still until the feature game has shown the win.</summary>
  private long TakeJackpot() {
    const string id = JackpotManazer.JackpotAphrodite;
    if (IsSimulated) return (long)JackpotManazer.GetSimulatedJackpot(id, Machine._SlotId, MaxBet);
    long value = (long)JackpotManazer.Instance.GetJackpot(id, Machine._SlotId, MaxBet);
    JackpotManazer.Instance.Pause();
    JackpotManazer.Instance.JackpotWin(id, withNotification: false);
    return value;
  }
}
