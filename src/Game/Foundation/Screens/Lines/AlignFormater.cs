using Morvane.Engine.Scene;
using Morvane.Engine.Text;
using Morvane.Engine.UI;

namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>A row, such as an icon and its amount. Every element keeps its height in the container.</summary>
public sealed class AlignFormater : LineFormater {
  /// <summary>0 left, 1 centre, 2 right.</summary>
  public int _Align = 1;

  public float GetTotalWidth() => Length(static size => size.X);

  public void RefreshPosition() {
    var room = Container.Area;
    float x = room.X + _ShiftX + (room.Width - GetTotalWidth()) * _Align / 2;
    foreach (SceneObject element in _Transforms) {
      if (!IsShown(element)) continue;
      float width = SizeSeen(element).X;
      element.At = element.At with { X = x + PlaceIn(element, width) };
      x += width + _Space;
    }
  }

  protected override IEnumerable<SceneObject> Sort(IEnumerable<SceneObject> elements) => elements.OrderBy(element => element.At.X);

  protected override void PlaceElements() => RefreshPosition();

  /// <summary>How far the element's own place lies behind the left end of what is seen of it.</summary>
  private static float PlaceIn(SceneObject element, float width) {
    var (area, scale) = (element.Area, element.LocalScale.X);
    return element.Get<Label>()?.Align switch {
      TextAlign.Left => -area.X * scale,
      TextAlign.Right => width - area.Right * scale,
      _ => width / 2 - area.Middle.X * scale,
    };
  }
}
