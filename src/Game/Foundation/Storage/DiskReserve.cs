using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Some room on the disk that is given up when it is full: whoever plays on loses nothing.</summary>
internal static class DiskReserve {
  private const int Bytes = 1 << 18;

  /// <summary>How SQLite, Linux and macOS, and Windows say that there is no room.</summary>
  private const int SqliteFull = 13, SqliteInputOutput = 10, NoSpace = 28,
    DiskFull = unchecked((int)0x80070070), HandleDiskFull = unchecked((int)0x80070027);

  private static volatile bool _isGivenUp;

  private static string Place => Path.Combine(Application.DataFolder, "reserve");

  /// <summary>Once a start, when the game has found the room that it needs.</summary>
  public static void Keep() {
    string file = Place;
    // No disk can press these bytes together.
    DiskWriter.PostOnce(() => {
      if (new FileInfo(file) is not { Exists: true, Length: Bytes }) File.WriteAllBytes(file, RandomNumberGenerator.GetBytes(Bytes));
      _isGivenUp = false;
    });
  }

  /// <summary>After a write that has worked. What is left on a disk that is still full is for others, such as the cloud's folder.</summary>
  public static void Renew() {
    if (_isGivenUp && HasRoomToSpare()) Keep();
  }

  /// <summary>A file that is held by another program needs patience, not room.</summary>
  public static bool IsWantedFor(Exception error) => error switch {
    SqliteException database => database.SqliteErrorCode is SqliteFull or SqliteInputOutput,
    _ => error.HResult is NoSpace or DiskFull or HandleDiskFull,
  };

  private static bool HasRoomToSpare() {
    try {
      return new DriveInfo(Application.DataFolder).AvailableFreeSpace > 4 * Bytes;
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) {
      return false;   // the next start makes it anew
    }
  }

  /// <summary>Tells whether there was any: then it is worth another try.</summary>
  public static bool GiveUp() {
    try {
      if (!File.Exists(Place)) return false;
      File.Delete(Place);
      return _isGivenUp = true;
    } catch (Exception error) when (error is IOException or UnauthorizedAccessException) {
      return false;
    }
  }
}
