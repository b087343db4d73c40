/*
 * Copies and merges dictionaries and swaps list elements in place; both kinds of copy keep the
 * source's comparer, so keys match as they did there.
 */
namespace Morvane.Game.Foundation;

public static class DictionaryExtensions {
  public static Dictionary<TKey, TValue> CloneDictionary<TKey, TValue>(this Dictionary<TKey, TValue> source) where TKey : notnull =>
    new(source, source.Comparer);

  /// <summary>
  /// How deep a copy goes is up to each value's Clone; a null value throws, and so does a clone
  /// that isn't a TValue.
  /// </summary>
  public static Dictionary<TKey, TValue> CloneDictionaryCloningValues<TKey, TValue>(this Dictionary<TKey, TValue> source)
    where TKey : notnull where TValue : ICloneable =>
    source.ToDictionary(entry => entry.Key, entry => (TValue)entry.Value.Clone(), source.Comparer);

  /// <summary>Adds the entries of B to A.</summary>
  /// <param name="sameKeyOverride">Where both have a key, B's value counts.</param>
  public static void Merge<TKey, TValue>(this IDictionary<TKey, TValue> dictA, IReadOnlyDictionary<TKey, TValue> dictB,
    bool sameKeyOverride) {
    foreach (var (key, value) in dictB)
      if (sameKeyOverride || !dictA.ContainsKey(key)) dictA[key] = value;
  }

  /// <summary>
  /// Returns the same list, not a copy.
  /// </summary>
  public static IList<T> Swap<T>(this IList<T> list, int indexA, int indexB) {
    (list[indexA], list[indexB]) = (list[indexB], list[indexA]);
    return list;
  }
}
