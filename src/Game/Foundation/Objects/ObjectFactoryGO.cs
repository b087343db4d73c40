using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Objects;

public static class ObjectFactoryGO {
  /// <summary>An object of the layout at that path, used before or new, below its new parent. Null when there is no such layout.</summary>
  public static PoolableItemGO? _getNewObject(string prefabID, SceneObject? parent = null) {
    ObjectPoolGO pool = ObjectPoolGO.Instance;
    if (pool != null && pool.HasType(prefabID)) {
      PoolableItemGO used = pool.Pop(prefabID);
      used.Object.SetParent(parent, keepPlace: false);
      return used;
    }
    SceneObject? made = LoadResourcesCache.Instance.LoadAndInit<SceneObject>(prefabID, parent);
    if (made == null) {
      Log.Warning($"resource can not be laoded prefabID:{prefabID}");
      return null;
    }
    var item = made.GetOrAdd<PoolableItemGO>();
    item.Init(prefabID);
    return item;
  }
}
