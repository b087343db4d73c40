using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.UI;

namespace Morvane.Engine.Scene;

/// <summary>Draws the scene in the order of its tree.</summary>
public static partial class World {
  private static readonly List<(SceneObject Thing, Color Tint)> Lifted = [];

  /// <summary>Size of the window in pixels.</summary>
  public static Vector2 ScreenSize { get; set; } = new(1280, 720);

  /// <summary>How much more the canvas is scaled in x and in y than pictures that keep their shape.</summary>
  public static Vector2 Stretch { get; set; } = Vector2.One;

  /// <summary>Set by the window: paints the scene as it is at this moment into a picture of some width.</summary>
  public static Func<int, LinearBlur, Picture>? Photographer;

  /// <summary>The scene as it is at this moment, for backgrounds. Null without a window.</summary>
  public static Picture? Snapshot(int width, LinearBlur blur) => Photographer?.Invoke(width, blur);

  public static void Draw(IPainter painter) {
    Pictures.BeginDrawing();
    DrawTree(painter, Root, Color.White);
    Pictures.EndDrawing();
  }

  internal static Matrix3x2 Unstretched(in Matrix3x2 placement) {
    float x = 1 / Stretch.X, y = 1 / Stretch.Y;
    return new(placement.M11 * x, placement.M12 * y, placement.M21 * x, placement.M22 * y, placement.M31, placement.M32);
  }

  private static void DrawTree(IPainter painter, SceneObject thing, in Color above) {
    if (!thing.ActiveInTree) return;
    if (thing.Order > 0) Lifted.Add((thing, above));
    else DrawNow(painter, thing, above);
  }

  private static void DrawNow(IPainter painter, SceneObject thing, in Color above) {
    var tint = above * thing.Tint;
    if (tint.A <= 0) return;
    int lifted = Lifted.Count;

    ref readonly var world = ref thing.ToWorld;
    var placement = new Matrix3x2(world.M11, -world.M12, world.M21, -world.M22, world.M31 + ScreenSize.X / 2, ScreenSize.Y / 2 - world.M32);
    bool clipped = false;
    var components = thing.ComponentList;
    for (int i = 0; i < components.Count; i++) {
      if (!components[i].IsOn) continue;
      if (components[i] is Graphic graphic) {
        var grade = graphic.Grade;
        grade.Tint *= tint;
        if (grade.Tint.A > 0) graphic.Paint(painter, placement, grade);
      } else if (components[i] is ClipArea && !clipped) {
        painter.PushClip(placement, thing.Area);
        clipped = true;
      }
    }
    var children = thing.ChildList;
    for (int i = 0; i < children.Count; i++) DrawTree(painter, children[i], tint);
    while (thing.IsOrderRoot && Lifted.Count > lifted) {
      var (next, nextAbove) = TakeLowest(lifted);
      DrawNow(painter, next, nextAbove);
    }
    if (clipped) painter.PopClip();
  }

  /// <summary>The visible tree in the order in which it is drawn.</summary>
  internal static void ListInDrawOrder(List<SceneObject> drawn) => List(drawn, Root);

  private static void List(List<SceneObject> drawn, SceneObject thing) {
    if (!thing.ActiveInTree) return;
    if (thing.Order > 0) Lifted.Add((thing, Color.White));
    else ListNow(drawn, thing);
  }

  private static void ListNow(List<SceneObject> drawn, SceneObject thing) {
    int lifted = Lifted.Count;
    drawn.Add(thing);
    foreach (var child in thing.ChildList) List(drawn, child);
    while (thing.IsOrderRoot && Lifted.Count > lifted) ListNow(drawn, TakeLowest(lifted).Thing);
  }

  private static (SceneObject Thing, Color Tint) TakeLowest(int from) {
    int next = from;
    for (int i = from + 1; i < Lifted.Count; i++)
      if (Lifted[i].Thing.Order < Lifted[next].Thing.Order) next = i;
    var lowest = Lifted[next];
    Lifted.RemoveAt(next);
    return lowest;
  }
}
