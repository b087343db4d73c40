using System.Reflection;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Start.Run;

namespace Morvane.Life.Proof;

/// <summary>Counts what the game keeps alive, by following every reference from its static fields on.</summary>
public static class Census {
  public const string Bytes = "bytes of managed memory";

  private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

  private static readonly Dictionary<Type, FieldInfo[]> References = [];

  /// <summary>By kind, and within a kind by name.</summary>
  public static Dictionary<(string Kind, string Name), long> Take() {
    DiskWriter.Flush();
    var counts = CountThings();
    counts[(Bytes, "all")] = GC.GetTotalMemory(forceFullCollection: true);
    return counts;
  }

  private static Dictionary<(string, string), long> CountThings() {
    var counts = new Dictionary<(string, string), long>();
    foreach (object thing in Reachable()) {
      var (kind, name) = thing switch {
        SceneObject scene => (scene == null ? "destroyed scene objects" : "scene objects",
          $"{scene!.Name} in {scene.GetInParents<ScreenView>()?.GetType().Name}"),
        TimeoutElement or Routine or Tween or TimerInfoVO or WaitingShow => ("timers, routines and motions", thing.GetType().Name),
        Delegate call => ("listeners and call-backs", $"{call.Method.DeclaringType}.{call.Method.Name}"),
        _ => ("", ""),
      };
      if (kind != "") counts[(kind, name)] = counts.GetValueOrDefault((kind, name)) + 1;
    }
    return counts;
  }

  private static HashSet<object> Reachable() {
    var found = new HashSet<object>(ReferenceEqualityComparer.Instance);
    var open = new Stack<object?>(
      from type in typeof(World).Assembly.GetTypes().Concat(typeof(GameRun).Assembly.GetTypes())
      where !type.ContainsGenericParameters && type.Namespace?.StartsWith("Morvane") == true
      from field in type.GetFields(Declared | BindingFlags.Static)
      where !field.IsLiteral && CanRefer(field.FieldType)
      select field.GetValue(null));
    while (open.TryPop(out object? thing)) {
      if (thing is null or string or MemberInfo or Thread or Task or IMachineRecord || !found.Add(thing)) continue;
      if (thing is not Array array) foreach (var field in ReferencesOf(thing.GetType())) open.Push(field.GetValue(thing));
      else if (CanRefer(array.GetType().GetElementType()!)) foreach (object? element in array) open.Push(element);
    }
    return found;
  }

  private static FieldInfo[] ReferencesOf(Type? type) => type is null ? [] : References.GetValueOrDefault(type) ?? (References[type] =
    [.. type.GetFields(Declared | BindingFlags.Instance).Where(field => CanRefer(field.FieldType)), .. ReferencesOf(type.BaseType)]);

  private static bool CanRefer(Type type) =>
    type is { IsPrimitive: false, IsEnum: false, IsPointer: false, IsFunctionPointer: false }
    && (!type.IsValueType || ReferencesOf(type).Length > 0);
}
