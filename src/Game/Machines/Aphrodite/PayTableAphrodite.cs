using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>Also tells what each full bar pays, and which share of the jackpot so many wilds bring.</summary>
public sealed class PayTableAphrodite : PayTable {
  /// <summary>In the order of the machine's data.</summary>
  public List<Label> BarPrizes = [], Steps = [], Shares = [];

  public override void Init(SlotsDefinition machine) {
    base.Init(machine);
    var rules = (AphroditeRules)MachineRules.Of(machine);
    foreach (var (text, bar) in BarPrizes.Zip(rules.DataInfo.SymbolDropChance))
      text.Text = StringHelper.FormatShortPrize(AphroditeRules.BarPrize(bar.BetMultiplierSymbolCollected, Bet(machine)));
    foreach (var (step, share, row) in Steps.Zip(Shares, rules.JackpotInfos))
      (step.Text, share.Text) = ($"{row.RequiredWildCount} WILDS", $"{row.JackpotPercentage * 100:0}%");
  }
}
