/*
 * Names the sources of a coin change as string constants; each takes its text from its own
 * identifier, so renaming one changes the text too.
 */
namespace Morvane.Game.App.Currencies;

/// <summary>Where a change of the coins came from.</summary>
public static class CurrencyDispatcher {
  public const string DEFAULT = nameof(DEFAULT);
  public const string UPDATE_VERSION = nameof(UPDATE_VERSION);
  public const string CROSS_PROMO = nameof(CROSS_PROMO);
  public const string JOKER_FRIEND = nameof(JOKER_FRIEND);
  public const string SLOT_SPIN = nameof(SLOT_SPIN);
  public const string SHOP_CREDITS = nameof(SHOP_CREDITS);
  public const string DEVIL_JACKPOT = nameof(DEVIL_JACKPOT);
}
