using SkiaSharp;

namespace Morvane.Engine.Drawings;

internal static class SvgGradient {
  /// <param name="box">Of the shape that is painted with it.</param>
  public static SKShader Shader(SvgElement gradient, SKRect box) {
    Check(gradient);
    var colours = new SKColorF[gradient.Children.Count];
    float[] offsets = new float[colours.Length];
    for (int i = 0; i < colours.Length; i++) {
      var stop = gradient.Children[i];
      (colours[i], offsets[i]) = (SvgValues.Colour(stop["stop-color"], stop.Number("stop-opacity", 1)), stop.Number("offset"));
    }
    var spread = gradient["spreadMethod"] switch {
      "repeat" => SKShaderTileMode.Repeat,
      "reflect" => SKShaderTileMode.Mirror,
      _ => SKShaderTileMode.Clamp,
    };
    var place = gradient["gradientUnits"] is "userSpaceOnUse" ? SKMatrix.Identity
      : SKMatrix.CreateScaleTranslation(box.Width, box.Height, box.Left, box.Top);
    return gradient.Name is "linearGradient"
      ? SKShader.CreateLinearGradient(new(gradient.Number("x1"), gradient.Number("y1")), new(gradient.Number("x2", 1), gradient.Number("y2")),
        colours, colorspace: null, offsets, spread, place)
      : SKShader.CreateRadialGradient(new(gradient.Number("cx", .5f), gradient.Number("cy", .5f)), gradient.Number("r", .5f),
        colours, colorspace: null, offsets, spread, place);
  }

  private static void Check(SvgElement gradient) {
    if (gradient.Name is not ("linearGradient" or "radialGradient") || gradient.Children is []) throw gradient.Mistake("is no gradient with stops");
    for (var attribute = gradient.Attributes; attribute.MoveNext();)
      if (attribute.Name is not ("id" or "x1" or "y1" or "x2" or "y2" or "cx" or "cy" or "r" or "gradientUnits" or "spreadMethod"))
        throw gradient.Mistake($"has {attribute.Name}=\"{attribute.Value}\", which isn't painted");
  }
}
