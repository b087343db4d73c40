/*
 * Finds the public instance fields and writable properties of a type by reflection and gives them
 * one common way to be read, set and appended to. All gathers them once per type into a static
 * cache, Find picks one by its exact name, and the member found then works on whichever owner it
 * is given.
 */
using System.Collections;
using System.Reflection;
using Morvane.Engine.Graphics;
using Morvane.Engine.Scene;

namespace Morvane.Engine.Content;

/// <summary>A public field or property that a layout can fill.</summary>
internal sealed class Member(string name, Type type, Func<object, object?> get, Action<object, object?>? set, bool required) {
  private static readonly Dictionary<Type, Dictionary<string, Member>> Known = [];

  public string Name => name;
  public Type Type => type;

  /// <summary>It holds something of the scene or of the content, and its owner relies on it being there.</summary>
  public bool IsRequired => required;

  /// <summary>What a list or an array holds; null for anything else.</summary>
  public Type? ItemType { get; } =
    type.IsArray ? type.GetElementType()
    : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

  public object? Get(object owner) => get(owner);

  public void Set(object owner, object? value) => set!(owner, value);

  public void Append(object owner, object item) {
    // An array can't grow, so each item goes into a copy that is one longer: with two items there,
    // the third lands at index 2. Null counts as empty.
    if (type.IsArray) {
      var old = (Array?)get(owner);
      var grown = Array.CreateInstance(ItemType!, (old?.Length ?? 0) + 1);
      old?.CopyTo(grown, 0);
      grown.SetValue(item, grown.Length - 1);
      set!(owner, grown);
    } else {
      // The setter is needed only when there is no list yet, so an init-only field that already
      // holds one can still be appended to.
      if (get(owner) is not IList list) set!(owner, list = (IList)Activator.CreateInstance(type)!);
      list.Add(item);
    }
  }

  public static Member? Find(Type type, string name) => All(type).GetValueOrDefault(name);

  public static Dictionary<string, Member> All(Type type) {
    if (Known.TryGetValue(type, out var members)) return members;
    members = [];
    var nullability = new NullabilityInfoContext();
    foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance)) {
      // Required means that the type passes Holds and the field is declared as not nullable: a
      // Picture is, a Picture? isn't.
      bool required = Holds(field.FieldType) && nullability.Create(field).WriteState == NullabilityState.NotNull;
      members[field.Name] =
        new(field.Name, field.FieldType, field.GetValue, field.IsInitOnly ? null : field.SetValue, required && !field.IsInitOnly);
    }
    // Fields went in first, and TryAdd keeps them if a property has the same name.
    foreach (var property in type.GetProperties(BindingFlags.Public | BindingFlags.Instance))
      if (property.CanWrite && property.GetIndexParameters().Length == 0)
        members.TryAdd(property.Name, new(property.Name, property.PropertyType, property.GetValue, property.SetValue, required: false));
    return Known[type] = members;
  }

  private static bool Holds(Type type) =>
    typeof(Perishable).IsAssignableFrom(type) || type == typeof(Picture) || type.IsArray && Holds(type.GetElementType()!);
}
