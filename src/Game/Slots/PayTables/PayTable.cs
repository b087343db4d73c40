using Morvane.Engine.Scene;
using Morvane.Game.App.Profile;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>One machine's page of the paytable. Its cells say which win they stand for; the amounts come from what the machine really pays.</summary>
public class PayTable : Component {
  /// <summary>For a machine that players know by another name than the catalogue's.</summary>
  public string? Title;

  public virtual void Init(SlotsDefinition machine) {
    var pays = MachineRules.PlayableData(machine.SlotDataLevelPrefabId).SymbolPayTables;
    long bet = Bet(machine);
    foreach (var cell in Object.AllInChildren<PayTableWinText>(inactive: true)) cell.Show(bet, pays);
  }

  /// <summary>The one that the open machine shows; otherwise the highest that the player's level allows.</summary>
  protected static long Bet(SlotsDefinition machine) {
    var open = LevelScreenView.Instance.CurrentLevelEngine;
    return open != null ? open.ShownBet : ProfileHelper.GetMaxBetByPlayerLevel(ProfileHelper.GetPlayerLevel(), machine._SlotId);
  }
}
