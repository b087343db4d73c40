using Microsoft.Data.Sqlite;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>An empty data folder for one test.</summary>
public sealed class DataFolder : IDisposable {
  public string Path { get; } = Directory.CreateTempSubdirectory("morvane-test-").FullName;

  public DataFolder() {
    SeededAttribute.Sow();   // a test's constructor draws, too
    Restart();
  }

  /// <summary>Puts a file there for the game to find, such as its settings.</summary>
  public void Write(string file, string text) => File.WriteAllText(System.IO.Path.Combine(Path, file), text);

  /// <summary>A file of the game, with all that was on its way into it.</summary>
  public string Read(string file) {
    DiskWriter.Flush();
    return File.ReadAllText(System.IO.Path.Combine(Path, file));
  }

  /// <summary>What a new run of the game finds: nothing in memory, the files as they are.</summary>
  public void Restart() {
    DiskWriter.Flush();
    UntouchedStatics.PutBack();
    Application.DataFolder = Path;
  }

  public void Dispose() {
    Restart();
    SqliteConnection.ClearAllPools();   // Windows deletes no file that is open
    Directory.Delete(Path, recursive: true);
  }
}
