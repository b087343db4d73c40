using Morvane.Engine.Scene;

namespace Morvane.Engine.Content;

/// <summary>Finds the classes that layouts name.</summary>
internal static class ComponentTypes {
  private static readonly Dictionary<string, Type?> ByName = [];
  private static int _assemblies;

  public static Type? Find(string name) {
    var loaded = AppDomain.CurrentDomain.GetAssemblies();
    if (loaded.Length != _assemblies) {
      _assemblies = loaded.Length;
      ByName.Clear();
      foreach (var assembly in loaded) {
        if (assembly != typeof(Component).Assembly && !assembly.GetReferencedAssemblies().Any(used => used.Name == typeof(Component).Assembly.GetName().Name)) continue;
        foreach (var type in assembly.GetTypes())
          if (typeof(Component).IsAssignableFrom(type) && !type.IsAbstract) ByName[type.Name] = type;
      }
    }
    return ByName.GetValueOrDefault(name);
  }
}
