using Microsoft.Data.Sqlite;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Texts under keys in one database file. Changes reach it in the background, in their order, each whole or not at all.</summary>
internal sealed class TextDatabase(string path) {
  private const int Corrupt = 11, NotADatabase = 26, LongestLock = 2;

  /// <summary>Of 4 KB each. By itself the log grows to megabytes, and on a disk with less room than that nothing could be saved any more.</summary>
  private const int MostPagesInLog = 20;

  /// <summary>Null for a text that is to go. Belongs to the writer's thread, and keeps what a failed write left.</summary>
  private readonly Dictionary<string, string?> _unwritten = [];

  /// <summary>A file that is no database is put aside, and an empty one begun.</summary>
  /// <exception cref="StartException">It can't be opened or written.</exception>
  public Dictionary<string, string> Open() {
    try {
      try {
        return ReadAll();
      } catch (SqliteException error) when (error.SqliteErrorCode is Corrupt or NotADatabase) {
        SqliteConnection.ClearAllPools();
        SafeFile.PutAside(path, error);
        File.Delete(path + "-wal");
        File.Delete(path + "-shm");
        return ReadAll();
      }
    } catch (Exception error) when (error is SqliteException or IOException or UnauthorizedAccessException) {
      if (DiskReserve.GiveUp()) return Open();
      throw new StartException($"The game can't open {path}, where it keeps your coins ({error.Message.TrimEnd('.')}).");
    }
  }

  public void Change(params (string Key, string? Text)[] changes) => DiskWriter.Post(path, () => {
    foreach (var (key, text) in changes) _unwritten[key] = text;
    try {
      WriteAll();
    } catch (SqliteException) {
      // A connection that was opened on a protected file stays read-only.
      SqliteConnection.ClearAllPools();
      throw;
    }
  });

  private void WriteAll() {
    using var connection = Connect();
    using var transaction = connection.BeginTransaction();
    foreach (var (key, text) in _unwritten) {
      using var command = connection.CreateCommand();
      command.CommandText = text is null ? "DELETE FROM texts WHERE key = $key" : "INSERT OR REPLACE INTO texts VALUES ($key, $text)";
      command.Parameters.AddWithValue("$key", key);
      if (text is not null) command.Parameters.AddWithValue("$text", text);
      command.ExecuteNonQuery();
    }
    transaction.Commit();
    _unwritten.Clear();
  }

  private Dictionary<string, string> ReadAll() {
    using var connection = Connect();
    using var command = connection.CreateCommand();
    // The last of these writes: a file that can only be read is found out now, not at the first win.
    string[] steps = [
      "PRAGMA journal_mode = WAL", "CREATE TABLE IF NOT EXISTS texts (key TEXT PRIMARY KEY, text TEXT NOT NULL)", "PRAGMA user_version = 1",
    ];
    foreach (string step in steps) {
      command.CommandText = step;
      command.ExecuteNonQuery();
    }
    command.CommandText = "SELECT key, text FROM texts WHERE key IS NOT NULL AND text IS NOT NULL";
    using var reader = command.ExecuteReader();
    var texts = new Dictionary<string, string>();
    while (reader.Read()) texts[reader.GetString(0)] = reader.GetString(1);
    return texts;
  }

  private SqliteConnection Connect() {
    var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, DefaultTimeout = LongestLock }.ToString());
    connection.Open();
    using var command = connection.CreateCommand();
    command.CommandText = $"PRAGMA wal_autocheckpoint = {MostPagesInLog}";
    command.ExecuteNonQuery();
    return connection;
  }
}
