namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>A column, such as the lines of an info box.</summary>
public sealed class AlignFormaterVertical : LineFormatter {
  /// <summary>0 left, 1 centre, 2 right.</summary>
  public int _AlignHorizontal = 1;

  /// <summary>0 top, 1 middle, 2 bottom; with any other, nothing moves.</summary>
  public int _AlignVertical = 1;

  public float GetHeight() => Length(_Space);

  /// <summary>Returns the column's whole height.</summary>
  public float RefreshPosition() {
    float height = GetHeight();
    if (_AlignVertical is >= 0 and <= 2) Align(-(Container.Size.Y - height) * _AlignVertical / 2);
    return height;
  }

  /// <param name="pointerStartY">Where the column begins, from the container's top edge upwards.</param>
  public void Align(float pointerStartY) {
    var room = Container.Area;
    float y = room.Top + _ShiftY + pointerStartY;
    foreach (SceneObject element in _Transforms) {
      if (!IsShown(element)) continue;
      var (size, area, scale) = (SizeSeen(element), element.Area, element.LocalScale);
      float x = room.X + _ShiftX + (room.Width - element.Size.X * scale.X) * _AlignHorizontal / 2;
      x = _AlignHorizontal is >= 0 and <= 2 ? x - area.X * scale.X : room.X + _ShiftX;
      element.At = new(x, y - MarginsOf(element).Top - size.Y / 2 - area.Middle.Y * scale.Y);
      y -= RoomOf(element) + _Space;
    }
  }

  protected override float RoomOf(SceneObject element) => MarginsOf(element).Top + SizeSeen(element).Y + MarginsOf(element).Bottom;

  protected override IEnumerable<SceneObject> Sort(IEnumerable<SceneObject> elements) => elements.OrderByDescending(element => element.At.Y);

  protected override void PlaceElements() => RefreshPosition();

  private (float Top, float Bottom) MarginsOf(SceneObject element) =>
    _MarginFormat && element.Get<MarginVertical>() is { } margins ? (margins._Top, margins._Bottom) : default;
}
