using System.Reflection;

namespace Morvane.Game.Foundation;

public static class ObjectExtensions {
  /// <summary>Sees a destroyed scene object for what it is, also behind an interface, a type parameter or object.</summary>
  public static bool IsNullOrDestroyed(this object? value) => value is null || value.Equals(null);

  /// <summary>Destroys what may be gone already.</summary>
  public static void DestroySave(this SceneObject? target) {
    if (target != null) target.Destroy();
  }

  public static void DestroySave(this Component? target) {
    if (target != null) target.Destroy();
  }

  /// <summary>A copy that shares nothing with the original. What the original holds twice, the copy does too.</summary>
  /// <exception cref="NotSupportedException">It holds a delegate or something of the scene.</exception>
  public static T DeepClone<T>(this T obj) => (T)new DeepCopy().Of(obj)!;

  /// <summary>Takes over all that the very class of another component declares; null when the classes differ.</summary>
  public static T? GetCopyOf<T>(this Component comp, T other) where T : Component {
    const BindingFlags declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;
    Type type = comp.GetType();
    if (type != other.GetType()) return null;
    foreach (var property in type.GetProperties(declared)) {
      if (!property.CanRead || !property.CanWrite || property.GetIndexParameters().Length > 0) continue;
      try { property.SetValue(comp, property.GetValue(other)); }
      catch (TargetInvocationException) { }   // the fields follow, and with them what the property refused
    }
    foreach (var field in type.GetFields(declared)) field.SetValue(comp, field.GetValue(other));
    return (T)comp;
  }

  /// <summary>All components of a kind in the whole tree in which an object stands. Those of the tree's top come four times.</summary>
  public static List<T> GetComponentsInHierarchy<T>(this SceneObject sceneObject, bool includeInactive) where T : class {
    SceneObject top = sceneObject.Top;
    var own = top.AllInChildren<T>(inactive: true).FindAll(found => ((Component)(object)found).Object == top);
    return [.. own, .. top.AllInChildren<T>(includeInactive), .. own, .. own];
  }

  /// <summary>All components of a kind on an object and below it, and at the end the object's own first one again.</summary>
  public static List<T> GetComponentsWithChildren<T>(this SceneObject sceneObject, bool includeInactive) where T : class {
    var found = sceneObject.AllInChildren<T>(includeInactive);
    if (sceneObject.Get<T>() is { } own) found.Add(own);
    return found;
  }
}
