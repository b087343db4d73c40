/*
 * Draws 2000 pictures in one window in two ways, first as objects of the scene and then as
 * textured quads given straight to raylib, and prints the mean time of a frame for each. Measure
 * runs both: the window's update callback takes the start, and the draw callback adds up what has
 * passed since. The scene has to go first, because the bare pass stops the world and sets its own
 * projection.
 */
using System.Diagnostics;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;
using Morvane.Engine.Window;
using Raylib_cs;
using Image = Morvane.Engine.UI.Image;

namespace Morvane.Bench;

/// <summary>The time of the game's thread from the input to the swap of buffers, beside the same quads drawn bare.</summary>
internal static class Frames {
  private const int Pictures = 2000, Settling = 60, Side = 40;

  public static bool HaveScreen => !OperatingSystem.IsLinux()
    || (Environment.GetEnvironmentVariable("DISPLAY") ?? Environment.GetEnvironmentVariable("WAYLAND_DISPLAY")) is { Length: > 0 };

  public static void Print() {
    using var window = new GameWindow(() => "Morvane Slots", () => new(1280, 720), new(960, 540));
    World.Start();
    World.ScreenSize = window.Size;
    string[] names = ["symbols/seven", "symbols/cherry", "symbols/plum", "symbols/joker"];
    for (int i = 0; i < Pictures; i++) {
      var thing = new SceneObject("Picture") { Size = new(Side, Side), At = PlaceOf(i) };
      thing.Add<Image>().Picture = Engine.Graphics.Pictures.Get(names[i % names.Length]);
    }
    var (scene, beat) = Measure(window, 600, World.Update, World.Draw);
    Figure.Print($"frame of {Pictures} pictures", scene, "ms");
    Figure.Print("updates in a window", beat, "/s");

    World.Stop();
    var texture = Raylib.LoadTextureFromImage(Raylib.GenImageChecked(256, 256, 8, 8, Raylib_cs.Color.Red, Raylib_cs.Color.White));
    Rlgl.MatrixMode(MatrixMode.Projection);
    Rlgl.Ortho(0, window.Size.X, window.Size.Y, 0, 0, 1);
    Rlgl.MatrixMode(MatrixMode.ModelView);
    var bare = Measure(window, 120, () => { }, _ => {
      var source = new Rectangle(0, 0, texture.Width, texture.Height);
      for (int i = 0; i < Pictures; i++) {
        // Places count from the middle of the window, but this projection has its origin at the
        // top left.
        var at = PlaceOf(i) + window.Size / 2;
        Raylib.DrawTexturePro(texture, source, new(at.X, at.Y, Side, Side), Vector2.Zero, 0, Raylib_cs.Color.White);
      }
      // raylib gathers quads in a batch; sending it here puts that cost inside the measured time.
      Rlgl.DrawRenderBatchActive();
    });
    Figure.Print("the same quads drawn bare", bare.Milliseconds, "ms");
  }

  /// <summary>
  /// Fifty to a row, around the middle: picture 0 lies at (-600, -320) and picture 1999 at (576,
  /// 304), so all fit into 1280 × 720.
  /// </summary>
  private static Vector2 PlaceOf(int i) => new(i % 50 * 24 - 600, i / 50 * 16 - 320);

  private static (double Milliseconds, double Beat) Measure(GameWindow window, int measured, Action update, Action<IPainter> draw) {
    int frame = 0, updates = 0;
    long start = 0, first = 0, sum = 0;
    window.Run(() => {
      // The first update after settling only sets the clock, so `updates` counts the gaps from
      // there to the last start.
      if (frame >= Settling && first == 0) first = Stopwatch.GetTimestamp();
      else if (first != 0) updates++;
      start = Stopwatch.GetTimestamp();
      update();
    }, painter => {
      draw(painter);
      ((Painter)painter).Flush();
      if (frame >= Settling) sum += Stopwatch.GetTimestamp() - start;
      if (++frame >= Settling + measured) window.Close();
    });
    return (Stopwatch.GetElapsedTime(0, sum).TotalMilliseconds / measured, updates / Stopwatch.GetElapsedTime(first, start).TotalSeconds);
  }
}
