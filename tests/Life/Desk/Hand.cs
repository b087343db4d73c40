using System.Numerics;
using Morvane.Engine.Input;
using Morvane.Engine.Scene;

namespace Morvane.Life.Desk;

/// <summary>The only way in which a player acts on the game: the pointer's and the keyboard's events. Places are those of the world.</summary>
public sealed class Hand(Pc pc) {
  private const int Remembered = 14, DragSteps = 10;

  /// <summary>Seconds. Who presses sooner hasn't seen what he presses.</summary>
  private const double Look = .35;

  private readonly Queue<string> _last = [];

  /// <summary>Told just before the game hears of a press, while all still reads as the player saw it.</summary>
  public event Action<Pressable>? LettingGo;

  /// <summary>What it did last, for the one who has to understand a finding.</summary>
  public IEnumerable<string> Last => _last;

  /// <summary>Waits a little until the thing can be pressed and stands still. False when it didn't come to that.</summary>
  public bool Press(Pressable thing, double patience = 3, double seconds = .04) {
    Vector2? before = null, point = null;
    bool Stands() {
      (before, point) = (point, thing.InvitesPress ? Sight.PointOn(thing) : null);
      return point is { } now && before is { } last && Vector2.Distance(now, last) < 2;
    }
    pc.Wait(Look);
    if (!pc.WaitFor(Stands, patience)) return false;
    Note($"press {Sight.PathOf(thing.Object)}");
    Touch(point!.Value, seconds, thing);
    return true;
  }

  public void PressAt(Vector2 point, double seconds) {
    Note($"press {(HitTest.Find(point) is { } hit ? Sight.PathOf(hit.Object) : "nothing")} for {seconds:0.00} s");
    Touch(point, seconds);
  }

  /// <param name="rest">Seconds for which it stands still before it lets go; without them what it drags flies on.</param>
  public void Drag(Vector2 from, Vector2 to, double hold = 0, double rest = .3) {
    Note($"drag from {from:0} to {to:0}");
    Send(InputKind.Move, from);
    Send(InputKind.Press, from);
    pc.Wait(hold);
    for (int step = 1; step <= DragSteps; step++) {
      pc.Update();
      Send(InputKind.Move, Vector2.Lerp(from, to, (float)step / DragSteps));
    }
    pc.Wait(rest);
    Send(InputKind.Release, to);
    pc.Update();
  }

  /// <summary>Drags a list sideways, grasped at some height, until a thing in it is a little right of the middle or the list ends.</summary>
  public void ScrollTo(Pressable thing, float height) {
    // On the left, the lobby's event may cover it.
    float reach = World.ScreenSize.X * .3f, goal = reach / 2;
    for (float before = float.MaxValue; thing != null && Math.Abs(thing.TouchMiddle.X - goal) is var away && away > goal && away < before - 5;) {
      before = away;
      float way = Math.Clamp((thing.TouchMiddle.X - goal) / 2, -reach, reach);
      Drag(new(way, height), new(-way, height));
      pc.Wait(.2);
    }
  }

  public void Turn(Vector2 point, float notches) {
    Note($"wheel {notches} at {point:0}");
    Send(InputKind.Move, point);
    pc.Update();
    Pointer.Enqueue(new(InputKind.Wheel, Pointer.ToPixel(point), notches));
    pc.Update();
  }

  public void Key(string key, double seconds = .04) {
    Note($"key {key}");
    Pointer.Enqueue(new(InputKind.Key, Key: key));
    pc.Wait(seconds);
    Pointer.Enqueue(new(InputKind.KeyRelease, Key: key));
    pc.Update();
  }

  public void Note(string deed) {
    _last.Enqueue($"{pc.Now:MM-dd HH:mm:ss.f}  {deed}  ({(pc.IsOn ? Sight.Where : "off")})");
    if (_last.Count > Remembered) _last.Dequeue();
  }

  private void Touch(Vector2 point, double seconds, Pressable? meant = null) {
    Send(InputKind.Move, point);
    Send(InputKind.Press, point);
    pc.Wait(seconds);
    if (meant != null && Sight.CanPress(meant)) LettingGo?.Invoke(meant);
    Send(InputKind.Release, point);
    pc.Update();
  }

  private static void Send(InputKind kind, Vector2 point) => Pointer.Enqueue(new(kind, Pointer.ToPixel(point)));
}
