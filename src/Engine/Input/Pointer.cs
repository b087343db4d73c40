using System.Collections.Concurrent;
using System.Numerics;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;

namespace Morvane.Engine.Input;

/// <summary>
/// The mouse or a finger. A press goes to the nearest thing under it and stays with that thing until the release, wherever it
/// happens; a scroll view around it follows the same press.
/// </summary>
public static class Pointer {
  private static readonly ConcurrentQueue<InputEvent> Queue = new();
  private static Pressable? _held, _hovered;
  private static ScrollView? _scrolled;

  /// <summary>In world units: pixels from the middle, y upwards.</summary>
  public static Vector2 Position { get; private set; }
  public static bool IsDown { get; private set; }
  public static bool WasPressed { get; private set; }
  public static bool WasReleased { get; private set; }
  public static float Wheel { get; private set; }

  /// <summary>Presses reach nothing while this is set.</summary>
  public static bool IsBlocked { get; set; }

  /// <summary>When set, only presses for which it answers yes reach the scene.</summary>
  public static Func<Vector2, bool>? Filter { get; set; }

  /// <summary>Told of every press anywhere, before it reaches its target.</summary>
  public static readonly Signal<Vector2> Pressed = new();
  public static readonly Signal<Vector2> Released = new();

  /// <summary>Hands over what the player did; it takes effect at the start of the next update.</summary>
  public static void Enqueue(in InputEvent input) => Queue.Enqueue(input);

  public static Vector2 ToWorld(Vector2 pixel) => new(pixel.X - World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - pixel.Y);
  public static Vector2 ToPixel(Vector2 world) => new(world.X + World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - world.Y);

  internal static void Update() {
    Keys.BeginUpdate();
    WasPressed = WasReleased = false;
    Wheel = 0;
    bool moved = false;
    while (Queue.TryDequeue(out var input)) {
      switch (input.Kind) {
        case InputKind.Key: Keys.Press(input.Key); break;
        case InputKind.KeyRelease: Keys.Release(input.Key); break;
        case InputKind.Wheel: Turn(input.Amount); break;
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
    if (moved && !IsDown) Hover(IsBlocked ? null : HitTest.Find(Position));
    if (IsDown && _scrolled is { IsDoomed: false } scrolled && scrolled.Drag(Position) && _held is { IsDoomed: false } held && held.GivesWayToScrolling) {
      _held = null;
      held.OnCancel();
    }
  }

  internal static void Forget() {
    Queue.Clear();
    Pressed.RemoveAll();
    Released.RemoveAll();
    Keys.Pressed.RemoveAll();
    (_held, _hovered, _scrolled, IsDown, IsBlocked, Filter) = (null, null, null, false, false, null);
  }

  private static bool Reaches => !IsBlocked && (Filter is not { } filter || filter(Position));

  private static void Press() {
    IsDown = WasPressed = true;
    bool reaches = Reaches;
    Pressed.Dispatch(Position);
    if (!reaches) return;
    var hit = HitTest.Find(Position);
    _scrolled = hit as ScrollView ?? hit?.Object.GetInParents<ScrollView>();
    if (_scrolled is not { IsActiveAndEnabled: true }) _scrolled = null;
    bool stopsScrolling = _scrolled?.Grab(Position) == true;
    _held = hit is ScrollView || stopsScrolling ? null : hit;
    _held?.OnPress(Position);
  }

  private static void Release() {
    IsDown = false;
    WasReleased = true;
    Released.Dispatch(Position);
    if (_scrolled is { IsDoomed: false } scrolled) scrolled.LetGo();
    var held = _held;
    (_held, _scrolled) = (null, null);
    if (held is { IsDoomed: false }) held.OnRelease(Position, held.IsOn && held.Contains(Position));
    Hover(Reaches ? HitTest.Find(Position) : null);
  }

  private static void Turn(float amount) {
    Wheel += amount;
    if (!Reaches) return;
    var hit = HitTest.Find(Position);
    var scroll = hit as ScrollView ?? hit?.Object.GetInParents<ScrollView>();
    if (scroll is { IsActiveAndEnabled: true }) scroll.Turn(amount);
  }

  private static void Hover(Pressable? thing) {
    if (ReferenceEquals(thing, _hovered)) return;
    var before = _hovered;
    _hovered = thing;
    if (before is { IsDoomed: false }) before.OnHover(false);
    thing?.OnHover(true);
  }
}
