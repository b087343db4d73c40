namespace Morvane.Game.Foundation.Numbers;

/// <summary>Colours from numbers and texts, and back.</summary>
public static class ColorHelper {
  private const float Tolerance = .0001f;

  /// <summary>Plain signal colours: red, yellow, cyan, green.</summary>
  public static readonly Color COLOR_AG = HexToColor("ff0000"), COLOR_SG = HexToColor("fffc00");
  public static readonly Color COLOR_HG = HexToColor("00ffff"), COLOR_MG = HexToColor("00ff00");

  /// <param name="color">0xRRGGBBAA.</param>
  public static Color UIntToColor(uint color) => Color.FromRgba(color);

  /// <summary>Reads RRGGBB or RRGGBBAA, bare or behind "#" or "0x".</summary>
  public static Color HexToColor(string hex) {
    string digits = hex.Replace("0x", "").Replace("#", "");
    if (digits.Length >= 6 && Color.TryParse("#" + (digits.Length == 8 ? digits : digits[..6]), out var color)) return color;
    throw new FormatException($"'{hex}' is no colour");
  }

  /// <summary>RRGGBB, without the alpha.</summary>
  public static string ColorToHex(Color color) => $"{Byte(color.R):X2}{Byte(color.G):X2}{Byte(color.B):X2}";

  public static bool IsEqualTo(this Color me, Color other) =>
    Math.Abs(me.R - other.R) <= Tolerance && Math.Abs(me.G - other.G) <= Tolerance
    && Math.Abs(me.B - other.B) <= Tolerance && Math.Abs(me.A - other.A) <= Tolerance;

  private static byte Byte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * 255);
}
