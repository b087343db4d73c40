using System.Globalization;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Time;

/// <summary>
/// Lets the game play without a network: reads the PC's clock once and counts from there on by itself. No start begins earlier
/// than the latest time seen, so a clock that was set back gains nothing.
/// </summary>
public sealed class PcClock : ITimeSource {
  private const string LatestTimeSeen = "LatestTimeSeen";

  /// <summary>Less is the play between two counters.</summary>
  private const double ShortestSleep = 5;

  /// <summary>No clock has said so: the record is wrong, and there would be no time left to count.</summary>
  private const int ImpossibleYear = 9000;

  private readonly DateTime _start;
  private readonly double _startedAt = Clock.RealNow, _sleptBefore = SecondsAsleep();

  public PcClock() {
    DateTime latest = SimpleLocalStorage.Get<SerializableDateTime>(LatestTimeSeen).DateTime;
    _start = Clock.Utc > latest || latest.Year >= ImpossibleYear ? Clock.Utc : latest;
  }

  public Task<DateTime?> Ask() {
    double slept = SecondsAsleep() - _sleptBefore;
    DateTime now = _start.AddSeconds(Clock.RealNow - _startedAt + (slept < ShortestSleep ? 0 : slept));
    SimpleLocalStorage.Set(LatestTimeSeen, new SerializableDateTime(now));
    return Task.FromResult<DateTime?>(now);
  }

  /// <summary>On Linux the game's clock stands still while the PC sleeps, and the system's time since its start doesn't.</summary>
  private static double SecondsAsleep() {
    const string file = "/proc/uptime";
    return File.Exists(file) && double.TryParse(File.ReadAllText(file).Split(' ')[0], CultureInfo.InvariantCulture, out double up)
      ? up - Environment.TickCount64 / 1000.0 : 0;
  }
}
