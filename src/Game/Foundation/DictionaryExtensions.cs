namespace Morvane.Game.Foundation;

public static class DictionaryExtensions {
  /// <summary>Adds the entries of another dictionary; a key that both have takes the other's value only on demand.</summary>
  public static void Merge<TKey, TValue>(this IDictionary<TKey, TValue> dictA, IReadOnlyDictionary<TKey, TValue> dictB, bool sameKeyOverride) {
    foreach (var (key, value) in dictB)
      if (sameKeyOverride || !dictA.ContainsKey(key)) dictA[key] = value;
  }
}
