using SDL;
using static SDL.SDL3;

namespace Morvane.Engine.Window;

/// <summary>
/// Where the window stands on the desktop, in the system's own units. Place and size are those of the ordinary window, to which it
/// returns from being maximised or full screen. Without a place it stands in the middle.
/// </summary>
public readonly record struct WindowPlace(
  int Width, int Height, bool IsFullScreen = false, bool IsMaximized = false, int? X = null, int? Y = null
) {
  internal const int SmallestWidth = 800, SmallestHeight = 480;

  /// <summary>The same on this desktop as it is today: a screen may be gone, or smaller than it was.</summary>
  internal unsafe WindowPlace OnDesktop() {
    var wanted = new SDL_Rect { x = X ?? 0, y = Y ?? 0, w = Math.Max(Width, 1), h = Math.Max(Height, 1) };
    SDL_Rect room;
    if (!SDL_GetDisplayUsableBounds(X is null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForRect(&wanted), &room)) return this;
    var (top, left, bottom, right) = Frame;
    room = new() { x = room.x + left, y = room.y + top, w = room.w - left - right, h = room.h - top - bottom };
    int width = Math.Max(Math.Min(Width, room.w), SmallestWidth), height = Math.Max(Math.Min(Height, room.h), SmallestHeight);
    return this with { Width = width, Height = height, X = Within(X, room.x, room.w - width), Y = Within(Y, room.y, room.h - height) };
  }

  // Left to itself, Windows centres the picture without a thought for the title bar above it.
  private static int? Within(int? wanted, int start, int spare) =>
    wanted is { } place ? Math.Max(Math.Min(place, start + spare), start)
    : OperatingSystem.IsWindows() ? start + Math.Max(0, spare) / 2
    : null;

  /// <summary>
  /// What the system puts around a window: the title bar, by which alone it can be moved, and the edges. Only Windows knows it before
  /// the window is shown.
  /// </summary>
  private static unsafe (int Top, int Left, int Bottom, int Right) Frame {
    get {
      if (!OperatingSystem.IsWindows()) return (20, 0, 20, 0);
      int top, left, bottom, right;
      var like = SDL_CreateWindow("", SmallestWidth, SmallestHeight, SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
      SDL_GetWindowBordersSize(like, &top, &left, &bottom, &right);
      SDL_DestroyWindow(like);
      return (top, left, bottom, right);
    }
  }
}
