using System.Numerics;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

public sealed unsafe partial class Painter {
  /// <summary>Keeps a small blurred copy of what has been painted so far in this frame, as a picture for backgrounds.</summary>
  internal Picture Snapshot(int width, LinearBlur blur) {
    IsCrowded = true;
    Pictures.LacksNothing = false;   // it tells nothing of the window
    int height = Math.Max(1, (int)(width * _size.Y / _size.X));
    uint texture = width < _size.X ? TexturePages.CreateTexture(width, height) : _pages.CreateLargeTexture(width, height);
    DrawInto(texture, width, height);
    if (blur.Iterations > 0) Soften(texture, width, height, blur);
    return new Picture("snapshot", _size / _pixelsPerUnit) { HasPixels = true, Pixels = new SnapshotPixels(texture, width, height) };
  }

  /// <summary>A snapshot is opaque. What lies under one that fills the window needn't be painted, and a screen that loads is ready sooner.</summary>
  private bool HidesAll(in Matrix3x2 placement, in Rect area, in Grade grade) {
    var box = new Box(placement, area);
    return grade is { Tint.A: >= 1, Additive: 0 } && !_clip.IsLimited && !_batch.HasEffect && placement is { M12: 0, M21: 0 }
      && box is { Left: <= .5f, Top: <= .5f } && box.Right >= _size.X - .5f && box.Bottom >= _size.Y - .5f;
  }

  private void DrawInto(uint texture, int width, int height) {
    _pages.FreeRoom();   // a software renderer writes down the whole picture before it begins, beside others that it still paints
    uint screen = Rlgl.LoadFramebuffer();
    Rlgl.FramebufferAttach(screen, texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    _batch.DrawInto(screen, width, height);
    Rlgl.UnloadFramebuffer(screen);
    _pages.KeepRoom();
  }

  private static void Soften(uint texture, int width, int height, LinearBlur blur) {
    byte* pixels = (byte*)Rlgl.ReadTexturePixels(texture, width, height, PixelFormat.UncompressedR8G8B8A8);
    blur.Blur(new Span<byte>(pixels, width * height * 4), width, height);
    Rlgl.UpdateTexture(texture, 0, 0, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    Raylib.MemFree(pixels);
  }
}

/// <summary>The pixels of a snapshot: one size for every scale, and no file to paint them from again.</summary>
internal sealed class SnapshotPixels : PicturePixels {
  public SnapshotPixels(uint texture, int width, int height) {
    Current = new() { Texture = texture, X = 0, Y = 0, Width = width, Height = height, TexelWidth = 1f / width, TexelHeight = 1f / height };
    LowestScale = 0;
    HighestScale = float.PositiveInfinity;
  }
}
