using System.Reflection;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Content;

/// <summary>Finds the classes that layouts name.</summary>
public static class ComponentTypes {
  private static readonly Dictionary<string, Type> ByName = [];
  private static readonly HashSet<Assembly> Searched = [];

  public static Type? Find(string name) {
    if (ByName.TryGetValue(name, out var known)) return known;
    // A part of the program is loaded when it is first needed, so there may be more of them by now.
    foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) {
      if (!Searched.Add(assembly) || !KnowsComponents(assembly)) continue;
      foreach (var type in assembly.GetTypes())
        if (typeof(Component).IsAssignableFrom(type) && !type.IsAbstract) ByName[type.Name] = type;
    }
    return ByName.GetValueOrDefault(name);
  }

  private static bool KnowsComponents(Assembly assembly) {
    var engine = typeof(Component).Assembly;
    return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name);
  }
}
