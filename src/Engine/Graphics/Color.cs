/*
 * Holds four floats and calculates with each separately, alpha included, without clamping, so
 * results may fall below 0 or rise above 1. TryParse brings every accepted notation to eight hex
 * digits and leaves the scaling to FromRgba.
 */
using System.Globalization;

namespace Morvane.Engine.Graphics;

/// <summary>A colour with straight alpha. Components above 1 are allowed and make a picture over-bright.</summary>
public struct Color(float r, float g, float b, float a = 1) : IEquatable<Color> {
  public float R = r, G = g, B = b, A = a;

  public static readonly Color White = new(1, 1, 1);
  public static readonly Color Black = new(0, 0, 0);
  /// <summary>
  /// The default of the struct equals this and not Black, because it bypasses the constructor with
  /// its alpha of 1.
  /// </summary>
  public static readonly Color Clear = new(0, 0, 0, 0);

  /// <summary>0xRRGGBBAA, as colours are written in tables.</summary>
  public static Color FromRgba(uint rgba) =>
    new((rgba >> 24) / 255f, (rgba >> 16 & 255) / 255f, (rgba >> 8 & 255) / 255f, (rgba & 255) / 255f);

  /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA"; a missing alpha is opaque.</summary>
  public static bool TryParse(ReadOnlySpan<char> text, out Color color) {
    // White is also what the caller holds when the text can't be read.
    color = White;
    if (text.Length is not (4 or 5 or 7 or 9) || text[0] != '#') return false;
    Span<char> hex = stackalloc char[8];
    // Digits that aren't overwritten stay F, which makes a missing alpha opaque.
    hex.Fill('F');
    int times = text.Length <= 5 ? 2 : 1;
    // Short forms double each digit: "#F80" becomes FF8800 and, with the filling, FF8800FF.
    for (int i = 0; i < (text.Length - 1) * times; i++) hex[i] = text[1 + i / times];
    if (!uint.TryParse(hex, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint rgba)) return false;
    color = FromRgba(rgba);
    return true;
  }

  /// <summary>
  /// A t outside 0 to 1 goes on past the two colours.
  /// </summary>
  public static Color Lerp(Color from, Color to, float t) => from + (to - from) * t;

  public readonly Color WithAlpha(float alpha) => new(R, G, B, alpha);

  public static Color operator +(Color x, Color y) => new(x.R + y.R, x.G + y.G, x.B + y.B, x.A + y.A);
  public static Color operator -(Color x, Color y) => new(x.R - y.R, x.G - y.G, x.B - y.B, x.A - y.A);
  public static Color operator *(Color x, Color y) => new(x.R * y.R, x.G * y.G, x.B * y.B, x.A * y.A);
  public static Color operator *(Color x, float t) => new(x.R * t, x.G * t, x.B * t, x.A * t);
  public static bool operator ==(Color x, Color y) => x.Equals(y);
  public static bool operator !=(Color x, Color y) => !x.Equals(y);

  /// <summary>
  /// There is no tolerance: colours that differ only by rounding are unequal.
  /// </summary>
  public readonly bool Equals(Color other) => R == other.R && G == other.G && B == other.B && A == other.A;
  public override readonly bool Equals(object? other) => other is Color color && Equals(color);
  public override readonly int GetHashCode() => HashCode.Combine(R, G, B, A);
  public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"({R}, {G}, {B}, {A})");
}
