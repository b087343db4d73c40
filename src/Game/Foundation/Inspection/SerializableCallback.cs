using System.Reflection;

namespace Morvane.Game.Foundation.Inspection;

/// <summary>A call that a layout names: a public method of one of an object's components.</summary>
public abstract class SerializableCallback<T> {
  public SceneObject? Target;
  public string Method = "";

  /// <summary>Without a target nothing happens.</summary>
  /// <exception cref="MissingMethodException">None of the target's components has such a method.</exception>
  public void Invoke(T argument) {
    if (Target == null) return;
    foreach (var component in Target.AllInChildren<Component>(inactive: true)) {
      if (component.Object != Target || component.GetType().GetMethod(Method, [typeof(T)]) is not { } method) continue;
      method.Invoke(component, BindingFlags.DoNotWrapExceptions, binder: null, [argument], culture: null);
      return;
    }
    throw new MissingMethodException(Target.Name, Method);
  }
}

public sealed class BoolCallback : SerializableCallback<bool>;
public sealed class IntCallback : SerializableCallback<int>;
public sealed class StringCallback : SerializableCallback<string>;
public sealed class UiRectCallback : SerializableCallback<SceneObject>;
