/*
 * Opens real windows and checks their place, the scene at several sizes and the first picture.
 * UnseenWindow holds the window under test, and SDL calls act on whichever window has the keyboard
 * focus, so each one is disposed before the next opens. The results are read from Window.Place or
 * from the pixels drawn.
 */
using Morvane.Engine.Window;
using Raylib_cs;
using SkiaSharp;
using static SDL.SDL3;
using Image = Morvane.Engine.UI.Image;

namespace Morvane.Tests.Engine;

public sealed unsafe class WindowOpeningTests {
  [Fact]
  public void The_next_window_opens_as_the_last_one_was_left() {
    // Declared outside the using block, since both are needed after the first window is gone.
    WindowPlace ordinary, left;
    using (var scene = new UnseenWindow(new(900, 500))) {
      Assert.Equal((900, 500), (scene.Window.Place.Width, scene.Window.Place.Height));
      Assert.Equal("Stage", SDL_GetWindowTitle(SDL_GetKeyboardFocus()));
      SDL_SetWindowSize(SDL_GetKeyboardFocus(), 850, 100);   // lower than it may be
      // Close serves as the update, so each run ends after one step; several runs let the new size
      // arrive.
      for (int i = 0; i < 3; i++) scene.Window.Run(scene.Window.Close, World.Draw);
      ordinary = scene.Window.Place;
      SDL_SetWindowFullscreen(SDL_GetKeyboardFocus(), true);
      scene.Window.Run(scene.Window.Close, World.Draw);
      left = scene.Window.Place;
    }
    Assert.True(ordinary is { Width: 850, Height: 480, X: not null, Y: not null }, $"{ordinary}");
    // Full screen only sets the flag: size and position stay those of the ordinary window, to
    // which the player can return.
    Assert.Equal(ordinary with { IsFullScreen = true }, left);
    using var next = new UnseenWindow(left);
    Assert.Equal(left, next.Window.Place);
  }

  [Fact]
  public void The_scene_fills_a_window_that_has_got_another_size() {
    using var scene = new UnseenWindow(new(1000, 700));
    // Red and cyan under Difference give |1-0|, |0-1|, |0-1|, which is white. Black or red at the
    // edge would show that a wall or the blend is missing.
    foreach (var image in new Image[] { new() { Color = new(1, 0, 0) }, new() { Color = new(0, 1, 1), Blend = Blend.Difference } })
      new SceneObject("Wall") { Size = new(780, 460) }.Add(image);
    foreach (var (width, height) in new[] { (800, 480), (1000, 700) }) {
      SDL_SetWindowSize(SDL_GetKeyboardFocus(), width, height);
      // Window.Run is not used here, so the new size is handed to the world directly.
      World.ScreenSize = scene.Window.Size;
      using var seen = scene.Look();
      // At 800 by 480 the wall leaves 10 free on each side: (795, 5) lies beyond it and (680, 240)
      // on it.
      string beyond = UnseenWindow.LetterOf(seen.GetPixel(width - 5, 5)), edge = UnseenWindow.LetterOf(seen.GetPixel(width - 120, height / 2));
      Assert.Equal((width, height, ".W"), (seen.Width, seen.Height, beyond + edge));
    }
  }

  /// <summary>A square picture with a blue top, of which most is cut off.</summary>
  [Fact]
  public void The_first_picture_fills_the_window_around_its_middle() {
    string file = Path.Combine(Path.GetTempPath(), $"{Guid.NewGuid()}.svg");
    File.WriteAllText(file, "<svg viewBox='0 0 100 100'><rect width='100' height='100' fill='#F00'/><rect width='100' height='30' fill='#00F'/></svg>");
    var splash = new Splash(file);
    using var scene = new UnseenWindow(splash: splash);
    File.Delete(file);
    // The picture has been shown by the time the window is made, so its file could already be
    // deleted.
    Assert.True(splash.Shown.IsCompleted);
    byte* pixels = Rlgl.ReadScreenPixels(800, 480);
    // The square grows to 800 by 800, and 160 rows are cut off at the top and at the bottom. Of
    // the 240 blue rows 80 remain, so row 5 is blue and row 100 red.
    var seen = new[] { (5, 5), (795, 5), (5, 100), (795, 475) }.Select(at => {
      // Four bytes per pixel, row after row from the top.
      byte* pixel = pixels + (at.Item2 * 800 + at.Item1) * 4;
      return UnseenWindow.LetterOf(new SKColor(pixel[0], pixel[1], pixel[2]));
    });
    Assert.Equal("BBRR", string.Concat(seen));
    // The pixels lie in native memory, which the garbage collector does not free.
    Raylib.MemFree(pixels);
  }
}
