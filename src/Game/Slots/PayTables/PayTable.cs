using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>One machine's page of the paytable. Its cells say which win they stand for; the amounts come from what the machine really pays.</summary>
public class PayTable : Component {
  /// <summary>The first serves every machine that none of them names.</summary>
  public List<PayTableSkin> Skins = [];
  public WidenedFrame Frame;
  public Image Wall;
  public List<Image> Cards = [], BestCards = [];
  public Label ShownBetText;

  public virtual void Init(SlotsDefinition machine) {
    if (Skins.Find(skin => skin.Machine == machine._SlotId) is { } own) Wear(own);
    var pays = MachineRules.PlayableData(machine.SlotDataLevelPrefabId).SymbolPayTables;
    long bet = Bet(machine);
    ShownBetText.Text = $"AT BET {StringHelper.FormatCurrency(bet, prefix: false)}";
    foreach (var cell in Object.AllInChildren<PayTableWinText>(inactive: true)) cell.SetValues(bet, cell.Multiplier(pays));
  }

  protected override void OnCreate() => Wear(Skins[0]);

  /// <summary>The one that the open machine shows; otherwise the highest that the player's level allows.</summary>
  protected static long Bet(SlotsDefinition machine) {
    var open = LevelScreenView.Instance.CurrentLevelEngine;
    return open != null ? open.ShownBet : ProfileHelper.GetMaxBetByPlayerLevel(ProfileHelper.GetPlayerLevel(), machine._SlotId);
  }

  private void Wear(PayTableSkin skin) {
    (Frame.Whole, Wall.Picture) = (skin.Frame, skin.Reel);
    foreach (var card in Cards) card.Color = skin.Cards;
    foreach (var card in BestCards) card.Color = skin.BestCards;
  }
}
