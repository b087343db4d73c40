namespace Morvane.Game.App.Currencies;

/// <summary>An amount of one currency. A price is a list of them.</summary>
public sealed class Currency(int currencyId, long value) {
  public int _CurrencyId = currencyId;
  public long _Value = value;

  /// <summary>Whether the player has enough of everything.</summary>
  public static bool CanBuy(List<Currency> price) =>
    price.TrueForAll(part => ProfileHelper.GetCurrencyById(part._CurrencyId, spent: false) >= part._Value);

  /// <summary>For each part of a price, whether the player has enough of it.</summary>
  public static List<CanBuyInfo> InfoAboutPrice(List<Currency> prices) =>
    prices.ConvertAll(part => new CanBuyInfo(part._CurrencyId, CanBuy([part])));

  public static bool IsCurrencyRequired(int currencyId, List<Currency> prices) => prices.CurrencyGetValue(currencyId) > 0;

  public static bool IsPriceFree(List<Currency> prices) => prices.TrueForAll(part => part._Value == 0);

  /// <summary>Takes the price from the player. Ask <see cref="CanBuy"/> first.</summary>
  public static void Buy(List<Currency> price) {
    foreach (Currency part in price) ProfileHelper.AddCurrencyById(part._CurrencyId, -part._Value);
  }

  public readonly record struct CanBuyInfo(int _CurrencyId, bool _Can);
}
