using System.Text.Json;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>The player's profile, the state of this PC and other records that have to outlive a wipe of the storage folder.</summary>
public static class SimpleLocalStorage {
  private static PreferencesStore? _store;

  public static PreferencesStore Store => _store ?? Open();

  /// <exception cref="StartException">Nothing could be kept.</exception>
  public static PreferencesStore Open() {
    DiskWriter.Flush();
    _store = new(Path.Combine(Application.DataFolder, "preferences.db"));
    DiskReserve.Keep();
    return _store;
  }

  /// <summary>Stores a record and returns its text. It is written in the background, in its order.</summary>
  public static string Set<T>(string key, T value) {
    string text = RecordJson.Write(value);
    Store.Set(key, text);
    return text;
  }

  /// <summary>The default of the type when there is no such record. A damaged one is put aside, and its spare copy is tried.</summary>
  public static T? Get<T>(string key) => Get(key, RecordJson.Read<T>);

  /// <param name="read">Fails with a <see cref="JsonException"/> when the text is damaged.</param>
  public static T? Get<T>(string key, Func<string, T> read) {
    while (Store.Get(key) is { } text) {
      try { return read(text); }
      catch (JsonException error) { Store.PutAside(key, error); }
    }
    return default;
  }

  public static bool Exists(string key) => Store.Get(key) is not null;

  public static void Delete(string key) => Store.Delete(key);
}
