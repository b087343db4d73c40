using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Lines with their time in a file of the data folder's logs/, which never grows beyond a limit.</summary>
public static class LogFile {
  private const int LongestFile = 1 << 20;

  public static void Append(string name, string line) {
    string path = Path.Combine(Application.DataFolder, "logs", name), entry = $"{Clock.Utc:u} {line}\n";
    DiskWriter.PostOnce(() => {
      Directory.CreateDirectory(Path.GetDirectoryName(path)!);
      if (File.Exists(path) && new FileInfo(path).Length > LongestFile) File.Move(path, path + ".old", overwrite: true);
      File.AppendAllText(path, entry);
    });
  }
}
