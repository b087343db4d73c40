namespace Morvane.Game.Foundation.Screens.Lists;

/// <summary>A row that learns which place of the list it now shows.</summary>
public abstract class InfinityBaseItem : Component {
  private InfinityScrollView? infinityScrollView;

  public int Index { get; set; } = int.MinValue;

  public InfinityScrollView? GetInfinityScrollView() => infinityScrollView;

  public virtual void Reload(InfinityScrollView infinity, int index) => (infinityScrollView, Index) = (infinity, index);
}

/// <summary>A row that fetches its data itself.</summary>
public abstract class InfinityBaseItemGeneric<T> : InfinityBaseItem where T : class {
  private ScrolerObjectSetup<T>? _SetupObject;

  /// <summary>What holds the data; by default the nearest such object above the row.</summary>
  public SceneObject? _ScrolerObjectSetup;

  protected T? _item { get; private set; }

  public override void Reload(InfinityScrollView infinity, int index) {
    base.Reload(infinity, index);
    SelfReload();
  }

  /// <summary>Shows its data anew, where it is.</summary>
  public void SelfReload() {
    if ((_item = GetItem(Index)) is { } item) SetUpItem(item);
  }

  protected abstract void SetUpItem(T item);

  protected virtual void SetupObjectPool() =>
    _SetupObject = (_ScrolerObjectSetup == null ? Object : _ScrolerObjectSetup).GetInParents<ScrolerObjectSetup<T>>();

  protected virtual T? GetItem(int index) {
    SetupObjectPool();
    return _SetupObject == null ? null : _SetupObject.GetObject(index);
  }
}
