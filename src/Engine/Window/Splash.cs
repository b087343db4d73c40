using System.Numerics;
using Morvane.Engine.Graphics;
using Raylib_cs;
using SkiaSharp;

namespace Morvane.Engine.Window;

/// <summary>
/// The picture that fills the window while the game isn't there yet. It is read on another thread from the moment it is made. It is
/// small, since it is seen for half a second and each millisecond of it is one of waiting.
/// </summary>
public sealed class Splash(string picture) {
  private const int Width = 640;

  private readonly TaskCompletionSource _shown = new();
  private readonly Task<SKBitmap?> _painting = Task.Run(() => Pictures.PaintAlone(picture, Width));

  public Task Shown => _shown.Task;

  /// <summary>When it came into the window, as a <see cref="System.Diagnostics.Stopwatch"/> tells the time.</summary>
  public static long ShownAt { get; private set; }

  internal void Show(SystemWindow window) {
    using (var bitmap = _painting.Result)
      if (bitmap is not null) Draw(bitmap, window);
    ShownAt = System.Diagnostics.Stopwatch.GetTimestamp();
    _shown.SetResult();
  }

  /// <summary>With the library's own means: ours take longer to make.</summary>
  private static unsafe void Draw(SKBitmap bitmap, SystemWindow window) {
    var texture = new Texture2D { Id = TexturePages.CreateTexture(bitmap.Width, bitmap.Height), Width = bitmap.Width, Height = bitmap.Height };
    Rlgl.UpdateTexture(texture.Id, 0, 0, bitmap.Width, bitmap.Height, PixelFormat.UncompressedR8G8B8A8, (void*)bitmap.GetPixels());
    Vector2 room = window.Pixels, size = new(bitmap.Width, bitmap.Height);
    float cover = Math.Max(room.X / size.X, room.Y / size.Y);
    window.BeginFrame();
    Rlgl.SetMatrixProjection(Raymath.MatrixOrtho(0, room.X, room.Y, 0, 0, 1));
    Raylib.DrawTextureEx(texture, (room - size * cover) / 2, rotation: 0, cover, Raylib_cs.Color.White);
    Rlgl.DrawRenderBatchActive();
    Rlgl.SetMatrixProjection(Matrix4x4.Identity);
    window.ShowFrame();
    TexturePages.ReleaseTexture(texture.Id);
  }
}
