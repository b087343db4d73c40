using SkiaSharp;
using Svg.Skia.TypefaceProviders;

namespace Morvane.Engine.Text;

/// <summary>Gives the texts within pictures the game's own font, whatever they ask for.</summary>
internal sealed class SvgFonts : ITypefaceProvider {
  public static readonly SvgFonts Shared = new();

  public SKTypeface? FromFamilyName(string family, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant) =>
    Typeface.Get((int)weight >= 800 ? "Black" : (int)weight >= 600 ? "Bold" : "Regular").Outlines;
}
