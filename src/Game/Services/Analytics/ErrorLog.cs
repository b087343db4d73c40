using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Services.Analytics;

/// <summary>What went wrong, on the console and in logs/errors.log.</summary>
public static class ErrorLog {
  private static string _last = "";

  /// <summary>A fault that comes again and again is written once.</summary>
  public static void Write(string message) {
    if (message == _last) return;
    _last = message;
    Console.Error.WriteLine($"GameLog e: {message}");
    LogFile.Append("errors.log", message);
  }
}
