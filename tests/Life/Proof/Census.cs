using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.Signals;
using Morvane.Game.Foundation.Objects;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Start.Run;

namespace Morvane.Life.Proof;

/// <summary>Counts all that the game keeps alive and who keeps it, by following every reference from its static fields on.</summary>
public sealed class Census {
  private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

  private static readonly Dictionary<Type, FieldInfo[]> References = [];
  private static readonly FieldInfo[] Roots = [..
    from type in typeof(World).Assembly.GetTypes().Concat(typeof(GameRun).Assembly.GetTypes())
    where !type.ContainsGenericParameters && Names(type)
    from root in type.GetFields(Declared | BindingFlags.Static)
    where !root.IsLiteral && CanRefer(root.FieldType)
    select root];

  private readonly HashSet<object> _found = new(ReferenceEqualityComparer.Instance);
  private readonly Queue<(object? Thing, SceneObject? Owner, FieldInfo Field)> _open = [];
  private readonly Queue<Perishable> _scene = [];
  private readonly Dictionary<SceneObject, string> _paths = [];
  private readonly Dictionary<(Place Place, SceneObject? Owner, SceneObject? Target), int> _tally = [];

  /// <summary>What a static field leads to is nobody's; only then are the objects of the scene asked for what is theirs.</summary>
  public Census() {
    DiskWriter.Flush();
    foreach (var root in Roots) _open.Enqueue((root.GetValue(null), null, root));
    while (_open.Count + _scene.Count > 0) {
      if (_open.TryDequeue(out var next)) Follow(next.Thing, next.Owner, next.Field);
      else Visit(_scene.Dequeue());
    }
    foreach (var ((place, _, _), count) in _tally) Counts[place] = Math.Max(Counts.GetValueOrDefault(place), count);
    Owners = ["", .. _paths.Values];
  }

  /// <summary>Of owners with the same path, such as the copies in a pool, the one that holds most counts.</summary>
  public Dictionary<Place, int> Counts { get; } = [];
  public HashSet<string> Owners { get; }

  public int Sum(Kind kind, Func<Place, bool>? where = null) =>
    _tally.Where(row => row.Key.Place.Kind == kind && where?.Invoke(row.Key.Place) != false).Sum(row => row.Value);

  private void Visit(Perishable part) {
    var owner = ObjectOf(part);
    _paths[owner] = PathOf(owner);
    if (part is Component) Count(Kind.Component, owner, part.GetType().Name);
    else Count(Kind.Object, owner.Parent, NameOf(owner));
    foreach (var field in ReferencesOf(part.GetType())) _open.Enqueue((field.GetValue(part), owner, field));
  }

  /// <param name="field">The last one on the way that tells what the thing is kept for.</param>
  private void Follow(object? thing, SceneObject? owner, FieldInfo field) {
    if (thing is null or string or MemberInfo or Thread or Task or IMachineRecord or Statics || IsMine(thing.GetType())) return;
    if (thing is Delegate calls) {
      foreach (var call in calls.GetInvocationList()) Hear(call, owner, field);
    } else if (thing is Perishable part) {
      // A layout that is kept to be copied is content, and no part of the scene.
      if (part == null) Count(Kind.Destroyed, owner, $"{NameOf(field)} {part!.GetType().Name}");
      else if (_found.Add(part) && field.DeclaringType != typeof(LoadResourcesCache)) _scene.Enqueue(part);
    } else if (_found.Add(thing)) {
      Note(thing, owner, field);
      if (thing is not Array array) {
        foreach (var inner in ReferencesOf(thing.GetType()))
          _open.Enqueue((inner.GetValue(thing), owner, Names(inner.DeclaringType!) ? inner : field));
      } else if (CanRefer(array.GetType().GetElementType()!)) {
        foreach (object? element in array) _open.Enqueue((element, owner, field));
      }
    }
  }

  private void Note(object thing, SceneObject? owner, FieldInfo field) {
    if (thing is TimeManagerVO.TimerVO timer) Count(Kind.Timer, owner: null, WithoutNumbers(timer.Id));
    else if (thing is TimeoutElement or Routine or Tween or WaitingShow)
      Count(Kind.Timer, owner, $"{NameOf(field)} {thing.GetType().Name}", target: TargetOf(thing));
    else if (thing is IEnumerable and not Array && !IsCountedOtherwise(field) && SizeOf(thing) is > 0 and int size)
      Count(Kind.Entry, owner, NameOf(field), size);
  }

