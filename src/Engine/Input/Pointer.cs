using System.Collections.Concurrent;
using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;

namespace Morvane.Engine.Input;

/// <summary>
/// The mouse or a finger. A press goes to the nearest thing under it and stays with that thing until the release, wherever it
/// happens; a scroll view around it follows the same press.
/// </summary>
public static class Pointer {
  private static readonly ConcurrentQueue<InputEvent> Queue = new();
  private static Grip? _grip;
  private static Pressable? _hovered;
  private static ScrollView? _scrolled;
  private static bool _isDown;

  /// <summary>In world units: pixels from the middle, y upwards.</summary>
  public static Vector2 Position { get; private set; }

  /// <summary>Presses and keys reach nothing while this is set.</summary>
  public static bool IsBlocked { get; set; }

  /// <summary>It was pressed in this update, wherever, and not in haste.</summary>
  public static bool WasPressed { get; private set; }

  /// <summary>When the player last did anything, with it or with the keys, by <see cref="Clock.UnscaledNow"/>.</summary>
  public static double LastInput { get; private set; }

  /// <summary>It stands over something that can be pressed.</summary>
  public static bool IsInvited => _hovered is { IsOn: true, InvitesPress: true };

  /// <summary>Hands over what the player did; it takes effect at the start of the next update.</summary>
  public static void Enqueue(in InputEvent input) => Queue.Enqueue(input);

  public static Vector2 ToWorld(Vector2 pixel) => new(pixel.X - World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - pixel.Y);
  public static Vector2 ToPixel(Vector2 world) => new(world.X + World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - world.Y);

  /// <summary>What a press would reach now.</summary>
  private static Pressable? Target => IsBlocked ? null : HitTest.Find(Position);

  internal static void Update() {
    Keys.BeginUpdate();
    WasPressed = false;
    _grip?.Check();
    bool moved = false;
    while (Queue.TryDequeue(out var input)) {
      if (input.Kind != InputKind.FocusLost) LastInput = Clock.UnscaledNow;
      switch (input.Kind) {
        case InputKind.Key: Keys.Press(input.Key); break;
        case InputKind.KeyRelease: Keys.Release(input.Key); break;
        case InputKind.Text: Keys.Typist?.Type(input.Key); break;
        case InputKind.FocusLost: Cancel(); break;
        case InputKind.Wheel: (Target is { Turns: { } list } ? list : ScrollViewAround(Target))?.Turn(input.Amount); break;
        case InputKind.Move:
          moved |= Position != ToWorld(input.At);
          Position = ToWorld(input.At);
          break;
        case InputKind.Press:
          Position = ToWorld(input.At);
          Press();
          break;
        case InputKind.Release:
          Position = ToWorld(input.At);
          Release();
          break;
      }
    }
    if (moved) LookBeneath();
    if (_isDown && _scrolled is { IsDoomed: false } scrolled && scrolled.Drag(Position)) _grip?.Cancel();
  }

  /// <summary>Finds out what it stands over; the scene changes beneath a pointer at rest, too.</summary>
  internal static void LookBeneath() {
    if (!_isDown) Hover(Target);
  }

  internal static void Forget() {
    Queue.Clear();
    Touches.Forget();
    Keys.Forget();
    Haste.Forget();
    _grip = null;
    _hovered = _scrolled = null;
    _isDown = IsBlocked = false;
    Position = Vector2.Zero;
    LastInput = 0;
  }

  private static void Press() {
    _isDown = true;
    _grip?.Cancel();
    _grip = null;
    var hit = Target;
    _scrolled = ScrollViewAround(hit);
    bool stopsScrolling = _scrolled?.Grab(Position) == true;
    if (!IsBlocked && !Haste.Allows(hit, Position)) return;
    WasPressed = true;
    if (!ReferenceEquals(hit, Keys.Typist)) Keys.Typist?.Leave();
    _grip = hit is null or ScrollView || stopsScrolling ? null : new(hit, Position, byKey: false);
  }

  private static void Release() {
    _isDown = false;
    if (_scrolled is { IsDoomed: false } scrolled) scrolled.LetGo();
    _scrolled = null;
    _grip?.Release(Position);
    _grip = null;
    LookBeneath();
  }

  /// <summary>Another program has the player: what he held here is let go, and no release will tell.</summary>
  private static void Cancel() {
    Keys.Cancel();
    _grip?.Cancel();
    Release();
  }

  private static ScrollView? ScrollViewAround(Pressable? hit) =>
    hit?.Object.GetInParents<ScrollView>() is { IsActiveAndEnabled: true } view ? view : null;

  private static void Hover(Pressable? thing) {
    if (ReferenceEquals(thing, _hovered)) return;
    var before = _hovered;
    _hovered = thing;
    TellHover(before, over: false);
    TellHover(thing, over: true);
  }

  // One component of an object may take the presses while another shows them.
  private static void TellHover(Pressable? thing, bool over) {
    if (thing is not { IsDoomed: false }) return;
    var components = thing.Object.ComponentList;
    for (int i = 0; i < components.Count; i++) (components[i] as Pressable)?.OnHover(over);
  }
}
