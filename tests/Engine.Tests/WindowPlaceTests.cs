/*
 * Checks that a window reports its place in a form from which the next one opens alike. It is
 * resized, put into full screen and closed, and the place it left is handed to a second window.
 */
using Morvane.Engine.Window;
using static SDL.SDL3;

namespace Morvane.Tests.Engine;

public sealed unsafe class WindowPlaceTests {
  [Fact]
  public void The_next_window_opens_as_the_last_one_was_left() {
    WindowPlace ordinary, left;
    using (var scene = new UnseenWindow(new(900, 500))) {
      Assert.Equal((900, 500), (scene.Window.Place.Width, scene.Window.Place.Height));
      SDL_SetWindowSize(SDL_GetKeyboardFocus(), 850, 490);
      // Each run ends after one update, which is Close itself.
      for (int i = 0; i < 3; i++) scene.Window.Run(scene.Window.Close, World.Draw);
      ordinary = scene.Window.Place;
      SDL_SetWindowFullscreen(SDL_GetKeyboardFocus(), true);
      scene.Window.Run(scene.Window.Close, World.Draw);
      left = scene.Window.Place;
    }
    Assert.True(ordinary is { Width: 850, Height: 490, X: not null, Y: not null }, $"{ordinary}");
    // The ordinary size and position must survive full screen.
    Assert.Equal(ordinary with { IsFullScreen = true }, left);
    using var next = new UnseenWindow(left);
    Assert.Equal(left, next.Window.Place);
  }
}
