using System.Text.Json;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>The player's profile, the state of this PC and other records that have to outlive a wipe of the storage folder.</summary>
public static class SimpleLocalStorage {
  private static PreferencesStore? _store;

  private static PreferencesStore Store => _store ??= new(Path.Combine(Application.DataFolder, "preferences.db"));

  /// <summary>Stores a record and returns its text. It is written in the background, in its order.</summary>
  public static string Set<T>(string key, T value) {
    string text = RecordJson.Write(value);
    Store.Set(key, text);
    return text;
  }

  /// <summary>The default of the type when there is no such record. A damaged one is put aside and counts as none.</summary>
  public static T? Get<T>(string key) {
    if (Store.Get(key) is not { } text) return default;
    try {
      return RecordJson.Read<T>(text);
    } catch (JsonException error) {
      Store.PutAside(key, error);
      return default;
    }
  }

  public static bool Exists(string key) => Store.Get(key) is not null;

  public static void Delete(string key) => Store.Delete(key);
}
