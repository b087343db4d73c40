using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.PayTables;

namespace Morvane.Game.Machines.Tigers;

/// <summary>Also tells how the player's own jackpot stands.</summary>
public sealed class PayTableTigers : PayTable {
  public Label JackPotText, JackPotCounterText;

  public override void Init(SlotsDefinition machine) {
    base.Init(machine);
    TigersCollectingVo record = UserModel.Instance.UserProfileVo.TigersCollectings.OfMachine(SlotsFactory.SlotDefTigers);
    JackPotText.Text = StringHelper.FormatCurrency(record.Jackpot, prefix: true);
    JackPotCounterText.Text = $"{record.JackpotCounter}/{TigersRules.EyesToWin}";
  }
}
