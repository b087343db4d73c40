namespace Morvane.Game.Foundation.Screens.Canvas;

public enum PivotPresets { TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter, BottomRight }

public enum AnchorPresets {
  TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottonCenter, BottomRight, BottomStretch,
  VertStretchLeft, VertStretchRight, VertStretchCenter, HorStretchTop, HorStretchMiddle, HorStretchBottom, StretchAll,
}

/// <summary>Sizes and places an object by the edges and corners of its rectangle.</summary>
public static class UiRectExtensions {
  public static float GetWidth(this SceneObject rt) => rt.Size.X;
  public static float GetHeight(this SceneObject rt) => rt.Size.Y;

  /// <summary>A size of its own, whatever its parent's; the pivot stays where it is.</summary>
  public static void SetSizeDelta(this SceneObject rt, Vector2 size) => (rt.FillsParent, rt.Size) = (false, size);
  public static void SetWidth(this SceneObject rt, float w) => rt.SetSizeDelta(rt.Size with { X = w });
  public static void SetHeight(this SceneObject rt, float h) => rt.SetSizeDelta(rt.Size with { Y = h });

  public static void SetDefaultScale(this SceneObject rt) => rt.LocalScale = Vector3.One;

  public static void SetLeftBottomPosition(this SceneObject rt, Vector2 p) => rt.PutCorner(new(0, 0), p);
  public static void SetLeftTopPosition(this SceneObject rt, Vector2 p) => rt.PutCorner(new(0, 1), p);
  public static void SetRightBottomPosition(this SceneObject rt, Vector2 p) => rt.PutCorner(new(1, 0), p);
  public static void SetRightTopPosition(this SceneObject rt, Vector2 p) => rt.PutCorner(new(1, 1), p);

  public static void SetPivot(this SceneObject source, PivotPresets preset) => source.Pivot = PointOf(preset);

  /// <summary>Lays a point of the object, given in shares of its rectangle, on the same point of its parent.</summary>
  public static void SetPivotAndAnchors(this SceneObject rt, Vector2 v) => (rt.Pivot, rt.At) = (v, rt.InParent(v));

  /// <summary>
  /// Puts the object at a point of its parent, or stretches it along a line of it. It follows the parent's size only when it fills it.
  /// </summary>
  public static void SetAnchor(this SceneObject source, AnchorPresets allign, float offsetX = 0, float offsetY = 0) {
    if (allign == AnchorPresets.BottomStretch || source.Parent == null) return;
    var (room, own, pivot) = (source.Parent.Size, source.Size, source.Pivot);
    (Vector2 Point, Vector2 Size) place = allign switch {
      AnchorPresets.VertStretchLeft => (pivot with { X = 0 }, room with { X = own.X }),
      AnchorPresets.VertStretchCenter => (pivot with { X = .5f }, room with { X = own.X }),
      AnchorPresets.VertStretchRight => (pivot with { X = 1 }, room with { X = own.X }),
      AnchorPresets.HorStretchTop => (pivot with { Y = 1 }, room with { Y = own.Y }),
      AnchorPresets.HorStretchMiddle => (pivot with { Y = .5f }, room with { Y = own.Y }),
      AnchorPresets.HorStretchBottom => (pivot with { Y = 0 }, room with { Y = own.Y }),
      AnchorPresets.StretchAll => (pivot, room),
      _ => (PointOf((PivotPresets)allign), own),
    };
    (source.FillsParent, source.Size) = (allign == AnchorPresets.StretchAll, place.Size);
    source.At = source.InParent(place.Point) + new Vector2(offsetX, offsetY);
  }

  private static Vector2 PointOf(PivotPresets preset) => new((int)preset % 3 / 2f, 1 - (int)preset / 3 / 2f);

  private static Vector2 InParent(this SceneObject thing, Vector2 point) =>
    thing.Parent == null ? default : (point - thing.Parent.Pivot) * thing.Parent.Size;

  private static void PutCorner(this SceneObject thing, Vector2 corner, Vector2 at) => thing.At = at + (thing.Pivot - corner) * thing.Size;
}
