using System.Globalization;
using System.Runtime.InteropServices;

namespace Morvane.Game.Outside.Time;

/// <summary>The time for which the PC has slept: on Linux and macOS the game's own clock stands still meanwhile.</summary>
internal static class Sleep {
  private const string Uptime = "/proc/uptime";

  // Of macOS: the first goes on while it sleeps, the second doesn't.
  private const int CLOCK_MONOTONIC_RAW = 4, CLOCK_UPTIME_RAW = 8;

  /// <summary>Since some moment before the game's start.</summary>
  public static double SecondsSoFar() {
    if (OperatingSystem.IsMacOS()) return (clock_gettime_nsec_np(CLOCK_MONOTONIC_RAW) - (double)clock_gettime_nsec_np(CLOCK_UPTIME_RAW)) / 1e9;
    return File.Exists(Uptime) && double.TryParse(File.ReadAllText(Uptime).Split(' ')[0], CultureInfo.InvariantCulture, out double up)
      ? up - Environment.TickCount64 / 1000.0 : 0;
  }

  [DllImport("libSystem.dylib")]
  private static extern ulong clock_gettime_nsec_np(int clock);
}
