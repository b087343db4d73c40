using System.Runtime.InteropServices;
using Morvane.Engine.Content;
using Morvane.Engine.Text;
using SkiaSharp;
using Svg.Skia;

namespace Morvane.Engine.Graphics;

/// <summary>A picture on its way from its file to the graphics card, at one scale. Painted on any thread.</summary>
internal sealed class Painting(Picture picture, float scale) {
  private const int Border = TexturePages.Border;

  public Picture Picture { get; } = picture;

  /// <summary>Pixels to a canvas unit.</summary>
  public float Scale { get; } = scale;

  /// <summary>Painted for a window size or from a file that has changed since.</summary>
  public bool IsOld;

  public SKBitmap? Bitmap { get; private set; }

  /// <summary>The share of the picture that the bitmap holds: of a layer only what isn't empty is kept.</summary>
  public Rect Crop { get; private set; } = Rect.Unit;

  public Exception? Error { get; private set; }

  /// <summary>Its place on the graphics card, once it is reserved.</summary>
  public Sprite? Sprite;

  public int RowsUploaded;
  public bool IsReady;

  public int Width => Math.Max(1, (int)MathF.Round(Picture.Size.X * Scale));
  public int Height => Math.Max(1, (int)MathF.Round(Picture.Size.Y * Scale));

  public void Paint() {
    string path = Picture.Name;
    try {
      var file = PictureFile.Find(Picture.Name);
      path = file.Path;
      Bitmap = new SKBitmap(Width + 2 * Border, Height + 2 * Border, SKColorType.Rgba8888, SKAlphaType.Premul);
      using var canvas = new SKCanvas(Bitmap);
      canvas.Clear(SKColors.Transparent);
      canvas.Translate(Border, Border);
      canvas.ClipRect(new SKRect(0, 0, Width, Height));
      var room = new SKRect(0, file.Margin * Scale, Width, Height - file.Margin * Scale);
      using var smear = file.Smear > 0 ? SKImageFilter.CreateBlur(0, file.Smear * Scale) : null;
      using var layer = smear is null ? null : new SKPaint { ImageFilter = smear };
      if (layer is not null) canvas.SaveLayer(layer);
      if (file.Path.EndsWith(".svg")) PaintSvg(canvas, file, room);
      else PaintPng(canvas, file.Path, room);
      if (layer is not null) canvas.RestoreToCount(1);
      if (file.Layer is not null) CutToContent(Bitmap);
      else Picture.Silhouette = new(Bitmap);
    } catch (Exception error) {
      Error = ContentException.In(path, error);
    }
  }

  public void FreeBitmap() {
    Bitmap?.Dispose();
    Bitmap = null;
  }

  private void CutToContent(SKBitmap whole) {
    var pixels = MemoryMarshal.Cast<byte, uint>(whole.GetPixelSpan());
    int left = int.MaxValue, right = 0, top = int.MaxValue, bottom = 0;
    for (int y = 0; y < whole.Height; y++) {
      var row = pixels.Slice(y * whole.Width, whole.Width);
      if (row.IndexOfAnyExcept(0u) is not (>= 0 and int first)) continue;
      (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
      (top, bottom) = (Math.Min(top, y), y + 1);
    }
    if (right == 0) (left, top, right, bottom) = (Border, Border, Border + 1, Border + 1);
    Crop = new((left - Border) / (float)Width, 1 - (bottom - Border) / (float)Height, (right - left) / (float)Width,
      (bottom - top) / (float)Height);
    Bitmap = new SKBitmap(whole.Info.WithSize(right - left + 2 * Border, bottom - top + 2 * Border));
    using (var all = whole.PeekPixels()) all.ReadPixels(Bitmap.Info, Bitmap.GetPixels(), Bitmap.RowBytes, left - Border, top - Border);
    whole.Dispose();
  }

  private void PaintSvg(SKCanvas canvas, PictureFile source, SKRect room) {
    using var svg = new SKSvg();
    svg.Settings.TypefaceProviders!.Clear();
    svg.Settings.TypefaceProviders.Add(SvgFonts.Shared);
    using var file = source.Layer is { } layer ? Puppets.PartedDrawing.OpenLayer(source.Path, layer) : File.OpenRead(source.Path);
    var drawing = svg.Load(file) ?? throw new InvalidDataException("it can't be drawn");
    var box = drawing.CullRect;
    canvas.Translate(room.Left, room.Top);
    canvas.Scale(room.Width / box.Width, room.Height / box.Height);
    canvas.Translate(-box.Left, -box.Top);
    canvas.DrawPicture(drawing);
  }

  private void PaintPng(SKCanvas canvas, string path, SKRect room) {
    using var image = SKImage.FromEncodedData(path) ?? throw new InvalidDataException("it can't be read");
    canvas.DrawImage(image, room, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
  }
}
