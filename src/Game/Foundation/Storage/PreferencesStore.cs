using System.Text.Json;
using Microsoft.Data.Sqlite;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Storage;

/// <summary>
/// Records as texts under keys, in one database file. Each change is whole or not there at all. A copy from the last start
/// stands in for what was damaged since.
/// </summary>
public sealed class PreferencesStore {
  private const int Corrupt = 11, NotADatabase = 26;
  private const string DamagedMark = " (damaged)";

  private readonly string _path;
  private readonly Dictionary<string, string> _texts;

  public PreferencesStore(string path) {
    _path = path;
    try {
      _texts = ReadAll();
      ReplaceDamaged();
    } catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase) {
      _texts = StartAnew(error);
    }
    if (_texts.Count > 0) Copy();
  }

  private string CopyPath => Path.ChangeExtension(_path, ".copy.json");

  public string? Get(string key) => _texts.GetValueOrDefault(key);

  public void Set(string key, string text) {
    _texts[key] = text;
    DiskWriter.Post(() => Execute("INSERT INTO texts VALUES ($key, $text) ON CONFLICT(key) DO UPDATE SET text = $text", ("$key", key), ("$text", text)));
  }

  public void Delete(string key) {
    if (_texts.Remove(key)) DiskWriter.Post(() => Execute("DELETE FROM texts WHERE key = $key", ("$key", key)));
  }

  /// <summary>Keeps a text that can't be read under another key, and reports it.</summary>
  public void PutAside(string key, Exception reason) {
    Faults.Report(reason, $"the record {key} is damaged and was put aside");
    Set(key + DamagedMark, _texts[key]);
    Delete(key);
  }

  private Dictionary<string, string> ReadAll() {
    Execute("PRAGMA journal_mode = WAL");
    Execute("CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, text TEXT NOT NULL)");
    using var connection = Open();
    using var command = connection.CreateCommand();
    command.CommandText = "SELECT key, text FROM texts";
    using var reader = command.ExecuteReader();
    var texts = new Dictionary<string, string>();
    while (reader.Read()) texts[reader.GetString(0)] = reader.GetString(1);
    return texts;
  }

  private void ReplaceDamaged() {
    Dictionary<string, string>? copy = null;
    foreach (string key in _texts.Keys.ToArray()) {
      if (key.EndsWith(DamagedMark) || ProblemOf(_texts[key]) is not { } problem) continue;
      PutAside(key, problem);
      if ((copy ??= ReadCopy()).TryGetValue(key, out string? text)) Set(key, text);
    }
  }

  private Dictionary<string, string> StartAnew(SqliteException error) {
    SqliteConnection.ClearAllPools();
    SafeFile.PutAside(_path, error);
    File.Delete(_path + "-wal");
    File.Delete(_path + "-shm");
    ReadAll();
    var texts = ReadCopy();
    foreach (var (key, text) in texts) DiskWriter.Post(() => Execute("INSERT INTO texts VALUES ($key, $text)", ("$key", key), ("$text", text)));
    return texts;
  }

  private void Copy() {
    string copy = RecordJson.Write(_texts);
    DiskWriter.Post(() => SafeFile.Write(CopyPath, copy));
  }

  private Dictionary<string, string> ReadCopy() {
    if (!File.Exists(CopyPath)) return [];
    try {
      return RecordJson.Read<Dictionary<string, string>>(File.ReadAllText(CopyPath));
    } catch (JsonException error) {
      SafeFile.PutAside(CopyPath, error);
      return [];
    }
  }

  private static JsonException? ProblemOf(string text) {
    try {
      JsonDocument.Parse(text).Dispose();
      return null;
    } catch (JsonException error) {
      return error;
    }
  }

  private void Execute(string sql, params ReadOnlySpan<(string Name, string Value)> values) {
    using var connection = Open();
    using var command = connection.CreateCommand();
    command.CommandText = sql;
    foreach (var (name, value) in values) command.Parameters.AddWithValue(name, value);
    command.ExecuteNonQuery();
  }

  private SqliteConnection Open() {
    var connection = new SqliteConnection($"Data Source={_path}");
    connection.Open();
    return connection;
  }
}
