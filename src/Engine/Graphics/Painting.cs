using Morvane.Engine.Content;
using Morvane.Engine.Drawings;
using SkiaSharp;

namespace Morvane.Engine.Graphics;

/// <summary>A picture on its way from its file to the graphics card, at one scale. Painted on any thread.</summary>
internal sealed class Painting(Picture picture, float scale) {
  private const int Border = TexturePages.Border, LargeLayerBytes = 2 << 20;

  private Piece[]? _pieces;

  /// <summary>Where in the picture the bitmap begins: of a layer not much more is painted than it shows.</summary>
  public SKPointI Corner { get; private set; }

  // Without this call Skia uses none of the processor's wider instructions, and takes twice as long.
  static Painting() => SKGraphics.Init();

  public Picture Picture { get; } = picture;

  /// <summary>Pixels to a canvas unit.</summary>
  public float Scale { get; } = scale;

  /// <summary>Painted for a window size or from a file that has changed since.</summary>
  public bool IsOld;

  /// <summary>The screen would show it already.</summary>
  public volatile bool IsMissed;

  public SKBitmap? Bitmap { get; private set; }

  public Exception? Error { get; private set; }

  /// <summary>The room on the graphics card that is reserved for it, and the picture as it lies there.</summary>
  public Sprite? Room { get; private set; }
  public Sprite? Sprite { get; private set; }

  public NativeHeap.Room RoomForTexture;
  public int RowsUploaded;
  public bool IsReady;

  public int Width => Math.Max(1, (int)MathF.Round(Picture.Size.X * Scale));
  public int Height => Math.Max(1, (int)MathF.Round(Picture.Size.Y * Scale));

  public void Paint() {
    string path = Picture.Name;
    try {
      var file = PictureFile.Find(Picture.Name);
      path = file.Path;
      var room = new SKRect(0, file.Margin * Scale, Width, Height - file.Margin * Scale);
      using var drawing = Record(file, room);
      var part = new SKRectI(0, 0, Width, Height);
      if (file.Layer is not null) part = SKRectI.Intersect(part, SKRectI.Inflate(SKRectI.Ceiling(drawing.CullRect, outwards: true), 1, 1));
      Bitmap = new SKBitmap(part.Width + 2 * Border, part.Height + 2 * Border, SKColorType.Rgba8888, SKAlphaType.Premul);
      using (var canvas = new SKCanvas(Bitmap)) {
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(Border - part.Left, Border - part.Top);
        canvas.ClipRect(part);
        using var blur = file.Smear > 0 ? SKImageFilter.CreateBlur(0, file.Smear * Scale)
          : file.Softness > 0 ? SKImageFilter.CreateBlur(file.Softness * Scale, file.Softness * Scale, SKShaderTileMode.Clamp) : null;
        using var layer = blur is null ? null : new SKPaint { ImageFilter = blur };
        if (layer is not null) canvas.SaveLayer(layer);
        canvas.DrawPicture(drawing);
        canvas.RestoreToCount(1);
      }
      Corner = part.Location - new SKPointI(Border, Border);
      if (file.Layer is null) Picture.Silhouette = new(Bitmap);
    } catch (Exception error) {
      Error = ContentException.In(path, error);
    }
  }

  /// <summary>Of layers and large pictures. Small ones lie on the graphics card as they are.</summary>
  public void LeaveOutWhatIsEmpty() {
    if (Bitmap is not { } bitmap || Picture.StaysWhole) return;
    bool isAll = bitmap.Width == Width + 2 * Border && bitmap.Height == Height + 2 * Border;
    if (isAll && !TexturePages.IsLarge(bitmap.Width, bitmap.Height)) return;
    _pieces = Mosaic.Cut(ref bitmap, Corner);
    Bitmap = bitmap;
  }

  public void Lie(Sprite room) {
    Room = room;
    Sprite = _pieces is null ? room : new() {
      X = 0, Y = 0, Width = Width, Height = Height, TexelWidth = 1, TexelHeight = 1, Pieces = _pieces, Room = room,
    };
  }

  /// <summary>How large a layer is shows only when it is painted. True if it has got room now, which a painter is to touch.</summary>
  public bool FindRoomLate() {
    if (Room is not null || !RoomForTexture.IsEmpty || Bitmap is not { ByteCount: > LargeLayerBytes } bitmap) return false;
    RoomForTexture = NativeHeap.RoomFor(bitmap.Width, bitmap.Height);
    return !RoomForTexture.IsEmpty;
  }

  public void FreeRoom() {
    RoomForTexture.Free();
    RoomForTexture = default;
  }

  public void FreeBitmap() {
    Bitmap?.Dispose();
    Bitmap = null;
  }

  /// <summary>The strokes without their pixels. Its bounds are roughly theirs, so a small layer needs no bitmap of the whole picture.</summary>
  private SKPicture Record(PictureFile file, SKRect room) {
    using var recorder = new SKPictureRecorder();
    var canvas = recorder.BeginRecording(new(0, 0, Width, Height), useRTree: file.Layer is not null);
    if (file.Path.EndsWith(".svg")) PaintSvg(canvas, file, room);
    else PaintPng(canvas, file.Path, room);
    return recorder.EndRecording();
  }

  private static void PaintSvg(SKCanvas canvas, PictureFile source, SKRect room) {
    using var file = new SvgFile(source.Path);
    SvgPainter.Paint(file, canvas, room, source.Layer is { } layer ? new PartedDrawing(file).Layers[layer].Shapes : null);
  }

  private static void PaintPng(SKCanvas canvas, string path, SKRect room) {
    using var image = SKImage.FromEncodedData(path) ?? throw new InvalidDataException("it can't be read");
    canvas.DrawImage(image, room, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
  }
}
