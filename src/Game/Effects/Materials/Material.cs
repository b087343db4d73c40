namespace Morvane.Game.Effects.Materials;

/// <summary>How a graphic is painted, apart from its tint. It is a value that each graphic holds for itself.</summary>
public readonly record struct Material() {
  public float Saturation { get; init; } = 1;
  public float Hue { get; init; }
  public float Light { get; init; }
  public float Brightness { get; init; } = 1;
  public float Contrast { get; init; } = 1;
  public bool IsAdditive { get; init; }
  public Blend Blend { get; init; }

  public static readonly Material Default = new();

  public static Material Of(Graphic graphic) => new() {
    Saturation = graphic.Grade.Saturation, Hue = graphic.Grade.Hue, Light = graphic.Grade.Light, Brightness = graphic.Grade.Brightness,
    Contrast = graphic.Grade.Contrast, IsAdditive = graphic.Grade.Additive > 0, Blend = graphic.Blend,
  };

  public void PutOn(Graphic graphic) {
    graphic.Grade = graphic.Grade with {
      Saturation = Saturation, Hue = Hue, Light = Light, Brightness = Brightness, Contrast = Contrast, Additive = IsAdditive ? 1 : 0,
    };
    graphic.Blend = Blend;
  }
}

public static class GraphicShading {
  /// <summary>Puts an effect on a graphic, or takes it off unless another has taken its place since.</summary>
  public static void Shade(this Graphic graphic, Shading shading, bool on) {
    if (on) graphic.Shading = shading;
    else if (graphic.Shading == shading) graphic.Shading = null;
  }
}
