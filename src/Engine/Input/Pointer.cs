using System.Collections.Concurrent;
using System.Numerics;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Input;

/// <summary>
/// The mouse or a finger. A press goes to the nearest thing under it and stays with that thing until the release, wherever it
/// happens; a scroll view around it follows the same press.
/// </summary>
public static class Pointer {
  private static readonly ConcurrentQueue<InputEvent> Queue = new();
  private static Pressable? _held, _hovered;
  private static ScrollView? _scrolled;
  private static bool _isDown;

  /// <summary>In world units: pixels from the middle, y upwards.</summary>
  public static Vector2 Position { get; private set; }

  /// <summary>Presses reach nothing while this is set.</summary>
  public static bool IsBlocked { get; set; }

  /// <summary>Hands over what the player did; it takes effect at the start of the next update.</summary>
  public static void Enqueue(in InputEvent input) => Queue.Enqueue(input);

  public static Vector2 ToWorld(Vector2 pixel) => new(pixel.X - World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - pixel.Y);
  public static Vector2 ToPixel(Vector2 world) => new(world.X + World.ScreenSize.X / 2, World.ScreenSize.Y / 2 - world.Y);

  /// <summary>What a press would reach now.</summary>
  private static Pressable? Target => IsBlocked ? null : HitTest.Find(Position);

  internal static void Update() {
    Keys.BeginUpdate();
    bool moved = false;
    while (Queue.TryDequeue(out var input)) {
      switch (input.Kind) {
        case InputKind.Key: Keys.Press(input.Key); break;
        case InputKind.KeyRelease: Keys.Release(input.Key); break;
        case InputKind.Wheel: ScrollViewAround(Target)?.Turn(input.Amount); break;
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
    if (moved && !_isDown) Hover(Target);
    if (_isDown && _scrolled is { IsDoomed: false } scrolled && scrolled.Drag(Position) && _held is { IsDoomed: false } held && held.GivesWayToScrolling) {
      _held = null;
      held.OnCancel();
    }
  }

  internal static void Forget() {
    Queue.Clear();
    (_held, _hovered, _scrolled, _isDown, IsBlocked) = (null, null, null, false, false);
  }

  private static void Press() {
    _isDown = true;
    var hit = Target;
    _scrolled = ScrollViewAround(hit);
    bool stopsScrolling = _scrolled?.Grab(Position) == true;
    _held = hit is ScrollView || stopsScrolling ? null : hit;
    _held?.OnPress(Position);
  }

  private static void Release() {
    _isDown = false;
    if (_scrolled is { IsDoomed: false } scrolled) scrolled.LetGo();
    var held = _held;
    (_held, _scrolled) = (null, null);
    if (held is { IsDoomed: false }) held.OnRelease(Position, held.IsOn && held.Contains(Position));
    Hover(Target);
  }

  private static ScrollView? ScrollViewAround(Pressable? hit) =>
    hit?.Object.GetInParents<ScrollView>() is { IsActiveAndEnabled: true } view ? view : null;

  private static void Hover(Pressable? thing) {
    if (ReferenceEquals(thing, _hovered)) return;
    var before = _hovered;
    _hovered = thing;
    if (before is { IsDoomed: false }) before.OnHover(false);
    thing?.OnHover(true);
  }
}
