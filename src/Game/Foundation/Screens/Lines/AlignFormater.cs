using Morvane.Engine.Text;

namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>A row, such as an icon and its amount.</summary>
public sealed class AlignFormater : LineFormatter {
  /// <summary>0 left, 1 centre, 2 right; with any other, nothing moves.</summary>
  public int _Align = 1;

  /// <summary>Texts take the room of their letters, not of their rectangles.</summary>
  public bool _DynamicText;

  /// <summary>All elements stand at the height <see cref="LineFormatter._ShiftY"/>; otherwise each keeps its own.</summary>
  public bool _CenterAlign;

  /// <summary>Of the elements and their margins, without the gaps.</summary>
  public float GetTotalWidth() => Length(gap: 0);

  public void RefreshPosition() {
    if (_Align is >= 0 and <= 2) Align((Container.Size.X - Length(_Space)) * _Align / 2);
  }

  /// <param name="pointerStart">Where the row begins, from the container's left edge.</param>
  public void Align(float pointerStart) {
    float x = Container.Area.X + _ShiftX + pointerStart;
    foreach (SceneObject element in _Transforms) {
      if (!IsShown(element)) continue;
      element.At = new(x + MarginsOf(element).Left + PlaceIn(element, WidthOf(element)), _CenterAlign ? _ShiftY : element.At.Y);
      x += RoomOf(element) + _Space;
    }
  }

  protected override float RoomOf(SceneObject element) => MarginsOf(element).Left + WidthOf(element) + MarginsOf(element).Right;

  protected override IEnumerable<SceneObject> Sort(IEnumerable<SceneObject> elements) => elements.OrderBy(element => element.At.X);

  protected override void PlaceElements() => RefreshPosition();

  private (float Left, float Right) MarginsOf(SceneObject element) =>
    _MarginFormat && element.Get<MarginFormater>() is { } margins ? (margins._Left, margins._Right) : default;

  private float WidthOf(SceneObject element) {
    float whole = element.Size.X * element.LocalScale.X;
    if (element.Get<Label>() == null) return SizeSeen(element).X;
    bool isMeasured = _DynamicText && element.Get<DynamicTextFormater>() is not { _DynamicTextSize: false };
    return isMeasured ? Math.Min(SizeSeen(element).X, whole) : whole;
  }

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
