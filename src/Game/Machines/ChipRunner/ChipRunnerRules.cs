using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.ChipRunner;

/// <summary>A line of red chips brings the wheel. All its fields are equally likely.</summary>
[RulesOf("ChipRunnerNew")]
public sealed class ChipRunnerRules : MachineRules {
  /// <summary>In bets, from the field under the pointer on, against the clock.</summary>
  public static readonly IReadOnlyList<int> Fields = [40, 10, 20, 30, 5, 15, 30, 15, 5, 30, 20, 10];

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    if (!grid.IsMarked(Markers.FeatureStart)) return null;
    int field = Randomizer.Range(0, Fields.Count);
    return new ChipWheelPlan { Field = field, Win = Bet * Fields[field] };
  }
}

public sealed class ChipWheelPlan : SpinPlan {
  public int Field;
}
