/*
 * Binds one framebuffer for reading and one for drawing, then has the card copy a rectangle of
 * colour between them, unscaled.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Morvane.Engine.Graphics;

/// <summary>Copies pixels on the graphics card.</summary>
internal static class PixelCopy {
  private const int ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, ColorBuffer = 0x4000;

  /// <summary>
  /// `source` and `target` name framebuffers, not textures, so the caller attaches its textures to
  /// them first.
  /// </summary>
  public static void Copy(uint source, (int X, int Y) from, uint target, (int X, int Y) to, (int Width, int Height) size) {
    Rlgl.BindFramebuffer(ReadFramebuffer, source);
    Rlgl.BindFramebuffer(DrawFramebuffer, target);
    Blit(from.X, from.Y, from.X + size.Width, from.Y + size.Height, to.X, to.Y, to.X + size.Width, to.Y + size.Height, ColorBuffer);
    // Unbinds both, or later drawing would land in the target.
    Rlgl.DisableFramebuffer();
  }

  // The binding declares this one without its arguments.
  [DllImport(Raylib.NativeLibName, EntryPoint = "rlBlitFramebuffer")]
  private static extern void Blit(int left, int bottom, int right, int top, int toLeft, int toBottom, int toRight, int toTop, int buffers);
}
