using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Morvane.Engine.Graphics;
using Raylib_cs;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Morvane.Engine.Window;

/// <summary>There is no screen on which the game could draw.</summary>
public sealed class NoScreenException(string reason, string need = "a graphics driver with OpenGL 3.3")
  : Exception($"The game can't open its window: it needs {need} ({reason}).");

/// <summary>The system's window with OpenGL in it: its place, its icon, its cursor.</summary>
internal sealed unsafe class SystemWindow : IDisposable {
  private const string Icon = "icon";
  private const int IconPixels = 128, NumbersOfLocale = 1;

  private readonly SDL_Window* _window;
  private readonly SDL_Cursor* _hand;
  private Task<SKBitmap?>? _icon;
  private WindowPlace _place, _seen;
  private bool _showsHand, _hasIcon;

  public SystemWindow(Func<string> title, Func<WindowPlace> place) {
    OpenDesktop();
    _seen = _place = place();
    SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    const SDL_WindowFlags kind = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE
      | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
    _window = SDL_CreateWindow("", _place.Width, _place.Height, kind);
    if (_window == null || SDL_GL_CreateContext(_window) == null) throw new NoScreenException(SDL_GetError() ?? "");
    // Where there is nothing better, Windows gives its own OpenGL 1.1 to whoever asks for more.
    if (SDL_GL_GetProcAddress("glGenVertexArrays") == 0) throw new NoScreenException("there is only an old one");
    SDL_GL_SetSwapInterval(1);
    SDL_SetWindowMinimumSize(_window, WindowPlace.SmallestWidth, WindowPlace.SmallestHeight);
    if (_place is { X: { } x, Y: { } y }) SDL_SetWindowPosition(_window, x, y);
    SDL_SetWindowTitle(_window, title());
    SDL_ShowWindow(_window);
    if (_place.IsMaximized) SDL_MaximizeWindow(_window);
    if (_place.IsFullScreen) SDL_SetWindowFullscreen(_window, true);
    SDL_SyncWindow(_window);
    _hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
    // The desktop's libraries may have taken on the player's language, and with a decimal comma Skia can't read a drawing's paths.
    if (OperatingSystem.IsLinux()) _ = SetLocale(NumbersOfLocale, "C");

    RaylibLog.Listen();
    Rlgl.LoadExtensions((delegate* unmanaged[Cdecl]<byte*, nint>)&FindFunction);
    Rlgl.GlInit((int)Pixels.X, (int)Pixels.Y);
    Rlgl.DisableDepthTest();
  }

  public Vector2 Pixels {
    get {
      int width, height;
      SDL_GetWindowSizeInPixels(_window, &width, &height);
      return new(width, height);
    }
  }

  /// <summary>Pixels to one of the units in which the system tells of the pointer.</summary>
  public float Density => SDL_GetWindowPixelDensity(_window);

  public bool IsSeen => !Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

  /// <summary>The player is at it, and not at another program.</summary>
  public bool HasFocus => Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS);

  /// <summary>As the player has it now.</summary>
  public WindowPlace Place {
    get {
      if (!IsSeen) return _place;
      if (Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN)) return _place with { IsFullScreen = true };
      if (Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED)) return _place with { IsFullScreen = false, IsMaximized = true };
      int x, y, width, height;
      SDL_GetWindowPosition(_window, &x, &y);
      SDL_GetWindowSize(_window, &width, &height);
      return new(width, height, X: x, Y: y);
    }
  }

  public void ToggleFullScreen() => SDL_SetWindowFullscreen(_window, !Is(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN));

  /// <summary>To be called a few times a second.</summary>
  public void LookAround() {
    // A window that is being maximised may have its new size before it says so: only a place that stays counts.
    var place = Place;
    if (place == _seen) _place = place;
    _seen = place;
    _icon ??= Task.Run(() => Pictures.PaintAlone(Icon, IconPixels));
    if (_hasIcon || !_icon.IsCompleted) return;
    SetIcon(_icon.Result);
    _hasIcon = true;
  }

  public void ShowHand(bool hand) {
    if (hand != _showsHand) SDL_SetCursor(hand ? _hand : SDL_GetDefaultCursor());
    _showsHand = hand;
  }

  /// <summary>While keys make texts, a Japanese input method keeps them for itself.</summary>
  public void AcceptText(bool accepts) {
    if (accepts == SDL_TextInputActive(_window)) return;
    if (accepts) SDL_StartTextInput(_window);
    else SDL_StopTextInput(_window);
  }

  public void BeginFrame() {
    var size = Pixels;
    Rlgl.Viewport(0, 0, (int)size.X, (int)size.Y);
    Rlgl.ClearColor(0, 0, 0, 255);
    Rlgl.ClearScreenBuffers();
  }

  public void ShowFrame() => SDL_GL_SwapWindow(_window);

  public void Dispose() {
    _icon?.Wait();   // Skia may not be at work when the process ends
    Rlgl.GlClose();
    // A software driver can hang for good when it is ended while its threads still draw.
    ((delegate* unmanaged<void>)SDL_GL_GetProcAddress("glFinish"))();
    SDL_DestroyWindow(_window);
    SDL_Quit();
  }

  private static void OpenDesktop() {
    SDL_SetAppMetadata("Morvane Slots", appversion: null, appidentifier: "morvane-slots");
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // the click that brings the window to the front is a click too
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    SDL_SetHint("SDL_VIDEO_X11_XINPUT2", "0");   // with it, a click that the window manager passes on arrives twice
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    SDL_SetHint(SDL_HINT_ENABLE_SCREEN_KEYBOARD, "0");
    // To look for a Wayland that isn't there would put a complaint on the console.
    if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11");
    if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new NoScreenException(SDL_GetError() ?? "", need: "a desktop");
  }

  [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
  private static nint FindFunction(byte* name) => SDL_GL_GetProcAddress(name);

  [DllImport("libc", EntryPoint = "setlocale")]
  private static extern nint SetLocale(int category, string name);

  private bool Is(SDL_WindowFlags state) => (SDL_GetWindowFlags(_window) & state) != 0;

  private void SetIcon(SKBitmap? icon) {
    if (icon is null) return;
    var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
    SDL_SetWindowIcon(_window, surface);
    SDL_DestroySurface(surface);
    icon.Dispose();
  }
}
