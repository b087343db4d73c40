using Morvane.Engine.Time;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;

namespace Morvane.Game.Outside.Time;

/// <summary>
/// Lets the game play without a network: reads the PC's clock once and counts from there on by itself. No start begins earlier
/// than the latest time seen, so a clock that was set back gains nothing.
/// </summary>
public sealed class PcClock : ITimeSource {
  private const string LatestTimeSeen = "LatestTimeSeen";

  private readonly DateTime _start;
  private readonly double _startedAt = Clock.RealNow;

  public PcClock() {
    DateTime latest = SimpleLocalStorage.Get<SerializableDateTime>(LatestTimeSeen).DateTime;
    _start = Clock.Utc > latest ? Clock.Utc : latest;
  }

  public Task<DateTime?> Ask() {
    DateTime now = _start.AddSeconds(Clock.RealNow - _startedAt);
    SimpleLocalStorage.Set(LatestTimeSeen, new SerializableDateTime(now));
    return Task.FromResult<DateTime?>(now);
  }
}
