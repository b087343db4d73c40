namespace Morvane.Game.Foundation.Numbers;

public static class TextUtils {
  /// <summary>Groups the digits as the player's culture does.</summary>
  public static string GetFormattedNumber(long num) => StringHelper.FormatCurrency(num, prefix: false);
}
