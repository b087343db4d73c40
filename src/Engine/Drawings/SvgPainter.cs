/*
 * Paints a drawing's element tree onto a Skia canvas, fitted into a given rectangle. Draw goes
 * down the tree and, for each element, saves the canvas, applies its transform and clip, paints it
 * or its children, and restores the canvas. Styles are handed down as values, while one SKPaint is
 * shared by all shapes and opacity layers, so code that sets its shader or path effect must clear
 * it again. Paint leaves its own scaling on the canvas, so the caller has to save and restore
 * around it.
 */
using SkiaSharp;

namespace Morvane.Engine.Drawings;

/// <summary>Paints the share of SVG in which the game is drawn (docs/content.md), and refuses the rest.</summary>
internal sealed class SvgPainter(SvgFile file, SKCanvas canvas, SKPaint paint) {
  /// <summary>Only an element that uses itself lies deeper.</summary>
  private const int Deepest = 100;

  private const float MiterLimit = 4;

  /// <param name="layer">Only what stands in this stretch of the file is painted, hidden parts too.</param>
  public static void Paint(SvgFile file, SKCanvas canvas, SKRect room, Range? layer = null) {
    var box = SvgValues.ViewBox(file.Root);
    // The last transform acts on a point first. With a box 100 wide from 5 and a room 200 wide
    // from 10, x = 25 becomes 20, then 40, then 50.
    canvas.Translate(room.Left, room.Top);
    canvas.Scale(room.Width / box.Width, room.Height / box.Height);
    canvas.Translate(-box.Left, -box.Top);
    using var paint = new SKPaint { IsAntialias = true, StrokeMiter = MiterLimit };
    new SvgPainter(file, canvas, paint).Draw(file.Root, new(), opacity: 1, layer);
  }

  /// <summary>
  /// PartedDrawing passes over the same elements when it makes layers, so both agree on what is
  /// visible content.
  /// </summary>
  public static bool IsDefinition(SvgElement element) => element.Name is "defs" or "linearGradient" or "radialGradient" or "clipPath";

  private void Draw(SvgElement element, in SvgStyle inherited, float opacity, Range? layer) {
    // A group that overlaps the stretch is still entered, for its transform, clip and style; its
    // children are then tested one by one.
    if (layer is { } only && (element.End <= only.Start.Value || element.Start >= only.End.Value)) return;
    if (IsDefinition(element) || element["display"] is "none" && !(layer is not null && PartedDrawing.IsPart(element))) return;
    var style = inherited.Within(element);
    opacity *= element.Number("opacity", 1);
    int before = canvas.Save();
    // Save returns the depth before it, which grows with each nested Draw, so a circle of
    // references ends here and not in a stack overflow.
    if (before > Deepest) throw element.Mistake("uses itself");
    canvas.Concat(PlaceOf(element));
    Clip(element);
    if (element.Name is "use") {
      // The element referred to may stand outside the stretch, so the layer no longer applies to
      // it.
      Draw(file.Find(element["href"]), style, opacity, layer: null);
    } else if (element.Name is "g" or "svg") {
      // The group is composed at full strength and faded once as a whole, which is why its
      // children start again at 1. Faded singly, they would show through where they overlap.
      if (opacity < 1) canvas.SaveLayer(Veil(opacity));
      foreach (var child in element.Children) Draw(child, style, opacity: 1, layer);
    } else {
      DrawShape(element, style, opacity);
    }
    // This also closes the layers opened above and in DrawShape, which is when their opacity takes
    // effect.
    canvas.RestoreToCount(before);
  }

  private static SKMatrix PlaceOf(SvgElement element) {
    var place = SvgValues.Transform(element["transform"]);
    // The offset acts before the element's own transform: with scale(2) and x="10", the origin
    // lands on 20.
    return element.Name is "use" ? place.PreConcat(SKMatrix.CreateTranslation(element.Number("x"), element.Number("y"))) : place;
  }

  private void Clip(SvgElement clipped, int depth = 0) {
    if (clipped["clip-path"] is not { IsEmpty: false } reference) return;
    var clip = file.Find(reference);
    if (depth > Deepest) throw clip.Mistake("uses itself");
    if (clip.Children is not [var shape]) throw clip.Mistake("should be a clipPath with one shape");
    clip.Allow("id", "clip-path", "transform");
    // Clips on a canvas intersect, so the clip path's own clip narrows the area further.
    Clip(clip, depth + 1);
    var place = PlaceOf(clip).PreConcat(PlaceOf(shape));
    // From here on shape is the element referred to, and place takes in the transforms of both.
    if (shape.Name is "use") place = place.PreConcat(PlaceOf(shape = file.Find(shape["href"])));
    using var outline = SvgOutline.Of(shape, new SvgStyle().Within(shape) with { FillRule = SKPathFillType.Winding });
    outline.Path.Transform(place);
    canvas.ClipPath(outline.Path, antialias: true);
  }

  private void DrawShape(SvgElement shape, in SvgStyle style, float opacity) {
    using var outline = SvgOutline.Of(shape, style);
    if (opacity < 1 && style.IsFilled && style.IsStroked) {   // the fill mustn't shine through the stroke
      // A mitred corner can reach out by the limit times half the stroke: 6 for a width of 3. A
      // smaller layer could cut off its tips.
      float reach = style.StrokeWidth * MiterLimit / 2;
      canvas.SaveLayer(SKRect.Inflate(outline.Path.Bounds, reach, reach), Veil(opacity));
      opacity = 1;
    }
    if (style.IsFilled) {
      paint.IsStroke = false;
      DrawWith(style.Fill, style.FillOpacity * opacity, outline);
    }
    if (!style.IsStroked) return;
    using var dashes = Dashes(style);
    (paint.IsStroke, paint.StrokeWidth, paint.StrokeCap, paint.StrokeJoin) = (true, style.StrokeWidth, style.Cap, style.Join);
    paint.PathEffect = dashes;
    DrawWith(style.Stroke, style.StrokeOpacity * opacity, outline);
    // The shared paint would otherwise dash the shapes that follow.
    paint.PathEffect = null;
  }

  private void DrawWith(ReadOnlySpan<char> ink, float opacity, SvgOutline outline) {
    using var gradient = ink.StartsWith("url") ? SvgGradient.Shader(file.Find(ink), outline.Box) : null;
    // Under a gradient the colour itself doesn't count, but its alpha still fades the shader.
    paint.ColorF = gradient is null ? SvgValues.Colour(ink, opacity) : new(0, 0, 0, opacity);
    paint.Shader = gradient;
    canvas.DrawPath(outline.Path, paint);
    paint.Shader = null;
  }

  /// <summary>
  /// This hands out the shared paint, so it must be used at once, before the next DrawWith changes
  /// its colour.
  /// </summary>
  private SKPaint Veil(float opacity) {
    paint.ColorF = new(0, 0, 0, opacity);
    return paint;
  }

  private static SKPathEffect? Dashes(in SvgStyle style) {
    if (style.Dashes is "none") return null;
    var lengths = SvgValues.Numbers(style.Dashes, stackalloc float[16]);
    return SKPathEffect.CreateDash([.. lengths, .. lengths], style.DashOffset);   // twice, since an odd count swaps dashes and gaps
  }
}
