using System.Globalization;
using System.Text.RegularExpressions;

namespace Morvane.Game.Foundation.Numbers;

/// <summary>Amounts as players read them.</summary>
public static partial class StringHelper {
  /// <summary>All digits of such a prize could not be read on a plate as wide as a cell of the reels.</summary>
  private const long TooLongForAPlate = 10_000_000_000;

  private const string REGEX_PARSE_NUMBER = @"[^\d\,.]";

  /// <summary>Groups the digits as the player's culture does; with the prefix, a coin price: $1,234,567.</summary>
  public static string FormatCurrency(long value, bool prefix) =>
    prefix ? $"${value:#,##0}" : value.ToString("#,##0", CultureInfo.CurrentCulture);

  /// <summary>Drops the decimals of the value.</summary>
  public static string FormatCurrency(double value, bool prefix) => FormatCurrency((long)value, prefix);

  /// <summary>Shortens from a thousand on: 1.2M.</summary>
  public static string FormatNumberToShortString(double value) {
    string format = value switch {
      >= 1e9 => "0,,,.#B",
      >= 1e6 => "0,,.#M",
      >= 1e3 => "0,.#K",
      _ => "#,##0",
    };
    return value.ToString(format, CultureInfo.InvariantCulture);
  }

  /// <summary>A prize where there is little room, with up to three decimals: $1.25B, $8T.</summary>
  public static string FormatShortPrize(long coins) => coins.ToString(coins switch {
    >= 1_000_000_000_000 => "$#,0,,,,.###T",
    >= 1_000_000_000 => "$0,,,.###B",
    >= 1_000_000 => "$0,,.###M",
    >= 1_000 => "$0,.###K",
    _ => "$0",
  }, CultureInfo.InvariantCulture);

  /// <summary>A prize on a small plate: all its digits as long as they can be read there, and else short.</summary>
  public static string FormatPlatePrize(long coins) => coins < TooLongForAPlate ? FormatCurrency(coins, prefix: true) : FormatShortPrize(coins);

  /// <summary>Shortens from ten thousand on, and keeps more digits: 12.34k, 1.25M.</summary>
  public static string FormatNumber(long num) => num.ToString(num switch {
    >= 100_000_000 => "0,,.#M",
    >= 1_000_000 => "0,,.##M",
    >= 100_000 => "0,.#k",
    >= 10_000 => "0,.##k",
    _ => "#,0",
  }, CultureInfo.InvariantCulture);

  /// <summary>The "1,234.99" of "US$ 1,234.99".</summary>
  public static string GetPriceStringFromMarketPriceAndCurrency(string marketPriceAndCurrency) =>
    NoNumber().Replace(marketPriceAndCurrency, "");

  /// <summary>The "US$" of "US$ 1,234.99".</summary>
  public static string GetCurrencySymbol(string source) => Number().Replace(source, "");

  public static bool IsCurrencyLeading(string source) => source.TrimStart(' ', ',', '.') is [var first, ..] && !char.IsNumber(first);

  [GeneratedRegex(REGEX_PARSE_NUMBER)]
  private static partial Regex NoNumber();

  [GeneratedRegex("[ ,.0123456789]+")]
  private static partial Regex Number();
}
