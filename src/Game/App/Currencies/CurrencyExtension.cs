namespace Morvane.Game.App.Currencies;

/// <summary>Arithmetic with prices. A result is always a new price.</summary>
public static class CurrencyExtension {
  /// <summary>The first amount of a currency in a price, or 0.</summary>
  public static long CurrencyGetValue(this List<Currency> currencies, int currencyId) =>
    currencies.Find(part => part._CurrencyId == currencyId)?._Value ?? 0;

  public static List<Currency> CurrencyAdd(this List<Currency> list, List<Currency> currencyToAdd) =>
    [.. list.Concat(currencyToAdd).GroupBy(part => part._CurrencyId, (id, parts) => new Currency(id, parts.Sum(part => part._Value)))];

  public static List<Currency> CurrencyMultiply(this List<Currency> list, double multiply) =>
    list.ConvertAll(part => new Currency(part._CurrencyId, (long)(part._Value * multiply)));
}
