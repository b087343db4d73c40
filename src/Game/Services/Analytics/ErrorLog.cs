using Morvane.Engine.Time;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Services.Analytics;

/// <summary>What went wrong, on the console and in a file that never grows beyond a limit.</summary>
public static class ErrorLog {
  private const int LongestFile = 1 << 20;

  private static string _last = "";

  /// <summary>A fault that comes again and again is written once.</summary>
  public static void Write(string message) {
    if (message == _last) return;
    _last = message;
    Console.Error.WriteLine($"GameLog e: {message}");
    string path = Path.Combine(Application.DataFolder, "logs", "errors.log"), entry = $"{Clock.Utc:u} {message}\n";
    DiskWriter.Post(() => {
      Directory.CreateDirectory(Path.GetDirectoryName(path)!);
      if (File.Exists(path) && new FileInfo(path).Length > LongestFile) File.Move(path, path + ".old", overwrite: true);
      File.AppendAllText(path, entry);
    });
  }
}
