using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Slots.PayTables;

/// <summary>What so many of a symbol pay.</summary>
public sealed class PayTableWinText : Component {
  public Label CoinsText;
  public int Symbol;
  public int Count;

  /// <summary>One of them is a wild, and multiplies the win.</summary>
  public bool WithWild;

  /// <summary>In bets: a prize that stands on no line, in place of a symbol's.</summary>
  public float Multiple;

  public float Multiplier(List<SymbolPayTable> pays) => Multiple > 0 ? Multiple : PayOf(pays);

  public void SetValues(long bet, float multiplier) => CoinsText.Text = StringHelper.FormatCurrency(WinAmount.Coins(bet, multiplier), prefix: true);

  private float PayOf(List<SymbolPayTable> pays) {
    var row = pays.Find(row => row.ItemType == Symbol)!;
    decimal multiplier = Of(row.IsType(ESymbolType.Scatter) ? row.ScatterOccurances : row.ClassicOccurances, Count);
    if (WithWild) multiplier *= Of(pays.Find(row => row.IsType(ESymbolType.Wild))!.WildMulitpliers, 1);
    return (float)multiplier;
  }

  private static decimal Of(List<SymbolPayTable.Occurance> pays, int count) => (decimal)pays.Find(pay => pay.Count == count)!.Win;
}
