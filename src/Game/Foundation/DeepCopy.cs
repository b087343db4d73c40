/*
 * Of hands back null, strings, types, primitives and enums as they are, refuses delegates and
 * Perishable objects, and clones the rest shallowly before it puts copies into the clone's fields
 * and array items. The instance remembers each copy by the original's reference, so an object
 * reached twice, even by a later call of Of, has one copy.
 */
using System.Reflection;

namespace Morvane.Game.Foundation;

/// <summary>Copies one web of objects field by field.</summary>
internal sealed class DeepCopy {
  private const BindingFlags OwnFields = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

  private static readonly Func<object, object> ShallowCopy =
    typeof(object).GetMethod(nameof(MemberwiseClone), OwnFields)!.CreateDelegate<Func<object, object>>();

  private static readonly MethodInfo Refilling = typeof(DeepCopy).GetMethod(nameof(Refill), BindingFlags.NonPublic | BindingFlags.Static)!;

  private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

  public object? Of(object? original) {
    if (original is null or string or Type || IsPlain(original.GetType())) return original;
    if (original is Delegate or Perishable) throw new NotSupportedException($"A {original.GetType().Name} can't be copied.");
    if (_copies.TryGetValue(original, out object? copy)) return copy;
    // Noted before the fields are followed, so that a cycle finds this copy instead of recursing
    // without end.
    _copies[original] = copy = ShallowCopy(original);
    if (copy is Array array) CopyItems(array);
    // GetFields doesn't report the private fields of base types, so each level is asked for its
    // own.
    for (Type? type = copy.GetType(); type != null; type = type.BaseType)
      foreach (var field in type.GetFields(OwnFields))
        if (!IsPlain(field.FieldType)) field.SetValue(copy, Of(field.GetValue(copy)));
    // Such a collection finds an object by a number that its copy doesn't share.
    if (copy.GetType() is { IsGenericType: true } kind && kind.GetGenericTypeDefinition() is { } any
        && (any == typeof(Dictionary<,>) || any == typeof(HashSet<>)))
      Refilling.MakeGenericMethod(kind.GetInterface("ICollection`1")!.GenericTypeArguments).Invoke(null, [copy]);
    return copy;
  }

  private static void Refill<T>(ICollection<T> collection) {
    // Taken out before Clear empties the collection; adding them again files each under the hash
    // of its copy.
    T[] items = [.. collection];
    collection.Clear();
    foreach (T item in items) collection.Add(item);
  }

  private static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum;

  private void CopyItems(Array array) {
    if (IsPlain(array.GetType().GetElementType()!)) return;
    var place = new int[array.Rank];
    for (int i = 0; i < array.Length; i++) {
      // Turns the flat count into one index per rank, the last running fastest: in a 2 by 3 array,
      // 4 / 3 is 1 with rest 1, so place becomes [1, 1].
      for (int rank = array.Rank - 1, rest = i; rank >= 0; rank--) (rest, place[rank]) = Math.DivRem(rest, array.GetLength(rank));
      array.SetValue(Of(array.GetValue(place)), place);
    }
  }
}
