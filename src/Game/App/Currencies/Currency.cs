using Morvane.Game.App.Profile;

namespace Morvane.Game.App.Currencies;

/// <summary>An amount of one currency. A price is a list of them.</summary>
public sealed class Currency(int currencyId, long value) {
  public int _CurrencyId = currencyId;
  public long _Value = value;

  /// <summary>Whether the player has enough of everything.</summary>
  public static bool CanBuy(List<Currency> price) => price.TrueForAll(part => ProfileHelper.GetCurrencyById(part._CurrencyId, false) >= part._Value);

  /// <summary>Takes the price from the player. Ask <see cref="CanBuy"/> first.</summary>
  public static void Buy(List<Currency> price) {
    foreach (Currency part in price) ProfileHelper.AddCurrencyById(part._CurrencyId, -part._Value);
  }
}
