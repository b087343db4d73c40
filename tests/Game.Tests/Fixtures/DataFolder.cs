using Morvane.Game.Foundation.Settings;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>An empty data folder for one test.</summary>
public sealed class DataFolder : IDisposable {
  public string Path { get; } = Directory.CreateTempSubdirectory("morvane-test-").FullName;

  public DataFolder() {
    SeededAttribute.Sow();   // a test's constructor draws, too
    Restart();
  }

  /// <summary>What a new run of the game finds: nothing in memory, the files as they are.</summary>
  public void Restart() {
    Morvane.Game.Foundation.Storage.DiskWriter.Flush();
    UntouchedStatics.PutBack();
    Application.DataFolder = Path;
  }

  public void Dispose() {
    Restart();
    Directory.Delete(Path, recursive: true);
  }
}
