namespace Morvane.Game.Foundation.Objects;

/// <summary>A plain object that a <see cref="PoolFactory{T}"/> hands out again and again.</summary>
public abstract class PoolableItem {
  public bool InPool { get; internal set; }

  /// <summary>It has come back: forgets its last use.</summary>
  public virtual void Clean() { }
}

/// <summary>Plain objects in stock, more by so many whenever they run out. The one that came back last goes out first.</summary>
public sealed class PoolFactory<T>(int size, int addSize) where T : PoolableItem, new() {
  private readonly Stack<T> m_pool = new(Make(size));

  public T GetInstance() {
    if (m_pool.Count == 0)
      foreach (T made in Make(addSize)) m_pool.Push(made);
    T item = m_pool.Pop();
    item.InPool = false;
    return item;
  }

  /// <summary>Nothing happens when it is back already.</summary>
  public void SetToPool(T obj) {
    if (obj.InPool) return;
    obj.InPool = true;
    obj.Clean();
    m_pool.Push(obj);
  }

  // In the order for a stack, so that the first that was made goes out first.
  private static IEnumerable<T> Make(int count) => Enumerable.Range(0, Math.Max(0, count)).Select(_ => new T()).Reverse();
}
