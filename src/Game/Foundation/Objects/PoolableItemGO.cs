namespace Morvane.Game.Foundation.Objects;

/// <summary>Marks an object that is used again and again instead of being made anew.</summary>
public sealed class PoolableItemGO : Component {
  /// <summary>The path of the layout that it was made from; empty for copies of a template, which aren't kept.</summary>
  public string ItemType { get; private set; } = "";

  public void Init(string itemType) => ItemType = itemType;

  /// <summary>Gives the object back. To be called in place of Destroy.</summary>
  public void DestroyObject() {
    if (ItemType != "" && ObjectPoolGO.Instance != null) ObjectPoolGO.Instance.Push(this);
    else Object.Destroy();
  }
}
