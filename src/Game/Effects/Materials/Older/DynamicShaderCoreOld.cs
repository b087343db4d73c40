namespace Morvane.Game.Effects.Materials.Older;

/// <summary>The scales of the older grading components, which differ from those of <see cref="DynamicMaterial"/>.</summary>
public static class DynamicShaderCoreOld {
  public enum BLEND_MODE { NONE, NORMAL, ADD }

  /// <param name="grey">1 takes all colour.</param>
  /// <param name="contrast">1 is neutral.</param>
  public static Material GetMaterial(
    BLEND_MODE blendMode, float grey, float hue, float brightness, float brightnessM, float contrast
  ) => new() {
    Saturation = 1 - grey, Hue = hue * 3.1415f, Light = brightness, Brightness = 2 * brightnessM + 1, Contrast = contrast,
    IsAdditive = blendMode == BLEND_MODE.ADD, Blend = blendMode == BLEND_MODE.NONE ? Blend.Opaque : Blend.Normal,
  };
}
