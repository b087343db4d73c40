using System.Collections;

namespace Morvane.Game.Foundation.Objects;

/// <summary>A template of a <see cref="PrefabPool{T}"/>, or a copy that knows its template.</summary>
public interface IIdentificable {
  int Id { get; set; }
}

/// <summary>Copies of several templates in stock.</summary>
public abstract class PrefabPool<T> : Component where T : Component, IIdentificable {
  private readonly Dictionary<int, Queue<T>> m_poolDict = [];

  public List<T> EffectsPrefabs = [];

  /// <summary>Copies of each that are made in advance.</summary>
  public int PreloadCount;

  /// <summary>The one that was made last.</summary>
  public static PrefabPool<T>? Instance { get; private set; }

  /// <summary>A template without a number gets the next free one.</summary>
  public void InitPrefab(T prefab) {
    if (prefab.Id == 0) prefab.Id = m_poolDict.Keys.DefaultIfEmpty().Max() + 1;
    m_poolDict.Add(prefab.Id, new(Enumerable.Range(0, PreloadCount).Select(_ => CreateInstance(prefab))));
  }

  public T CreateInstance(T prefab) {
    T copy = prefab.CopyHidden(Object);
    ResetInstance(copy);
    copy.Id = prefab.Id;
    return copy;
  }

  /// <summary>A copy that is still hidden.</summary>
  public T GetEffect(T prefab) {
    if (!m_poolDict.ContainsKey(prefab.Id)) InitPrefab(prefab);
    return m_poolDict[prefab.Id].TryDequeue(out var idle) ? idle : CreateInstance(prefab);
  }

  /// <summary>A copy that is shown at the place of its parent.</summary>
  public T GetEffect(T prefab, SceneObject parent) {
    T effect = GetEffect(prefab);
    effect.Object.SetParent(parent);
    (effect.Object.LocalScale, effect.Object.LocalPosition, effect.Object.Active) = (prefab.Object.LocalScale, default, true);
    return effect;
  }

  public void Release(T instance) {
    instance.Object.Active = false;
    instance.Object.SetParent(Object);
    Push(instance);
  }

  /// <summary>Takes it back in the next frame: for a copy that learns of its end while it is being hidden.</summary>
  public void ReleaseInactive(T instance) => StartRoutine(ReleaseLater(instance));

  public void Push(T instance) {
    ResetInstance(instance);
    m_poolDict.TryAdd(instance.Id, new());
    m_poolDict[instance.Id].Enqueue(instance);
  }

  protected abstract void ResetInstance(T insatnce);

  protected override void OnCreate() {
    Instance = this;
    for (int i = 0; i < EffectsPrefabs.Count; i++) {
      EffectsPrefabs[i].Id = i + 1;
      InitPrefab(EffectsPrefabs[i]);
    }
  }

  private IEnumerator ReleaseLater(T instance) {
    yield return null;
    if (instance != null) Release(instance);
  }
}
