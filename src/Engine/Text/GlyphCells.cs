using Morvane.Engine.Graphics;
using SkiaSharp;
using Color = Morvane.Engine.Graphics.Color;

namespace Morvane.Engine.Text;

/// <summary>Each layer of a text is painted under the whole of the next one: shadow, outline, rims, fill. Of the rims, Rim is the first.</summary>
internal enum GlyphLayer { Shadow, Outline, Fill, PlainFill, Rim }

/// <summary>One letter painted in one size, and where it stands to its pen.</summary>
internal sealed record GlyphCell(Sprite? Sprite, int Left, int Top) {
  public int LastUse;
}

/// <summary>Paints the letters of one style when they are first needed, at whole pixels and for their real size.</summary>
internal sealed class GlyphCells(TexturePages pages, TextStyle style) {
  /// <summary>Small letters are painted for quarters of a pixel, or their distances would look uneven.</summary>
  public const int Places = 4;
  private const float LargestWithPlaces = 30;

  // The shadow is a little wider than the outline and falls down by a share of the font size.
  private const float ShadowWidth = 1.25f, ShadowFall = .06f;

  // The fill's colours run from above the capitals to below the baseline.
  private const float FillTop = -.93f, FillBottom = .24f;

  private readonly Dictionary<Key, GlyphCell> _cells = [];

  /// <summary>What was painted in this frame: one for each cell, and more for large ones. Unlike a time it is the same on every PC.</summary>
  public static float Effort { get; set; }

  public TextStyle Style { get; } = style;
  public bool HasShadow { get; } = style.Shadow.A > 0;
  public bool HasOutline { get; } = style.Outline.A > 0 && style.OutlineWidth > 0;

  /// <summary>Sizes near each other share their cells.</summary>
  public static float RoundSize(float pixels) {
    float step = pixels < 40 ? .25f : pixels < 80 ? .5f : 1;
    return Math.Clamp(MathF.Round(pixels / step) * step, 2, 400);
  }

  /// <summary>Which of the quarter places a pen is at.</summary>
  public static int PlaceOf(float size, ref float pen) {
    if (size > LargestWithPlaces) {
      pen = MathF.Round(pen);
      return 0;
    }
    float quarters = MathF.Round(pen * Places), whole = MathF.Floor(quarters / Places);
    pen = whole;
    return (int)(quarters - whole * Places);
  }

  public GlyphCell Get(Typeface face, ushort glyph, float size, int place, GlyphLayer layer, int visit) {
    var key = new Key(face, glyph, (byte)place, layer, size);
    if (!_cells.TryGetValue(key, out var cell)) _cells[key] = cell = Paint(key);
    cell.LastUse = visit;
    return cell;
  }

  public void Trim(int visit) {
    foreach (var (key, cell) in _cells) {
      if (cell.LastUse >= visit) continue;
      if (cell.Sprite != null) pages.Release(cell.Sprite);
      _cells.Remove(key);
    }
  }

  private GlyphCell Paint(in Key key) {
    Effort += 1 + key.Size / 30;
    using var font = new SKFont(key.Face.Outlines, key.Size) { Hinting = SKFontHinting.None, Subpixel = true };
    using var path = font.GetGlyphPath(key.Glyph);
    if (path == null || path.IsEmpty) return new(null, 0, 0);
    float size = key.Size, line = key.Layer switch {
      GlyphLayer.Shadow => Style.OutlineWidth * ShadowWidth * size,
      GlyphLayer.Outline => Style.OutlineWidth * size,
      >= GlyphLayer.Rim => Style.Rims[key.Layer - GlyphLayer.Rim].Width * size,
      _ => 0,
    };
    float down = key.Layer == GlyphLayer.Shadow ? ShadowFall * size : 0;
    var bounds = path.TightBounds;
    int left = (int)MathF.Floor(bounds.Left - line / 2), top = (int)MathF.Floor(bounds.Top - line / 2 + down);
    int width = (int)MathF.Ceiling(bounds.Right + line / 2 + 1) - left, height = (int)MathF.Ceiling(bounds.Bottom + line / 2 + down) - top;

    const int border = TexturePages.Border;
    using var bitmap = new SKBitmap(width + 2 * border, height + 2 * border, SKColorType.Rgba8888, SKAlphaType.Premul);
    using var canvas = new SKCanvas(bitmap);
    canvas.Clear(SKColors.Transparent);
    canvas.Translate(border - left + key.Place / (float)Places, border - top + down);
    using var paint = new SKPaint { IsAntialias = true };
    using var fill = key.Layer == GlyphLayer.Fill ? FillShader(size) : null;
    if (line > 0) {
      paint.Style = SKPaintStyle.StrokeAndFill;
      paint.StrokeWidth = line;
      paint.StrokeJoin = SKStrokeJoin.Round;
    }
    paint.Color = key.Layer switch {
      GlyphLayer.Shadow => ToSkia(Style.Shadow),
      GlyphLayer.Outline => ToSkia(Style.Outline),
      >= GlyphLayer.Rim => ToSkia(Style.Rims[key.Layer - GlyphLayer.Rim].Color),
      _ => SKColors.White,
    };
    paint.Shader = fill;
    canvas.DrawPath(path, paint);

    var sprite = pages.Reserve(width, height);
    TexturePages.Upload(sprite, bitmap.GetPixels(), firstRow: 0, bitmap.Height);
    return new(sprite, left, top);
  }

  private SKShader FillShader(float size) {
    var stops = Style.Fill;
    return stops.Length == 1
      ? SKShader.CreateColor(ToSkia(stops[0].Color))
      : SKShader.CreateLinearGradient(new(0, FillTop * size), new(0, FillBottom * size),
          Array.ConvertAll(stops, stop => ToSkia(stop.Color)), Array.ConvertAll(stops, stop => stop.At), SKShaderTileMode.Clamp);
  }

  private static SKColor ToSkia(Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

  private static byte ToByte(float share) => (byte)Math.Clamp(MathF.Round(share * 255), 0, 255);

  private readonly record struct Key(Typeface Face, ushort Glyph, byte Place, GlyphLayer Layer, float Size) {
    public override int GetHashCode() => Glyph * 31 + (int)(Size * 4) * 4099 + Place * 769 + (int)Layer * 193;
    public bool Equals(Key other) =>
      Glyph == other.Glyph && Size == other.Size && Place == other.Place && Layer == other.Layer && ReferenceEquals(Face, other.Face);
  }
}
