using System.Security.Cryptography;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Some room on the disk that is given up when a write fails: whoever plays on while the disk is full loses nothing.</summary>
internal static class DiskReserve {
  private const int Bytes = 1 << 18;

  private static string Place => Path.Combine(Application.DataFolder, "reserve");

  /// <summary>Once a start, when the game has found the room that it needs.</summary>
  public static void Keep() {
    string file = Place;
    // No disk can press these bytes together.
    DiskWriter.PostOnce(() => {
      if (new FileInfo(file) is not { Exists: true, Length: Bytes }) File.WriteAllBytes(file, RandomNumberGenerator.GetBytes(Bytes));
    });
  }

  /// <summary>Tells whether there was any: then it is worth another try.</summary>
  public static bool GiveUp() {
    try {
      if (!File.Exists(Place)) return false;
      File.Delete(Place);
      return true;
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      return false;
    }
  }
}
