using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Machines.ChipRunner;

/// <summary>Beside the symbols it shows the wheel, with what each field pays.</summary>
public sealed class PayTableChipRunner : PayTable {
  public List<Label> KolesoTexts = [];

  public override void Init(SlotsDefinition machine) {
    base.Init(machine);
    long bet = Bet(machine);
    foreach (var (text, multiplier) in KolesoTexts.Zip(ChipRunnerRules.Fields))
      text.Text = StringHelper.FormatShortPrize(bet * multiplier);
  }
}
