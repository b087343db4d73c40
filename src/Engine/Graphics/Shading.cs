using System.Numerics;

namespace Morvane.Engine.Graphics;

/// <summary>
/// One of the programs in content/shaders/effects with its values, which that file explains. A graphic that has one is painted
/// by itself; all others stay in their batch.
/// </summary>
public class Shading(string program) {
  public string Program { get; } = program;

  public Vector4 A, B;
  public Color Color = Color.White;

  /// <summary>What the program reads besides the graphic's own picture. One that is missing reads as white.</summary>
  public Picture? First { get; set => field = Whole(value); }
  public Picture? Second { get; set => field = Whole(value); }
  public Picture? Third { get; set => field = Whole(value); }

  /// <summary>While its pictures are being painted the graphic is shown without it, and not hidden.</summary>
  public bool IsOrnament;

  /// <summary>To ask is enough to have the pictures painted.</summary>
  public bool IsReady => (First?.IsReady ?? true) & (Second?.IsReady ?? true) & (Third?.IsReady ?? true);

  private static Picture? Whole(Picture? picture) {
    picture?.StaysWhole = true;
    return picture;
  }
}

/// <summary>How a graphic meets what lies behind it. From `Darken` on that is copied first, which costs: use those sparingly.</summary>
public enum Blend {
  Normal,
  /// <summary>Replaces what is there, whatever its alpha.</summary>
  Opaque,
  /// <summary>As `Multiply`, without a copy.</summary>
  Shade,
  Darken, Multiply, ColorBurn, LinearBurn, DarkerColor, Lighten, Screen, ColorDodge, LinearDodge, LighterColor, Overlay, SoftLight, HardLight,
  VividLight, LinearLight, PinLight, HardMix, Difference, Exclusion, Subtract, Divide, Hue, Saturation, Color, Luminosity,
}
