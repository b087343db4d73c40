using Morvane.Engine.Input;

namespace Morvane.Game.Foundation.Screens.Backgrounds;

/// <summary>
/// Stands on a scrolled list and leads the layers behind it: they pan within a page of the list, and fade to other pictures on the next.
/// </summary>
public class BackgroundScroller : Component {
  public bool _HorizontalScroll, _VerticalScroll, _MoveBackgorunds;

  /// <summary>A page begins as soon as it comes into sight.</summary>
  public bool _ContainerSizeShift;
  public ScrollableBackground[] _Backgrounds = [];

  /// <summary>The pages, and the length of each in the units of the list.</summary>
  public int _Count, _ItemSize;
  public int _CurrentIndex;

  /// <summary>One page and what is in sight, as shares of the whole way.</summary>
  public float _Step { get; private set; }
  public float shift { get; private set; }

  /// <summary>1 or -1 after a change of the page, 0 beyond the ends.</summary>
  public int _MoveDirection { get; private set; }

  public Vector2 GetSliderInterval() {
    float early = _ContainerSizeShift ? shift : 0;
    return new(Math.Max(0, _Step * _CurrentIndex - early), _Step * (_CurrentIndex + 1) - early);
  }

  /// <param name="index">How far the list is scrolled, 0 to 1.</param>
  public virtual void OnIndexChanged(Vector2 index) {
    if (_HorizontalScroll && !Follow(index.X) || _VerticalScroll && !Follow(index.Y) || !_MoveBackgorunds) return;
    var slide = (index - new Vector2(GetSliderInterval().X)) / _Step;
    MoveBackground(new(_HorizontalScroll ? slide.X : 0, _VerticalScroll ? slide.Y : 0), shift);
  }

  public void MoveBackground(Vector2 slide, float shift) {
    foreach (var layer in _Backgrounds) layer.Move(slide, shift);
  }

  public virtual void NextObject() => Prepare(Math.Min(_CurrentIndex + 1, _Count - 1));

  public virtual void Previousobject() => Prepare(Math.Max(_CurrentIndex - 1, 0));

  public virtual void FadeSwitch() {
    foreach (var layer in _Backgrounds) layer.FadeSwitch();
  }

  protected override void OnFirstFrame() {
    var list = Get<ScrollView>()!;
    int axis = _HorizontalScroll ? 0 : 1;
    float seen = Object.Size[axis];
    _Step = _ItemSize / (list.Content.Size[axis] - seen);
    shift = _Step * seen / _ItemSize;
    list.ValueChanged.Add(_ => OnIndexChanged(list.Normalized));
    foreach (var layer in _Backgrounds) layer.SetVisbleIndex(_CurrentIndex);
  }

  /// <summary>Turns one page at most; false beyond the ends.</summary>
  private bool Follow(float place) {
    if (place is < 0 or > 1) {
      _MoveDirection = 0;
      return false;
    }
    if (place >= GetSliderInterval().Y) Turn(1);
    if (place < GetSliderInterval().X) Turn(-1);
    return true;
  }

  private void Turn(int direction) {
    if (direction > 0) NextObject();
    else Previousobject();
    FadeSwitch();
    _MoveDirection = direction;
  }

  private void Prepare(int page) {
    _CurrentIndex = page;
    foreach (var layer in _Backgrounds) layer.SetHiddenIndex(page);
  }
}
