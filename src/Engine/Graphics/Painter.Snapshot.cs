using System.Collections.Concurrent;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  private static readonly ConcurrentQueue<uint> ForgottenTextures = [];

  private uint _smallScreen, _smallTexture;
  private (int Width, int Height) _smallSize;

  public Picture Snapshot(int width, int blur) {
    int height = Math.Max(1, (int)MathF.Round(width * _size.Y / _size.X));
    OpenSmallScreen(width, height);
    _batch.DrawInto(_smallScreen, width, height);
    byte* pixels = (byte*)Rlgl.ReadTexturePixels(_smallTexture, width, height, PixelFormat.UncompressedR8G8B8A8);
    Blur.Apply(new Span<byte>(pixels, width * height * 4), width, height, blur);
    uint texture = TexturePages.CreateTexture(width, height);
    Rlgl.UpdateTexture(texture, 0, 0, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    Raylib.MemFree(pixels);
    return new Picture("snapshot", _size / _pixelsPerUnit) { HasPixels = true, Pixels = new SnapshotPixels(texture, width, height) };
  }

  private void OpenSmallScreen(int width, int height) {
    if (_smallSize == (width, height)) return;
    if (_smallScreen != 0) Rlgl.UnloadFramebuffer(_smallScreen);
    if (_smallTexture != 0) Rlgl.UnloadTexture(_smallTexture);
    _smallSize = (width, height);
    _smallScreen = Rlgl.LoadFramebuffer();
    _smallTexture = TexturePages.CreateTexture(width, height);
    Rlgl.FramebufferAttach(_smallScreen, _smallTexture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
  }

  private static void ForgetTextures() {
    while (ForgottenTextures.TryDequeue(out uint texture)) Rlgl.UnloadTexture(texture);
  }

  /// <summary>Goes when nobody holds the snapshot any more.</summary>
  private sealed class SnapshotPixels : PicturePixels {
    public SnapshotPixels(uint texture, int width, int height) {
      Current = new() { Texture = texture, X = 0, Y = 0, Width = width, Height = height, TexelWidth = 1f / width, TexelHeight = 1f / height };
      LowestScale = 0;
      HighestScale = float.PositiveInfinity;
    }

    ~SnapshotPixels() => ForgottenTextures.Enqueue(Current!.Texture);
  }
}
