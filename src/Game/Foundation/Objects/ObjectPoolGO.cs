namespace Morvane.Game.Foundation.Objects;

/// <summary>Keeps objects that came and went, hidden, until one of their kind is needed.</summary>
public sealed class ObjectPoolGO : Component {
  private readonly Dictionary<string, Queue<PoolableItemGO>> _idle = [];

  public static ObjectPoolGO Instance { get; private set; }

  public bool HasType(string type) {
    if (!_idle.TryGetValue(type, out var idle)) return false;
    while (idle.TryPeek(out var oldest) && oldest == null) idle.Dequeue();
    return idle.Count > 0;
  }

  /// <summary>After <see cref="HasType"/>: takes out the object that was given back first. It is active; the caller places it.</summary>
  public PoolableItemGO Pop(string type) => _idle[type].Dequeue();

  public void Push(PoolableItemGO tile) {
    if (tile.Object.Parent == Object) return;
    if (!_idle.TryGetValue(tile.ItemType, out var idle)) _idle[tile.ItemType] = idle = new();
    idle.Enqueue(tile);
    tile.Object.SetParent(Object, keepPlace: false);
    tile.Object.Position = default;
  }

  protected override void OnCreate() {
    Instance = this;
    Object.Active = false;
  }
}
