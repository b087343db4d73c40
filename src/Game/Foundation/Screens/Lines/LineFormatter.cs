namespace Morvane.Game.Foundation.Screens.Lines;

/// <summary>
/// Keeps elements in line behind each other while their texts change. Each takes the room in which it is seen; hidden ones take none.
/// </summary>
public abstract class LineFormatter : Component {
  private double _nextTime;
  private Vector2 _stretch;

  /// <summary>The elements in their order; by default all children.</summary>
  public List<SceneObject> _Transforms = [];

  /// <summary>What they stand in; by default the own rectangle.</summary>
  public SceneObject? m_ParentTransform;

  /// <summary>The gap between two elements.</summary>
  public float _Space;
  public float _ShiftX, _ShiftY;

  /// <summary>Looks every so many seconds whether something has changed.</summary>
  public bool _AutoRefresh;
  public float _RefreshTime = 1;

  /// <summary>Places the elements whenever it is shown, not only when it is made.</summary>
  public bool _RefreshOnEnable;

  /// <summary>The margins of the elements count.</summary>
  public bool _MarginFormat;

  protected SceneObject Container => m_ParentTransform == null ? Object : m_ParentTransform;

  /// <summary>Takes up all elements of the container, ordered by their places.</summary>
  public void AutoSelect() => _Transforms = [.. Sort(Container.Children.Where(child => !child.IsTemplate))];

  protected abstract IEnumerable<SceneObject> Sort(IEnumerable<SceneObject> elements);

  protected abstract void PlaceElements();

  protected static bool IsShown(SceneObject element) => element != null && element.Active;

  /// <summary>What an element takes in the direction of the line, with its margins.</summary>
  protected abstract float RoomOf(SceneObject element);

  /// <summary>What all elements take, with a gap between each two.</summary>
  protected float Length(float gap) {
    float length = 0;
    int count = 0;
    foreach (SceneObject element in _Transforms)
      if (IsShown(element)) length += RoomOf(element) + (count++ > 0 ? gap : 0);
    return length;
  }

  /// <summary>The room that an element really fills: texts by their letters, pictures without what a stretched canvas adds around them.</summary>
  protected static Vector2 SizeSeen(SceneObject element) {
    var scale = new Vector2(element.LocalScale.X, element.LocalScale.Y);
    var graphic = element.Get<Graphic>();
    if (graphic is Label label) return new Vector2(label.TextSize.X, element.Size.Y) * scale / element.StretchHere;
    bool keepsShape = graphic is Image { KeepShape: true, Slice.IsZero: true };
    return element.Size * scale / (keepsShape ? element.StretchHere : Vector2.One);
  }

  protected override void OnCreate() {
    if (_Transforms.Count == 0) AutoSelect();
    if (!_RefreshOnEnable) Refresh();
  }

  protected override void OnEnable() {
    if (_RefreshOnEnable) Refresh();
  }

  protected override void OnFrame() {
    if (World.Stretch != _stretch || _AutoRefresh && Clock.Now >= _nextTime) Refresh();
  }

  private void Refresh() {
    _stretch = World.Stretch;
    _nextTime = Clock.Now + _RefreshTime;
    PlaceElements();
  }
}
