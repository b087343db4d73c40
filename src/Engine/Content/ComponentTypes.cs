using System.Reflection;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Content;

/// <summary>Finds the classes that layouts name.</summary>
public static class ComponentTypes {
  private static readonly Dictionary<string, List<Type>> ByName = [];
  private static readonly HashSet<Assembly> Searched = [];

  /// <exception cref="AmbiguousMatchException">Layouts know no namespaces, so a second class of the name is a mistake.</exception>
  public static Type? Find(string name) => Named(name) switch {
    [] => null,
    [var only] => only,
    var several => throw new AmbiguousMatchException($"several components are named '{name}': {string.Join(", ", several)}"),
  };

  private static List<Type> Named(string name) {
    if (ByName.TryGetValue(name, out var known)) return known;
    // A part of the program is loaded when it is first needed, so there may be more of them by now.
    foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) {
      if (!Searched.Add(assembly) || !KnowsComponents(assembly)) continue;
      foreach (var type in assembly.GetTypes().Where(type => typeof(Component).IsAssignableFrom(type) && !type.IsAbstract))
        if (!ByName.TryAdd(type.Name, [type])) ByName[type.Name].Add(type);
    }
    return ByName.GetValueOrDefault(name, []);
  }

  private static bool KnowsComponents(Assembly assembly) {
    var engine = typeof(Component).Assembly;
    return assembly == engine || assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name);
  }
}
