using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>What something pays.</summary>
public sealed class PayTableWinText : Component {
  public Label CoinsText;

  /// <summary>On a card: how many symbols it is for, and the wild that must be among them.</summary>
  public Label? CountText;
  public Image? WildImage;

  /// <summary>In bets.</summary>
  public float Multiple;

  public void SetValues(long bet, float multiplier) => CoinsText.Text = StringHelper.FormatCurrency(WinAmount.Coins(bet, multiplier), prefix: true);
}
