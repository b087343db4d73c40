using Morvane.Game.Slots.Engine;

namespace Morvane.Game.Machines.Lucky;

/// <summary>Writes on a pot that stays what it has paid.</summary>
public sealed class PotPrize : Component {
  public Label CoinsText;

  protected override void OnEnable() {
    var engine = Object.GetInParents<MasterEngine>();
    if (engine != null && engine.Rules is LuckyRules rules) CoinsText.Text = StringHelper.FormatPlatePrize(rules.WinOfPots(1));
  }
}
