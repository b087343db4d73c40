using Morvane.Engine.Input;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>
/// A long list in a scroll view that makes do with a few row objects: what leaves the window at one end comes in at the other. Rows and
/// separators take a slot each.
/// </summary>
public partial class InfinityScrollView : Component {
  private readonly List<SceneObject> listItem = [];
  private int[] _shown = [];

  /// <summary>The template of a row.</summary>
  public SceneObject? prefab;

  /// <summary>Makes the row objects in place of the template.</summary>
  public Func<SceneObject>? _InstantioatorFunction;

  /// <summary>Row objects: as many as the window can show at once, cut ones included.</summary>
  public int itemGenerate = 10;

  /// <summary>From one row to the next.</summary>
  public float itemSize = 100;

  public int totalNumberItem = 100;

  /// <summary>Empty room behind the last row.</summary>
  public float extraContentLength;

  /// <summary>For each separator the row before which it stands, and its object or template.</summary>
  public List<int> list_skip_Index = [];
  public List<SceneObject> list_skip_Object = [];

  public bool setupOnAwake = true;

  public ScrollView scrollRect { get; private set; }

  private SceneObject content => scrollRect.Content;

  /// <summary>Shows a list of so many rows. The place that is on show stays as far as it exists.</summary>
  public void Setup(int numberItem) {
    totalNumberItem = Math.Max(0, numberItem);
    Setup();
  }

  public void Setup() {
    if (prefab == null && _InstantioatorFunction is null) {
      Log.Warning("No prefab/object Item or instantiator linking");
      return;
    }
    int window = Math.Min(itemGenerate, totalNumberItem);
    while (listItem.Count < window) listItem.Add(CreateScrollItem());
    foreach (SceneObject surplus in listItem[window..]) surplus.Active = false;
    _shown = new int[window];
    SetLockIndex(totalNumberItem - 1);
    Scrolled = Reachable(Scrolled);
    PlaceSeparators();
    ForceReload(FirstRow);
  }

  /// <summary>Ends the list with this row; those behind it can't be reached.</summary>
  public void SetLockIndex(int index) {
    // Content that is shorter than the window would stand at its top or left, wherever the list begins.
    float length = Math.Max(extraContentLength + MathF.Truncate(itemSize * (index + list_skip_Index.Count + 1)), Along(scrollRect.Object.Size));
    if (scrollType == InfinityType.Vertical) content.SetHeight(length);
    else content.SetWidth(length);
  }

  public float GetContentSize() => content.GetHeight();

  /// <summary>The first slot that can be seen.</summary>
  public int GetCurrentIndex() => Math.Clamp(FirstSlot, 0, Math.Max(0, totalNumberItem - 1));

  /// <summary>Null while the row is out of sight.</summary>
  public SceneObject? GetItem(int index) => index >= 0 && Array.IndexOf(_shown, index) is >= 0 and int at ? listItem[at] : null;

  public T? GetItem<T>(int index) where T : class {
    SceneObject? row = GetItem(index);
    return row == null ? null : row.Get<T>();
  }

  /// <summary>Has the first row in sight show its data anew.</summary>
  public void ReloadCurrent() {
    var first = GetItem<InfinityBaseItem>(FirstRow);
    if (first != null) first.Reload(this, FirstRow);
  }

  /// <summary>Gives every row in sight its object.</summary>
  public void InternalReload() => FixFastReload(FirstRow);

  /// <summary>Gives the rows from this one on their objects; a row keeps the one it has. Tells whether any was moved.</summary>
  public bool FixFastReload(int index) {
    int first = Math.Max(0, Math.Min(index, totalNumberItem - _shown.Length));
    bool moved = false;
    for (int row = first; row < first + _shown.Length; row++) {
      int at = row % _shown.Length;
      if (_shown[at] == row) continue;
      (_shown[at], moved) = (row, true);
      Reload(listItem[at], row);
    }
    return moved;
  }

  /// <summary>Fills all row objects anew, from this row on.</summary>
  public void ForceReload(int index) {
    Array.Fill(_shown, -1);
    FixFastReload(index);
  }

  /// <summary>Puts an object at the place of a row and tells it so.</summary>
  public virtual void Reload(SceneObject obj, int indexReload) {
    obj.Name = $"item_{indexReload}";
    Place(obj, GetLocaltionWithSkip(indexReload));
    obj.Get<InfinityBaseItem>()?.Reload(this, indexReload);
  }

  /// <summary>The slot of a row.</summary>
  public int GetLocaltionWithSkip(int index) {
    int slot = index;
    foreach (int row in list_skip_Index)
      if (row <= index) slot++;
    return slot;
  }

  /// <summary>The row in a slot; for a separator's slot, the row behind it.</summary>
  public int GetIndexRejectSkip(int index) {
    int row = Math.Max(0, index - list_skip_Index.Count);
    while (GetLocaltionWithSkip(row) < index) row++;
    return row;
  }

  protected override void OnCreate() {
    scrollRect = Get<ScrollView>()!;
    content.Pivot = PivotAtStart(content.Pivot);
    Scrolled = 0;
    scrollRect.ValueChanged.Add(_ => OnScrollChange());
  }

  // Rows and their source of data are whole only when all the layout is made.
  protected override void OnFirstFrame() {
    if (setupOnAwake && listItem.Count == 0 && totalNumberItem > 0) Setup();
  }

  private int FirstSlot => (int)(Scrolled / itemSize + .001f);

  private int FirstRow => Math.Clamp(GetIndexRejectSkip(FirstSlot), 0, Math.Max(0, totalNumberItem - 1));

  private SceneObject CreateScrollItem() {
    SceneObject row = _InstantioatorFunction is { } make ? make() : Layouts.Copy(prefab!, content);
    row.SetParent(content, keepPlace: false);
    row.SetDefaultScale();
    return row;
  }

  private void PlaceSeparators() {
    int placed = 0;
    for (int i = 0; i < Math.Min(list_skip_Index.Count, list_skip_Object.Count); i++) {
      if (list_skip_Object[i] == null) continue;
      if (list_skip_Object[i].IsTemplate || !list_skip_Object[i].Active) list_skip_Object[i] = Layouts.Copy(list_skip_Object[i], content);
      list_skip_Object[i].SetParent(content, keepPlace: false);
      Place(list_skip_Object[i], Math.Min(list_skip_Index[i], totalNumberItem) + placed++);
    }
  }
}
