namespace Morvane.Game.Foundation.Storage;

/// <summary>Writes the logs of tools as plain text, in place of what the file held.</summary>
public static class FileSaveHelper {
  public static void Save(string fileName, string data) => Save(fileName, [data]);

  public static void Save(string fileName, IEnumerable<string> data) {
    Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(fileName))!);
    File.WriteAllLines(fileName, data);
  }
}
