using System.Globalization;

namespace Morvane.Game.Foundation.Numbers;

public static class TextUtils {
  public static string GetFormattedNumber(long num) => num.ToString("#,0", CultureInfo.CurrentCulture);
}
