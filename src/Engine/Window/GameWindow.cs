using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Raylib_cs;
using SkiaSharp;

namespace Morvane.Engine.Window;

/// <summary>The window's size on the desktop when it isn't full screen.</summary>
public readonly record struct WindowPlace(int Width, int Height, bool IsFullScreen);

/// <summary>
/// The game's window: 60 updates a second whatever the screen does, a picture after each, and every click and key for the
/// scene, however short. Without a screen the program ends here with a plain sentence.
/// </summary>
public sealed class GameWindow : IDisposable {
  private const double Step = Time.Clock.Step, LongestCatchUp = 0.25, LongestNap = 0.004;
  private const int SmallestWidth = 480, SmallestHeight = 300;

  private readonly Painter _painter;
  private WindowPlace _place;
  private Vector2 _pointer = new(-1);
  private readonly List<KeyboardKey> _heldKeys = [];
  private bool _isClosing;

  /// <param name="canvas">The size of the canvas that always fits into the window: pictures are painted for its scale.</param>
  public GameWindow(string title, WindowPlace place, Vector2 canvas) {
    Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HighDpiWindow | ConfigFlags.VSyncHint);
    RaylibLog.OpenWindow(Math.Max(place.Width, SmallestWidth), Math.Max(place.Height, SmallestHeight), title);
    Raylib.SetWindowMinSize(SmallestWidth, SmallestHeight);
    Raylib.SetExitKey(KeyboardKey.Null);
    _painter = new Painter(canvas);
    _place = place with { IsFullScreen = false };
    if (place.IsFullScreen) ToggleFullScreen();
    _painter.Begin(Size);   // from here on pictures are painted as soon as they are asked for
  }

  /// <summary>In pixels of the screen.</summary>
  public Vector2 Size => new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

  public bool IsFullScreen => _place.IsFullScreen;

  /// <summary>Told when the player has changed the window's size or its full screen, so that the next start looks the same.</summary>
  public Action<WindowPlace>? PlaceChanged;

  /// <summary>Told when the player closes the window, before the game's last update.</summary>
  public Action? Closing;

  /// <summary>Runs the game until the window is closed.</summary>
  public void Run(Action update, Action<IPainter> draw) {
    double last = Raylib.GetTime(), behind = 0, next = last;
    _isClosing = false;
    while (!_isClosing) {
      if (Raylib.WindowShouldClose()) {
        _isClosing = true;
        Closing?.Invoke();
      }
      CollectInput();
      NoticePlace();
      double now = Raylib.GetTime();
      behind = Math.Min(behind + now - last, LongestCatchUp);
      last = now;
      for (int updates = UpdatesDue(behind); updates > 0; updates--) {
        update();
        behind -= Step;
      }
      if (Raylib.IsWindowMinimized()) Raylib.PollInputEvents();
      else Draw(draw);
      next = Math.Max(next + Step, Raylib.GetTime() - Step);
      WaitUntil(next);
    }
  }

  /// <summary>Ends the run after the present frame.</summary>
  public void Close() => _isClosing = true;

  public void ToggleFullScreen() {
    _place = _place with { IsFullScreen = !_place.IsFullScreen };
    Raylib.ToggleBorderlessWindowed();
    PlaceChanged?.Invoke(_place);
  }

  /// <summary>What would be drawn at this moment, as a small picture, blurred by so many pixels.</summary>
  public Picture Photograph(Action<IPainter> draw, int width, int blur) {
    _painter.Begin(Size);
    draw(_painter);
    return _painter.Snapshot(width, blur);
  }

  /// <summary>Holds the game until the pictures that were asked for are painted.</summary>
  public void FinishPictures() => _painter.Pictures.FinishAll();

  /// <summary>Holds the game until all of a scene is painted as sharp as if it had stood still for a while.</summary>
  public void FinishPictures(Action<IPainter> draw) {
    for (int frame = 0; frame <= PictureStore.FramesBeforeRepainting; frame++) {
      _painter.Begin(Size);
      draw(_painter);
      FinishPictures();
    }
  }

  /// <summary>Shows a frame, and keeps its pixels.</summary>
  internal SKImage Capture(Action<IPainter> draw) {
    Paint(draw);
    var image = Screenshot.Take((int)Size.X, (int)Size.Y);
    Raylib.EndDrawing();
    return image;
  }

  public void Dispose() => Raylib.CloseWindow();

  // Frames come a little early or late; as long as the game isn't a whole update off, each has exactly one.
  private static int UpdatesDue(double behind) => behind >= 2 * Step ? (int)(behind / Step) : behind > 0 ? 1 : 0;

  private void Draw(Action<IPainter> draw) {
    Paint(draw);
    Raylib.EndDrawing();
  }

  private void Paint(Action<IPainter> draw) {
    Raylib.BeginDrawing();
    Raylib.ClearBackground(Raylib_cs.Color.Black);
    _painter.Begin(Size);
    draw(_painter);
    _painter.Flush();
  }

  // A press and its release within one look at the events would cancel each other out, so it looks often.
  private void WaitUntil(double time) {
    for (double left; (left = time - Raylib.GetTime()) > 0;) {
      Raylib.WaitTime(Math.Min(left, LongestNap));
      if (left <= LongestNap) return;
      CollectInput();
      Raylib.PollInputEvents();
    }
  }

  private void NoticePlace() {
    if (_place.IsFullScreen || Raylib.IsWindowMinimized()) return;
    var (width, height) = (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    if (width == _place.Width && height == _place.Height) return;
    _place = _place with { Width = width, Height = height };
    PlaceChanged?.Invoke(_place);
  }

  /// <summary>The only place that asks for events: each look at them wipes what the one before reported.</summary>
  private void CollectInput() {
    var at = Raylib.GetMousePosition() * Size / new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    if (at != _pointer) Pointer.Enqueue(new(InputKind.Move, _pointer = at));
    if (Raylib.IsMouseButtonPressed(MouseButton.Left)) Pointer.Enqueue(new(InputKind.Press, at));
    if (Raylib.IsMouseButtonReleased(MouseButton.Left)) Pointer.Enqueue(new(InputKind.Release, at));
    if (Raylib.GetMouseWheelMove() is not 0 and float wheel) Pointer.Enqueue(new(InputKind.Wheel, at, wheel));
    for (int key; (key = Raylib.GetKeyPressed()) != 0;) Press((KeyboardKey)key, at);
    for (int i = _heldKeys.Count - 1; i >= 0; i--) {
      if (Raylib.IsKeyDown(_heldKeys[i])) continue;
      Pointer.Enqueue(new(InputKind.KeyRelease, at, Key: NameOf(_heldKeys[i])));
      _heldKeys.RemoveAt(i);
    }
  }

  private void Press(KeyboardKey key, Vector2 at) {
    bool withAlt = Raylib.IsKeyDown(KeyboardKey.LeftAlt) || Raylib.IsKeyDown(KeyboardKey.RightAlt);
    if (key == KeyboardKey.F11 || key == KeyboardKey.Enter && withAlt) ToggleFullScreen();
    else {
      Pointer.Enqueue(new(InputKind.Key, at, Key: NameOf(key)));
      _heldKeys.Add(key);
    }
  }

  private static string NameOf(KeyboardKey key) => key switch {
    KeyboardKey.KpEnter => "Enter",
    >= KeyboardKey.Zero and <= KeyboardKey.Nine => $"{key - KeyboardKey.Zero}",
    _ => key.ToString(),
  };
}
