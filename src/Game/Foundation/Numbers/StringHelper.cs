using System.Globalization;

namespace Morvane.Game.Foundation.Numbers;

/// <summary>Amounts as players read them.</summary>
public static class StringHelper {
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
}
