/*
 * Reads the painted frame back as an image and writes images as PNG files; GameWindow.Capture
 * calls Take after the painter's flush and before the frame is shown.
 */
using Raylib_cs;
using SkiaSharp;

namespace Morvane.Engine.Window;

internal static unsafe class Screenshot {
  // Stronger compression takes ten times as long for little.
  private const int Compression = 1;

  /// <summary>What has been painted in this frame.</summary>
  public static SKImage Take(int width, int height) {
    byte* pixels = Rlgl.ReadScreenPixels(width, height);
    var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque), (nint)pixels);
    // The library allocated these pixels outside the garbage collector; the image holds its own
    // copy by now.
    Raylib.MemFree(pixels);
    return image;
  }

  public static void Save(SKPixmap image, string path) {
    try {
      // A bare "shot.png" gives an empty folder name, for which CreateDirectory would throw an
      // ArgumentException that the catch below lets through.
      if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
      using var file = File.Create(path);
      image.Encode(file, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, Compression));
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      Faults.Report(error, "screenshot");
    }
  }
}
