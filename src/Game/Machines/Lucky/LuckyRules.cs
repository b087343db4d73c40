using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Lucky;

/// <summary>
/// Pots of gold bring free spins without lines. How many pots these collect is drawn first and then spread over the spins; each pot
/// keeps its cell and pays the same.
/// </summary>
[RulesOf("LuckyNew")]
public sealed class LuckyRules : MachineRules {
  private int reminingSpins, reminingWildCount;

  public LuckyFeatureGameData luckyData => (LuckyFeatureGameData)Data.FeatureGameData;

  public override bool FreeSpinsPayLines => false;
  public override bool FreeSpinsKnowScatters => false;

  private int Pot => luckyData.BonusSymbolType;

  public long WinOfPots(int pots) => (long)((decimal)luckyData.WinPerBonusFromCurrentBetMultiplier * Bet * pots);

  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) {
    if (Draw(luckyData.WildsDefinition, row => row.Chance) is not { SpinsCount.Count: > 0 } drawn) return null;
    int spins = Randomizer.RandomFromList(drawn.SpinsCount);
    if (luckyData.BonusSpins.Find(row => row.FreeSpins == spins) is not { } announced) return null;
    var start = GridShowing(mulitiplier, Pot, announced.BonusCount);
    if (start is not null) (reminingSpins, reminingWildCount) = (spins, drawn.DesiredWildCount);
    return start;
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    if (reminingSpins <= 0) return null;
    var plan = new LuckyPlan();
    var staying = new StayingSymbols(Data, Pot, Data.PlainLosses() is [_, ..] plain ? plain : Data.LosePrototypes);
    for (; reminingSpins > 0; reminingSpins--) {
      int pots = TakePots();
      plan.Spins.Enqueue(staying.Land(pots, isLast: reminingSpins == 1));
      plan.Wins.Enqueue(WinOfPots(pots));
    }
    plan.Win = plan.Wins.Sum();
    return plan;
  }

  /// <summary>At least one while there are any and less than half of them; the last spin brings all that are left.</summary>
  private int TakePots() {
    int wanted = reminingSpins == 1 ? reminingWildCount : Math.Max(Randomizer.Range(0, reminingWildCount) / 2, 1);
    int pots = Math.Min(wanted, reminingWildCount);
    reminingWildCount -= pots;
    return pots;
  }
}
