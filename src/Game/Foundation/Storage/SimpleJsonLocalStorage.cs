using System.Text.Json;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Small records in the preferences, for which a damage isn't worth a report: whoever reads them decides.</summary>
public static class SimpleJsonLocalStorage {
  public static void Set<T>(string key, T value) => SimpleLocalStorage.Set(key, value);

  /// <exception cref="JsonException">There is no such record, or it is one of another kind.</exception>
  public static T Get<T>(string key) => RecordJson.Read<T>(SimpleLocalStorage.Store.Get(key) ?? "");

  public static T? GetOrNull<T>(string key) {
    try { return Exists(key) ? Get<T>(key) : default; }
    catch (JsonException) { return default; }
  }

  public static bool Exists(string key) => SimpleLocalStorage.Exists(key);

  public static void Delete(string key) => SimpleLocalStorage.Delete(key);
}
