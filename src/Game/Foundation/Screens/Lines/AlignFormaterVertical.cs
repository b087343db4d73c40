using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>A column, such as the lines of an info box.</summary>
public sealed class AlignFormaterVertical : LineFormater {
  /// <summary>0 left, 1 centre, 2 right.</summary>
  public int _AlignHorizontal = 1;

  /// <summary>0 top, 1 middle, 2 bottom.</summary>
  public int _AlignVertical = 1;

  public float GetHeight() => Length(static size => size.Y);

  /// <summary>Returns the column's whole height.</summary>
  public float RefreshPosition() {
    var room = Container.Area;
    float height = GetHeight(), y = room.Top + _ShiftY - (room.Height - height) * _AlignVertical / 2;
    foreach (SceneObject element in _Transforms) {
      if (!IsShown(element)) continue;
      var (size, area, scale) = (SizeSeen(element), element.Area, element.LocalScale);
      float x = room.X + _ShiftX + (room.Width - element.Size.X * scale.X) * _AlignHorizontal / 2;
      element.At = new(x - area.X * scale.X, y - size.Y / 2 - area.Middle.Y * scale.Y);
      y -= size.Y + _Space;
    }
    return height;
  }

  protected override IEnumerable<SceneObject> Sort(IEnumerable<SceneObject> elements) => elements.OrderByDescending(element => element.At.Y);

  protected override void PlaceElements() => RefreshPosition();
}
