using System.Text;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Files that are always whole: whatever happens while one is written, the old text or the new one is there.</summary>
public static class SafeFile {
  private const int Tries = 50, PauseInMilliseconds = 20;

  public static void Write(string path, string text) {
    string unfinished = path + ".new";
    using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write)) {
      file.Write(Encoding.UTF8.GetBytes(text));
      file.Flush(flushToDisk: true);
    }
    Move(unfinished, path);
  }

  /// <summary>Keeps a damaged file under another name, for whoever wants to look into it, and reports it.</summary>
  public static void PutAside(string path, Exception reason) {
    Faults.Report(reason, $"{path} is damaged and was put aside");
    Move(path, path + ".damaged");
  }

  public static void Delete(string path) => Insist(() => File.Delete(path));

  public static void MoveFolder(string from, string to) => Insist(() => Directory.Move(from, to));

  private static void Move(string from, string to) => Insist(() => File.Move(from, to, overwrite: true));

  // A virus scanner reads whatever has just been written, and Windows neither moves nor deletes a file that is being read.
  private static void Insist(Action change) {
    for (int left = Tries; ; Thread.Sleep(PauseInMilliseconds)) {
      try {
        change();
        return;
      } catch (Exception error) when (error is IOException or UnauthorizedAccessException && --left > 0) { }
    }
  }
}
