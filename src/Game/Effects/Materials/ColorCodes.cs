/*
 * Converts the single fields of a settings line, for components that join nine of them with a
 * separator of their own. A bad number or mode raises a FormatException, which the callers catch
 * to stop at that field. A bad colour raises none, so reading goes on after it.
 */
using System.Globalization;

namespace Morvane.Game.Effects.Materials;

/// <summary>The fields of colour codes, which read alike in every language.</summary>
internal static class ColorCodes {
  public const int Fields = 9;
  public const string Invalid = "DYNAMIC MATERIAL INVALID COLOR CODE";

  public static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

  /// <summary>
  /// IsDefined is needed because TryParse also accepts bare numbers, even "99".
  /// </summary>
  public static T Mode<T>(string text) where T : struct, Enum =>
    Enum.TryParse(text, ignoreCase: true, out T mode) && Enum.IsDefined(mode) ? mode : throw new FormatException($"'{text}' is no blend mode.");

  /// <summary>What is no colour reads as white.</summary>
  public static Color Tint(string text) => Color.TryParse($"#{text}", out var color) ? color : Color.White;

  public static string Hex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}{Byte(color.A):X2}";

  /// <summary>
  /// Rounds instead of cutting off: .5 gives 127.5, which goes to the even 128 and is written as
  /// 80.
  /// </summary>
  private static int Byte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
