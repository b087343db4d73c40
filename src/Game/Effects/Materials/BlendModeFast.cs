/*
 * Turns a chosen blend mode into a copy of a material with IsAdditive and Blend set, leaving the
 * one passed in as it was.
 */
namespace Morvane.Game.Effects.Materials;

public static class BlendModeFast {
  public enum BlendMode { NoAlpha, Alpha, Additive, Multiply, Overlay }

  /// <summary>These need a copy of what lies behind the graphic.</summary>
  public enum _BlendMode {
    /// <summary>
    /// The order counts, since the position is added to Blend.Darken: ColorBurn, at 2, becomes the
    /// value two after it.
    /// </summary>
    Darken, Multiply, ColorBurn, LinearBurn, DarkerColor, Lighten, Screen, ColorDodge, LinearDodge, LighterColor, Overlay, SoftLight, HardLight,
    VividLight, LinearLight, PinLight, HardMix, Difference, Exclusion, Subtract, Divide, Hue, Saturation, Color, Luminosity,
  }

  /// <summary>
  /// Additive keeps Blend.Normal and differs from Alpha only by the flag.
  /// </summary>
  public static Material SetBlendMode(Material material, BlendMode blendMode) => material with {
    IsAdditive = blendMode == BlendMode.Additive,
    Blend = blendMode switch {
      BlendMode.NoAlpha => Blend.Opaque,
      BlendMode.Multiply => Blend.Shade,
      BlendMode.Overlay => Blend.Overlay,
      _ => Blend.Normal,
    },
  };

  public static Material SetBlendMode(Material material, _BlendMode blendMode) =>
    material with { IsAdditive = false, Blend = Blend.Darken + (int)blendMode };
}
