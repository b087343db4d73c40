using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Objects;

/// <summary>Copies of one template in stock. The one that came back first goes out first.</summary>
public abstract class ComponentPool<T> : Component where T : Component {
  private const int Growth = 500;

  private readonly Queue<T> _pool = new();

  public T Prefab;
  public int InitPoolSize;

  /// <summary>Brings the stock up to its first size.</summary>
  public void InitPool() => IncreasePool(InitPoolSize - _pool.Count);

  public void IncreasePool(int number) {
    for (int i = 0; i < number; i++) _pool.Enqueue(Prefab.CopyHidden(Object));
  }

  /// <param name="iniFunction">Prepares the copy, still hidden, in place of <see cref="SetupAction"/>.</param>
  public T Get(SceneObject parent, Action<T>? iniFunction = null) {
    if (_pool.Count == 0) {
      if (iniFunction is null) Log.Debug("Increase pool");
      else Log.Info("Increase pool");
      IncreasePool(Growth);
    }
    T cell = _pool.Dequeue();
    cell.Object.SetParent(parent);
    if (iniFunction is null) SetupAction(cell);
    else iniFunction(cell);
    cell.Object.Active = true;
    return cell;
  }

  /// <summary>Takes a copy back; anything else is ignored.</summary>
  /// <param name="celanupAction">Tidies it in place of <see cref="CelanutAction"/>.</param>
  public void Release(object cell, Action<T>? celanupAction = null) {
    if (cell is not T copy || copy.Object.Parent == Object && !copy.Object.Active) return;
    copy.Object.Active = false;
    if (celanupAction is null) CelanutAction(copy);
    else celanupAction(copy);
    copy.Object.SetParent(Object);
    _pool.Enqueue(copy);
  }

  protected virtual void SetupAction(T celar) { }

  protected virtual void CelanutAction(T celar) { }

  protected override void OnFirstFrame() => InitPool();
}
