using System.Text;
using Morvane.Engine;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Files that are always whole: whatever happens while one is written, the old text or the new one is there.</summary>
public static class SafeFile {
  public static void Write(string path, string text) {
    string unfinished = path + ".new";
    using (var file = new FileStream(unfinished, FileMode.Create, FileAccess.Write)) {
      file.Write(Encoding.UTF8.GetBytes(text));
      file.Flush(flushToDisk: true);
    }
    File.Move(unfinished, path, overwrite: true);
  }

  /// <summary>Keeps a damaged file under another name, for whoever wants to look into it, and reports it.</summary>
  public static void PutAside(string path, Exception reason) {
    Faults.Report(reason, $"{path} is damaged and was put aside");
    File.Move(path, path + ".damaged", overwrite: true);
  }
}
