using System.Numerics;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Motion;

/// <summary>
/// The motions of scene objects. "From" puts the object at the start value at once, before any delay, and ends at the place that it holds
/// now.
/// </summary>
public static class ObjectTweens {
  public static Tween MoveTo(this SceneObject thing, Vector2 to, double seconds) =>
    Run(thing, seconds, () => thing.At, at => thing.At = at, to);

  public static Tween MoveXTo(this SceneObject thing, float to, double seconds) =>
    Run(thing, seconds, () => thing.At.X, x => thing.At = thing.At with { X = x }, to);

  public static Tween MoveYTo(this SceneObject thing, float to, double seconds) =>
    Run(thing, seconds, () => thing.At.Y, y => thing.At = thing.At with { Y = y }, to);

  public static Tween MoveFrom(this SceneObject thing, Vector2 from, double seconds) =>
    From(thing, seconds, from, thing.At, at => thing.At = at);

  public static Tween MoveYFrom(this SceneObject thing, float from, double seconds) =>
    From(thing, seconds, from, thing.At.Y, y => thing.At = thing.At with { Y = y });

  public static Tween ScaleTo(this SceneObject thing, float to, double seconds) => ScaleTo(thing, new Vector2(to), seconds);

  public static Tween ScaleTo(this SceneObject thing, Vector2 to, double seconds) =>
    Run(thing, seconds, () => new Vector2(thing.LocalScale.X, thing.LocalScale.Y), s => thing.LocalScale = new(s, thing.LocalScale.Z), to);

  public static Tween ScaleFrom(this SceneObject thing, float from, double seconds) =>
    From(thing, seconds, new Vector2(from), new Vector2(thing.LocalScale.X, thing.LocalScale.Y), s =>
      thing.LocalScale = new(s, thing.LocalScale.Z));

  public static Tween ScaleXTo(this SceneObject thing, float to, double seconds) =>
    Run(thing, seconds, () => thing.LocalScale.X, x => thing.LocalScale = thing.LocalScale with { X = x }, to);

  public static Tween ScaleYTo(this SceneObject thing, float to, double seconds) =>
    Run(thing, seconds, () => thing.LocalScale.Y, y => thing.LocalScale = thing.LocalScale with { Y = y }, to);

  /// <summary>Turns to an angle, over as many full turns as the numbers say.</summary>
  public static Tween TurnTo(this SceneObject thing, float degrees, double seconds) =>
    Run(thing, seconds, () => thing.LocalTurn, turn => thing.LocalTurn = turn, degrees);

  /// <summary>Fades the object with all below it.</summary>
  public static Tween FadeTo(this SceneObject thing, float opacity, double seconds) =>
    Run(thing, seconds, () => thing.Opacity, value => thing.Opacity = value, opacity);

  private static Tween Run(SceneObject thing, double seconds, Func<float> get, Action<float> set, float to) =>
    Tweens.To(get, set, to, seconds, thing);

  private static Tween Run(SceneObject thing, double seconds, Func<Vector2> get, Action<Vector2> set, Vector2 to) {
    var from = Vector2.Zero;
    return Tweens.Start(new Tween(thing, seconds, () => from = get(), t => set(from + (to - from) * t)));
  }

  private static Tween From(SceneObject thing, double seconds, float from, float to, Action<float> set) {
    set(from);
    return Tweens.Value(from, to, seconds, set, thing);
  }

  private static Tween From(SceneObject thing, double seconds, Vector2 from, Vector2 to, Action<Vector2> set) {
    set(from);
    return Tweens.Start(new Tween(thing, seconds, null, t => set(from + (to - from) * t)));
  }
}
