/*
 * Builds the Skia path of a path, rect, circle, ellipse or text element, along with the box that
 * its gradients refer to. Of chooses the way by the element's name, and other names are refused.
 * The outline owns its path, so whoever gets one must dispose it.
 */
using System.Net;
using Morvane.Engine.Text;
using SkiaSharp;

namespace Morvane.Engine.Drawings;

/// <summary>The form of a shape or a text, and the box over which its gradients are spread.</summary>
internal readonly record struct SvgOutline(SKPath Path, SKRect Box) : IDisposable {
  public static SvgOutline Of(SvgElement shape, in SvgStyle style) {
    if (shape.Name is "text") return OfText(shape, style);
    var path = shape.Name is "path"
      ? SKPath.ParseSvgPathData(shape["d"].ToString()) ?? throw shape.Mistake("has a d that can't be read")
      : Figure(shape);
    path.FillType = style.FillRule;
    return new(path, path.TightBounds);
  }

  public void Dispose() => Path.Dispose();

  private static SKPath Figure(SvgElement shape) {
    using var figure = new SKPathBuilder();
    // Each radius falls back on the other, and then on r: a circle with r="5" gets 5 for both, and
    // a rect with only ry="4" gets 4 for both.
    float rx = shape.Number("rx", shape.Number("ry", shape.Number("r"))), ry = shape.Number("ry", rx);
    if (shape.Name is "rect") {
      var box = SKRect.Create(shape.Number("x"), shape.Number("y"), shape.Number("width"), shape.Number("height"));
      // A rect without width or height leaves the path empty, so nothing is painted. Corner radii
      // stop at half a side.
      if (box is { Width: > 0, Height: > 0 }) figure.AddRoundRect(box, Math.Min(rx, box.Width / 2), Math.Min(ry, box.Height / 2));
    } else if (shape.Name is "circle" or "ellipse") {
      figure.AddOval(SKRect.Create(shape.Number("cx") - rx, shape.Number("cy") - ry, 2 * rx, 2 * ry));
    } else {
      throw shape.Mistake("isn't painted");
    }
    return figure.Detach();
  }

  private static SvgOutline OfText(SvgElement text, in SvgStyle style) {
    if (text.Children is [var inner, ..]) throw inner.Mistake("isn't painted");
    // Runs of spaces and line breaks become one space, so the way the file is indented doesn't
    // show in the text.
    string words = string.Join(' ', WebUtility.HtmlDecode(text.Content.ToString()).Split(default(char[]), StringSplitOptions.RemoveEmptyEntries));
    var face = Typeface.Get(style.FontWeight switch { >= 800 => "Black", >= 600 => "Bold", _ => "Regular" });
    var glyphs = face.Shape(words);
    float width = glyphs.Sum(glyph => glyph.Advance) * style.FontSize;
    // Anchor is the share of the width that lies left of x: with x at 100, a width of 80 and an
    // anchor of .5, the text starts at 60.
    float left = text.Number("x") - width * style.Anchor, baseline = text.Number("y"), x = left;
    using var font = new SKFont(face.Outlines, style.FontSize) { Hinting = SKFontHinting.None, LinearMetrics = true };
    using var letters = new SKPathBuilder();
    foreach (var (glyph, advance) in glyphs) {
      using var letter = font.GetGlyphPath(glyph);
      // A glyph without an outline adds nothing, but its advance still moves the next one along.
      if (letter is not null) letters.AddPath(letter, x, baseline);
      x += advance * style.FontSize;
    }
    // Ascent is negative in Skia, so the top lies above the baseline. The box comes from the
    // font's metrics and not from the letters' ink, so a gradient lies at the same height whatever
    // the words are.
    return new(letters.Detach(), new(left, baseline + font.Metrics.Ascent, left + width, baseline + font.Metrics.Descent));
  }
}
