namespace Morvane.Game.App.Currencies;

/// <summary>An amount of one currency. A price is a list of them.</summary>
public sealed class Currency(int currencyId, long value) {
  public int _CurrencyId = currencyId;
  public long _Value = value;
}

public static class CurrencyID {
  public const int CURRENCY_COINS = 0;
  /// <summary>Gems.</summary>
  public const int EXTRA_CURRENCY_1 = 1;
  public const int EXTRA_CURRENCY_2 = 2;
}
