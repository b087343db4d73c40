using Morvane.Engine.Content;
using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Objects;

public static class ObjectFactoryGO {
  /// <summary>An object of the layout at that path, used before or new, below its new parent.</summary>
  public static PoolableItemGO _getNewObject(string prefabID, SceneObject? parent = null) {
    ObjectPoolGO pool = ObjectPoolGO.Instance;
    if (pool != null && pool.TryPop(prefabID, out PoolableItemGO? used)) {
      used!.Object.SetParent(parent, keepPlace: false);
      return used;
    }
    var item = Layouts.Create(prefabID, parent).GetOrAdd<PoolableItemGO>();
    item.ItemType = prefabID;
    return item;
  }
}
