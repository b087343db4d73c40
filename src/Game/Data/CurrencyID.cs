/*
 * Numbers the game's currencies 0 to 2, as compile-time constants.
 */
namespace Morvane.Game.Data;

public static class CurrencyID {
  public const int CURRENCY_COINS = 0;
  /// <summary>Gems.</summary>
  public const int EXTRA_CURRENCY_1 = 1;
  public const int EXTRA_CURRENCY_2 = 2;
}
