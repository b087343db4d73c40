using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.BonusSpins;

/// <summary>Bonus symbols bring free spins, the more of them the more. What each spin wins is drawn from the machine's own table.</summary>
/// <param name="factor">Each line of a free spin pays so many times.</param>
public abstract class BonusSpinsRules(int factor) : MachineRules {
  private int spinsDrawn;

  public override bool FreeSpinsKnowScatters => false;

  public int Factor => factor;
  public BonusSpinsFeatureGameData Feature => (BonusSpinsFeatureGameData)Data.FeatureGameData;

  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) {
    if (Draw(Feature.BonusSpins, row => row.PercentageChance) is not { } drawn) return null;
    var start = GridShowing(mulitiplier, Feature.BonusSymbolType, drawn.BonusCount);
    if (start is not null) spinsDrawn = drawn.FreeSpins;
    return start;
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    if (spinsDrawn <= 0) return null;
    var plan = new SpinPlan();
    for (; spinsDrawn > 0; spinsDrawn--) {
      var spin = GridFor(Draw(Feature.MultiplierChances, row => row.PercentageChance)?.Multiplier ?? 0, start: null);
      plan.Spins.Enqueue(spin);
      plan.Win += WinOf(spin, factor);
    }
    return plan;
  }
}

[RulesOf("DeepSeaNew")]
public sealed class DeepSeaRules() : BonusSpinsRules(factor: 2);

[RulesOf("JewelleryNew")]
public sealed class JewelleryRules() : BonusSpinsRules(factor: 1);
