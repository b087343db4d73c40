namespace Morvane.Game.Foundation.Objects;

/// <summary>Content by its path, for those who can do without it: what isn't there gives nothing, and is looked for only once.</summary>
public sealed class LoadResourcesCache {
  private static LoadResourcesCache? m_Instace;

  private readonly Dictionary<string, object?> m_Cachced = [];

  public static LoadResourcesCache Instance => m_Instace ??= new();

  /// <summary>A picture, a clip, or a layout's root or one of its components: never awake, only to be read or copied.</summary>
  /// <exception cref="InvalidCastException">The path was loaded as something else before.</exception>
  public T? Load<T>(string prefabId) where T : class {
    if (!m_Cachced.TryGetValue(prefabId, out object? asset)) m_Cachced[prefabId] = asset = Find(prefabId, typeof(T));
    return asset is SceneObject root && typeof(T).IsAssignableTo(typeof(Component)) ? root.Get<T>() : (T?)asset;
  }

  /// <summary>A new copy of a layout, or that copy's component.</summary>
  public T? LoadAndInit<T>(string prefabId, SceneObject? parent = null) where T : Perishable {
    if (Load<T>(prefabId) is null) return null;
    SceneObject copy = Layouts.Create(prefabId, parent);
    return copy is T root ? root : copy.Get<T>();
  }

  private static object? Find(string path, Type type) {
    if (type == typeof(Picture)) return File.Exists(ContentFolder.Path($"art/{path}.svg"))
      || File.Exists(ContentFolder.Path($"art/{path}.png")) ? Pictures.Get(path) : null;
    if (type == typeof(Clip)) return Clip.Exists(path) ? Clip.Get(path) : null;
    return Layouts.Exists(path) ? Layouts.Build(path) : null;
  }
}
