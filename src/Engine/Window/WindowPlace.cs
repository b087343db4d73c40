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
  internal const int SmallestWidth = 480, SmallestHeight = 300;

  /// <summary>Room for the title bar, by which alone a window can be moved.</summary>
  private const int Title = 40;

  /// <summary>The same on this desktop as it is today: a screen may be gone, or smaller than it was.</summary>
  internal unsafe WindowPlace OnDesktop() {
    var wanted = new SDL_Rect { x = X ?? 0, y = Y ?? 0, w = Math.Max(Width, 1), h = Math.Max(Height, 1) };
    SDL_Rect room;
    if (!SDL_GetDisplayUsableBounds(X is null ? SDL_GetPrimaryDisplay() : SDL_GetDisplayForRect(&wanted), &room)) return this;
    int width = Math.Max(Math.Min(Width, room.w), SmallestWidth), height = Math.Max(Math.Min(Height, room.h - Title), SmallestHeight);
    return this with {
      Width = width,
      Height = height,
      X = X is { } x ? Math.Max(Math.Min(x, room.x + room.w - width), room.x) : null,
      Y = Y is { } y ? Math.Max(Math.Min(y, room.y + room.h - height), room.y + Title / 2) : null,
    };
  }
}
