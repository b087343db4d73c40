using System.Runtime.InteropServices;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>One of the pieces in which a picture is kept.</summary>
/// <param name="Area">Which pixels of the picture it shows.</param>
/// <param name="Place">Where they begin in the bitmap of all pieces.</param>
public readonly record struct Piece(SKRect Area, SKPoint Place);

/// <summary>
/// Keeps only what isn't empty: the frame around the reels is a third of its area, its lights are a tenth. Each piece has its neighbours'
/// nearest pixels around it, so that together they look like the whole, however it is turned or enlarged.
/// </summary>
public static class Mosaic {
  private const int Border = TexturePages.Border;

  /// <summary>Pieces along the longer side, and their least size. Smaller ones would leave out more, but each is a quad of its own.</summary>
  private const int PiecesAcross = 24, LeastSize = 64;

  /// <summary>The share that is kept, at most, if leaving out the rest is to be worth it: many quads in place of one, and a copy.</summary>
  private const float ShareInPieces = .5f, ShareCropped = .9f;

  /// <summary>Replaces a bitmap by that of its pieces, and says where they belong.</summary>
  /// <param name="corner">Where in the picture the bitmap begins.</param>
  public static Piece[] Cut(ref SKBitmap bitmap, SKPointI corner) {
    var whole = bitmap;
    var content = ContentOf(whole);
    int longer = Math.Max(content.Width, content.Height);
    int size = TexturePages.IsLarge(content.Width, content.Height) ? Math.Max(longer / PiecesAcross + 1, LeastSize) : longer;
    var areas = AreasOf(whole, content, size);
    if (areas.Count == 0 || areas.Count * size * size > ShareInPieces * content.Width * content.Height) (size, areas) = (longer, [content]);
    if (areas is [var only] && only.Width * only.Height > ShareCropped * whole.Width * whole.Height)
      return [Uncut(SKRectI.Create(corner, whole.Info.Size))];

    int columns = (int)MathF.Ceiling(MathF.Sqrt(areas.Count)), rows = (areas.Count + columns - 1) / columns;
    int width = Math.Min(size, content.Width) + 2 * Border, height = Math.Min(size, content.Height) + 2 * Border;
    bitmap = new(whole.Info.WithSize(columns * width, rows * height));
    bitmap.Erase(SKColors.Transparent);
    var pieces = new Piece[areas.Count];
    using (var pixels = whole.PeekPixels())
      for (int i = 0; i < pieces.Length; i++) {
        var (area, x, y) = (areas[i], i % columns * width, i / columns * height);
        pixels.ReadPixels(whole.Info.WithSize(area.Width + 2 * Border, area.Height + 2 * Border), bitmap.GetAddress(x, y), bitmap.RowBytes,
          area.Left - Border, area.Top - Border);
        pieces[i] = new(SKRectI.Create(corner + area.Location, area.Size), new(x + Border, y + Border));
      }
    whole.Dispose();
    return pieces;
  }

  /// <summary>A bitmap as it is, up to the middle of its border: beyond that its neighbours would shine in.</summary>
  private static Piece Uncut(SKRect area) => new(SKRect.Inflate(area, -Border / 2f, -Border / 2f), new(Border / 2f, Border / 2f));

  private static SKRectI ContentOf(SKBitmap bitmap) {
    var pixels = PixelsOf(bitmap);
    int left = int.MaxValue, right = 0, top = int.MaxValue, bottom = 0;
    for (int y = 0; y < bitmap.Height; y++) {
      var row = pixels.Slice(y * bitmap.Width, bitmap.Width);
      if (row.IndexOfAnyExcept(0u) is not (>= 0 and int first)) continue;
      (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
      (top, bottom) = (Math.Min(top, y), y + 1);
    }
    return right == 0 ? SKRectI.Create(1, 1) : SKRectI.Intersect(bitmap.Info.Rect, new(left - 1, top - 1, right + 1, bottom + 1));
  }

  private static List<SKRectI> AreasOf(SKBitmap bitmap, SKRectI content, int size) {
    var areas = new List<SKRectI>();
    for (int y = content.Top; y < content.Bottom; y += size)
      for (int x = content.Left; x < content.Right; x += size) {
        var area = SKRectI.Intersect(content, SKRectI.Create(x, y, size, size));
        // What stands at the edge of one piece fades within the next.
        if (ShowsSomething(bitmap, SKRectI.Intersect(content, SKRectI.Inflate(area, 1, 1)))) areas.Add(area);
      }
    return areas;
  }

  private static bool ShowsSomething(SKBitmap bitmap, SKRectI area) {
    var pixels = PixelsOf(bitmap);
    for (int y = area.Top; y < area.Bottom; y++)
      if (pixels.Slice(y * bitmap.Width + area.Left, area.Width).ContainsAnyExcept(0u)) return true;
    return false;
  }

  private static ReadOnlySpan<uint> PixelsOf(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
}
