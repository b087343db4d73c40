using Morvane.Engine.Content;
using Morvane.Engine.Input;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>A long list in a scroll view that makes do with a few row objects: what leaves the window at one end comes in at the other.</summary>
public sealed class InfinityScrollView : Component {
  private readonly List<SceneObject> _rows = [];
  private int[] _shown = [];

  /// <summary>The template of a row.</summary>
  public SceneObject prefab;

  /// <summary>Row objects: as many as the window can show at once, cut ones included.</summary>
  public int itemGenerate = 10;

  /// <summary>From one row to the next.</summary>
  public float itemSize = 100;

  public int totalNumberItem { get; private set; }

  public ScrollView scrollRect { get; private set; }

  private SceneObject Content => scrollRect.Content;

  /// <summary>Where the content stands when the first row is on top.</summary>
  private float Top => scrollRect.Object.Area.Top;

  /// <summary>Rows that have gone out at the top.</summary>
  private float Scrolled => (Content.At.Y - Top) / itemSize;

  /// <summary>Shows a list of so many rows. The place that is on show stays as far as it exists.</summary>
  public void Setup(int numberItem) {
    totalNumberItem = Math.Max(0, numberItem);
    while (_rows.Count < Math.Min(itemGenerate, totalNumberItem)) _rows.Add(Layouts.Copy(prefab, Content));
    _shown = new int[_rows.Count];
    Array.Fill(_shown, -1);
    SetLockIndex(totalNumberItem - 1);
    Content.At = Content.At with { Y = PlaceOf(Scrolled) };
    ShowRows();
  }

  /// <summary>Ends the list with this row; those behind it can't be reached.</summary>
  public void SetLockIndex(int index) => Content.Size = Content.Size with { Y = itemSize * (index + 1) };

  /// <summary>The first row that can be seen.</summary>
  public int GetCurrentIndex() => Math.Clamp((int)(Scrolled + .001f), 0, Math.Max(0, totalNumberItem - 1));

  /// <summary>Null while the row is out of sight.</summary>
  public SceneObject? GetItem(int index) => index >= 0 && index < totalNumberItem && Array.IndexOf(_shown, index) is >= 0 and int at ? _rows[at] : null;

  public T? GetItem<T>(int index) where T : class {
    SceneObject? row = GetItem(index);
    return row == null ? null : row.Get<T>();
  }

  /// <param name="shift">Rows by which it goes further.</param>
  public void SlideTo(int toIndex, double animationTime, float shift = 0, Action? onCompleted = null) {
    DeInit();
    scrollRect.StopMovement();
    Tweens.To(() => Content.At.Y, y => Content.At = Content.At with { Y = y }, PlaceOf(toIndex + shift), animationTime, scrollRect).OnComplete(() => {
      ShowRows();
      onCompleted?.Invoke();
    });
  }

  /// <summary>Ends a slide where it is.</summary>
  public void DeInit() => Tweens.Kill(scrollRect);

  protected override void OnCreate() {
    scrollRect = Get<ScrollView>()!;
    Content.Pivot = new(Content.Pivot.X, 1);
    Content.At = Content.At with { Y = Top };
    scrollRect.ValueChanged.Add(_ => ShowRows());
  }

  private float PlaceOf(float index) => Top + itemSize * Math.Clamp(index, 0, Math.Max(0, Content.Size.Y - scrollRect.Object.Size.Y) / itemSize);

  private void ShowRows() {
    if (_rows.Count == 0) return;
    int first = Math.Clamp(GetCurrentIndex(), 0, Math.Max(0, totalNumberItem - _rows.Count));
    for (int index = first; index < first + _rows.Count; index++) {
      int at = index % _rows.Count;
      if (_shown[at] == index) continue;
      _shown[at] = index;
      Place(_rows[at], index);
    }
  }

  private void Place(SceneObject row, int index) {
    row.Active = index < totalNumberItem;
    row.At = row.At with { Y = -itemSize * index - row.Area.Top };
    if (row.Active && row.Get<InfinityBaseItem>() is { } item) item.Reload(this, index);
  }
}