  private void Hear(Delegate call, SceneObject? owner, FieldInfo field) {
    // A signal that hands on another is found where it stands, and its listeners there.
    if (call.Target is not ISignal) _open.Enqueue((call.Target, owner, field));
    var author = call.Method.DeclaringType;
    while (author?.DeclaringType is { } outer) author = outer;
    if (author is null || IsMine(author)) return;
    // Clips, motions and the reading of layouts and records are made of delegates, but listen to nothing.
    bool isMachinery = !Names(author) || author.Namespace == typeof(Clip).Namespace || author == typeof(RecordJson);
    if (isMachinery && !field.FieldType.IsAssignableTo(typeof(ISignal))) return;
    Count(IsCallBack(field) ? Kind.CallBack : Kind.Listener, owner, $"{NameOf(field)} {author.Name}.{call.Method.Name}",
      target: TargetOf(call.Target));
  }

  private void Count(Kind kind, SceneObject? owner, string what, int count = 1, SceneObject? target = null) {
    var key = (new Place(kind, PathOf(owner), what, target == owner ? "" : PathOf(target)), owner, target);
    _tally[key] = _tally.GetValueOrDefault(key) + count;
  }

  /// <summary>From its view on, if it stands in one.</summary>
  private string PathOf(SceneObject? thing) => thing == null ? "" : _paths.GetValueOrDefault(thing) ?? (_paths[thing] =
    thing.Parent == null || thing.Get<ScreenView>() != null ? NameOf(thing) : $"{PathOf(thing.Parent)}/{NameOf(thing)}");

  private static string NameOf(SceneObject thing) =>
    thing.Get<ScreenView>() is var view && view != null ? $"[{view.GetType().Name}]" : WithoutNumbers(thing.Name);

  private static string NameOf(FieldInfo field) => $"{field.DeclaringType!.Name}.{field.Name.Split('>')[0].TrimStart('<')}";

  /// <summary>A serial number would give each thing a place of its own, in which it never grows.</summary>
  private static string WithoutNumbers(string name) => string.Concat(name.Where(letter => !char.IsAsciiDigit(letter)));

  /// <summary>The object that a listener belongs to, or the first one that a closure, a routine or a motion holds.</summary>
  private static SceneObject? TargetOf(object? thing) {
    var part = thing as Perishable ?? (thing is Tween or Routine || thing?.GetType().IsDefined(typeof(CompilerGeneratedAttribute)) == true
      ? ReferencesOf(thing!.GetType()).Select(field => field.GetValue(thing)).OfType<Perishable>().FirstOrDefault() : null);
    return part == null ? null : ObjectOf(part);
  }

  private static SceneObject ObjectOf(Perishable part) => part as SceneObject ?? ((Component)part).Object;

  private static bool IsCallBack(FieldInfo field) =>
    field.FieldType.IsAssignableTo(typeof(Delegate)) || field.DeclaringType == typeof(Sequence);

  private static bool IsCountedOtherwise(FieldInfo field) =>
    field.DeclaringType == typeof(SceneObject) || field.FieldType.IsAssignableTo(typeof(ISignal)) || IsCallBack(field);

  private static int? SizeOf(object all) =>
    all is ICollection plain ? plain.Count : all.GetType().GetProperty(nameof(ICollection.Count))?.GetValue(all) as int?;

  /// <summary>Whether its fields tell anything: not those of a list, a signal or a closure.</summary>
  private static bool Names(Type type) => type.Namespace?.StartsWith("Morvane") == true && !IsMine(type)
    && !type.IsAssignableTo(typeof(ISignal)) && !type.Name.StartsWith('<');

  private static bool IsMine(Type type) => type.Assembly == typeof(Census).Assembly;

  private static FieldInfo[] ReferencesOf(Type? type) => type is null ? [] : References.GetValueOrDefault(type) ?? (References[type] =
    [.. type.GetFields(Declared | BindingFlags.Instance).Where(field => CanRefer(field.FieldType)), .. ReferencesOf(type.BaseType)]);

  private static bool CanRefer(Type type) =>
    type is { IsPrimitive: false, IsEnum: false, IsPointer: false, IsFunctionPointer: false }
    && (!type.IsValueType || ReferencesOf(type).Length > 0);
}
