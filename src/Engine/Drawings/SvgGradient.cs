/*
 * Turns a gradient element and its stops into a Skia shader, which the caller must dispose.
 * Elements that aren't gradients, gradients without children and attributes outside the allowed
 * lists are refused with an exception.
 */
using SkiaSharp;

namespace Morvane.Engine.Drawings;

internal static class SvgGradient {
  /// <param name="box">Of the shape that is painted with it.</param>
  public static SKShader Shader(SvgElement gradient, SKRect box) {
    if (gradient.Name is not ("linearGradient" or "radialGradient") || gradient.Children is []) throw gradient.Mistake("is no gradient with stops");
    gradient.Allow("id", "x1", "y1", "x2", "y2", "cx", "cy", "r", "gradientUnits", "spreadMethod");
    var colours = new SKColorF[gradient.Children.Count];
    float[] offsets = new float[colours.Length];
    for (int i = 0; i < colours.Length; i++) {
      var stop = gradient.Children[i];
      stop.Allow("offset", "stop-color", "stop-opacity");
      colours[i] = SvgValues.Colour(stop["stop-color"], stop.Number("stop-opacity", 1));
      // "50%" and "0.5" both give .5, and a missing offset gives 0.
      offsets[i] = stop["offset"] is [.. var percent, '%'] ? SvgValues.Number(percent) / 100 : stop.Number("offset");
    }
    var spread = gradient["spreadMethod"] switch {
      "repeat" => SKShaderTileMode.Repeat,
      "reflect" => SKShaderTileMode.Mirror,
      _ => SKShaderTileMode.Clamp,
    };
    // Unless the gradient uses user space, its coordinates are fractions of the box. For a box at
    // (10, 20) that is 100 wide and 50 high, (.5, .5) lands on (60, 45).
    var place = gradient["gradientUnits"] is "userSpaceOnUse" ? SKMatrix.Identity
      : SKMatrix.CreateScaleTranslation(box.Width, box.Height, box.Left, box.Top);
    // With no coordinates given, a linear gradient runs from the left edge to the right, and a
    // radial one from the centre with half the box as its radius.
    return gradient.Name is "linearGradient"
      ? SKShader.CreateLinearGradient(new(gradient.Number("x1"), gradient.Number("y1")), new(gradient.Number("x2", 1), gradient.Number("y2")),
        colours, colorspace: null, offsets, spread, place)
      : SKShader.CreateRadialGradient(new(gradient.Number("cx", .5f), gradient.Number("cy", .5f)), gradient.Number("r", .5f),
        colours, colorspace: null, offsets, spread, place);
  }
}
