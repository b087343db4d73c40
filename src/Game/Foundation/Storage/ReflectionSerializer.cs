/*
 * Turns an object into a tree of nodes in memory, and builds a new object from such a tree.
 * Serialize picks the node by the runtime type and recurses through elements and fields; Build
 * goes the same way back by the kind of node. The nodes carry the types that Build needs. A kind
 * that isn't known is logged and becomes null.
 */
using System.Collections;
using System.Reflection;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Has a private field taken along by the <see cref="ReflectionSerializer"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoredAttribute : Attribute;

public sealed record ValueProperty(Type Type, object Value);

/// <summary>
/// Type is that of the whole array, such as int[], unlike in a ListProperty, which would hold int.
/// </summary>
public sealed record ArrayProperty(Type Type, object?[] Value);

/// <param name="Type">Of its elements.</param>
public sealed record ListProperty(Type Type, object?[] Value);

public sealed record ObjectProperty(Type Type, Dictionary<string, object?> Properties);

/// <summary>Takes a record apart into a tree of its stored fields, and puts it together again. What is absent stays so.</summary>
public static class ReflectionSerializer {
  private const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

  /// <summary>
  /// The order of the cases matters: an array is an IList too, so it must be caught first. A record
  /// must not lead back to itself, or the recursion wouldn't end.
  /// </summary>
  public static object? Serialize(object? obj) => obj switch {
    null => null,
    string or Enum or DateTime or decimal => new ValueProperty(obj.GetType(), obj),
    _ when obj.GetType().IsPrimitive => new ValueProperty(obj.GetType(), obj),
    Array array => new ArrayProperty(array.GetType(), Nodes(array)),
    IList list when list.GetType().GenericTypeArguments is [var element, ..] => new ListProperty(element, Nodes(list)),
    Delegate or IList => Unknown("BINARY-SERIALIZATION"),
    _ => new ObjectProperty(obj.GetType(),
      obj.GetType().GetFields(Fields).Where(IsStored).ToDictionary(field => field.Name, field => Serialize(field.GetValue(obj)))),
  };

  public static T? Deserialize<T>(object? obj) => Build(obj) is { } built ? (T)built : default;

  /// <summary>
  /// Protected and internal fields need the attribute as well as private ones.
  /// </summary>
  private static bool IsStored(FieldInfo field) =>
    field.IsPublic ? !field.IsDefined(typeof(NotStoredAttribute)) : field.IsDefined(typeof(StoredAttribute));

  private static object?[] Nodes(IList items) => [.. items.Cast<object?>().Select(Serialize)];

  /// <summary>
  /// Null stands for an absent value here, while Build would log it as an unknown node.
  /// </summary>
  private static object? Child(object? node) => node is null ? null : Build(node);

  private static object? Build(object? node) {
    switch (node) {
      case ValueProperty value:
        return value.Value;
      case ArrayProperty(var type, var children):
        var array = Array.CreateInstance(type.GetElementType()!, children.Length);
        for (int i = 0; i < children.Length; i++) array.SetValue(Child(children[i]), i);
        return array;
      case ListProperty(var type, var children):
        // Whatever kind of list was taken apart, a plain List of its element type comes back.
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type))!;
        foreach (object? child in children) list.Add(Child(child));
        return list;
      case ObjectProperty(var type, var properties):
        // The type needs a parameterless constructor. A struct stays boxed in this variable, so
        // the fields are set on the very object that is returned.
        object record = Activator.CreateInstance(type)!;
        foreach (var (name, child) in properties) type.GetField(name, Fields)!.SetValue(record, Child(child));
        return record;
      default:
        return Unknown("BINARY-DESERIALIZATION");
    }
  }

  private static object? Unknown(string work) {
    Log.Error($"{work}: Unkown serialization type");
    return null;
  }
}
