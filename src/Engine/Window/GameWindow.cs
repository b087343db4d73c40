using System.Diagnostics;
using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using SkiaSharp;
using static SDL.SDL3;

namespace Morvane.Engine.Window;

/// <summary>The game's window: 60 updates a second whatever the screen does, and a picture after each while the player is there.</summary>
public sealed class GameWindow : IDisposable {
  private const double Step = Time.Clock.Step, LongestCatchUp = 0.25;
  private const double LongUpdate = Step * .3;
  private const int FramesBetweenLooks = 6;

  /// <summary>A gap between two frames that no busy PC explains.</summary>
  private static readonly TimeSpan Sleep = TimeSpan.FromSeconds(10);

  private readonly SystemWindow _window;
  private readonly WindowEvents _events;
  private readonly Painter _painter;
  private DateTime _lastLook = DateTime.UtcNow;
  private bool _isClosing;

  /// <param name="title">Asked for as late as can be.</param>
  /// <param name="place">Asked for when the desktop is known: see <see cref="Fitting"/> and <see cref="Scaled"/>.</param>
  /// <param name="canvas">The size of the canvas that always fits into the window: pictures are painted for its scale.</param>
  /// <exception cref="NoScreenException"/>
  public GameWindow(Func<string> title, Func<WindowPlace> place, Vector2 canvas, Splash? splash = null) {
    _window = new(title, place);
    try {
      splash?.Show(_window);
      _events = new(_window);
      _painter = new Painter(canvas);
      _painter.Begin(Size);   // from here on pictures are painted as soon as they are asked for
    } catch {
      _window.Dispose();   // or it would stand there, black, beside the message
      throw;
    }
    Desktop.HasWindow = true;
  }

  /// <summary>In pixels of the screen.</summary>
  public Vector2 Size => _window.Pixels;

  /// <summary>As the player has it now, so that the next start can look the same.</summary>
  public WindowPlace Place => _window.Place;

  /// <summary>A place of an earlier day, moved and shrunk as far as today's desktop needs it.</summary>
  public static WindowPlace Fitting(WindowPlace place) => place.OnDesktop();

  /// <summary>A size that grows with the desktop's own scale, as that of other programs does.</summary>
  public static WindowPlace Scaled(int width, int height) {
    float scale = Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
    return Fitting(new((int)(width * scale), (int)(height * scale)));
  }

  /// <summary>Runs the game until the window is closed.</summary>
  public void Run(Action update, Action<IPainter> draw) {
    double last = Now, behind = 0, next = last;
    long frame = 0;
    (_isClosing, _painter.IsLive) = (false, true);
    while (!_isClosing && !_events.WantsToClose) {
      _events.Collect(whileHeld: Advance);
      Advance();
      next = Math.Max(next + Step, Now - Step);
      if (next - Now is > 0 and var rest) SDL_DelayNS((ulong)(rest * 1e9));
    }

    void Advance() {
      if (_isClosing) return;
      double now = Now;
      behind = Math.Min(behind + now - last, LongestCatchUp);
      last = now;
      for (int updates = UpdatesDue(behind); updates > 0 && !_isClosing; updates--) {
        update();
        behind -= Step;
      }
      _painter.IsCrowded |= Now - now > LongUpdate;
      if (frame++ % FramesBetweenLooks == 0) LookAround();
      _window.ShowHand(Pointer.IsInvited);
      _window.AcceptText(Keys.Typist is not null);
      // Beside another program every second picture will do.
      if (_window.IsSeen && (_window.HasFocus || frame % 2 == 0)) {
        Paint(draw);
        _window.ShowFrame();
      }
    }
  }

  /// <summary>Ends the run after the present frame.</summary>
  public void Close() => _isClosing = true;

  /// <summary>What would be drawn at this moment, as a small picture.</summary>
  public Picture Photograph(Action<IPainter> draw, int width, LinearBlur blur) {
    _painter.BeginAnew(Size);
    draw(_painter);
    return _painter.Snapshot(width, blur);
  }

  /// <summary>Holds the game until the pictures that were asked for are painted. Draws only if that frees others.</summary>
  public void CatchUp(Action<IPainter> draw) {
    if (_painter.HasPicturesToGiveBack) FinishPictures(draw);
    else _painter.Pictures.FinishAll();
  }

  /// <summary>Holds the game until all of a scene is painted as sharp as if it had stood still for a while.</summary>
  public void FinishPictures(Action<IPainter> draw) {
    for (int frame = 0; frame <= PictureStore.FramesBeforeRepainting; frame++) {
      _painter.Begin(Size);
      draw(_painter);
      // As in real time, what the last screen had can make room before the new pictures come.
      if (frame > 1) _painter.Pictures.FinishAll();
    }
  }

  /// <summary>Holds the game until the pictures that were asked for are painted.</summary>
  public void AwaitPictures() => _painter.Pictures.FinishAll();

  public void Dispose() {
    Desktop.HasWindow = false;
    Pictures.Close();
    _window.Dispose();
  }

  /// <summary>Does all for a frame but handing it to the graphics card.</summary>
  internal void DrawUnseen(Action<IPainter> draw) {
    _painter.Begin(Size);
    draw(_painter);
  }

  /// <summary>Shows a frame, and keeps its pixels.</summary>
  public SKImage Capture(Action<IPainter> draw) {
    Paint(draw);
    var image = Screenshot.Take((int)Size.X, (int)Size.Y);
    _window.ShowFrame();
    return image;
  }

  private static double Now => Stopwatch.GetElapsedTime(0).TotalSeconds;

  // Frames come a little early or late; as long as the game isn't a whole update off, each has exactly one.
  private static int UpdatesDue(double behind) => behind >= 2 * Step ? (int)(behind / Step) : behind > 0 ? 1 : 0;

  private void Paint(Action<IPainter> draw) {
    _window.BeginFrame();
    _painter.Begin(Size);
    draw(_painter);
    _painter.Flush();
  }

  private void LookAround() {
    _window.LookAround();
    Pointer.LookBeneath();
    bool hasSlept = DateTime.UtcNow - _lastLook > Sleep;
    _lastLook = DateTime.UtcNow;
    if (hasSlept) Desktop.WokeUp.Dispatch();
  }
}
