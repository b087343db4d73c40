using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Outside.Time;

/// <summary>
/// Lets the game play without a network: reads the PC's clock once and counts from there on by itself. No start begins earlier
/// than the latest time seen, so a clock that was set back gains nothing; from then on time passes as it does on the PC.
/// </summary>
public sealed class PcClock : ITimeSource {
  private const string LatestTimeSeen = "LatestTimeSeen", Lead = "LeadOverPcClock";

  /// <summary>Less is the play between two counters.</summary>
  private const double ShortestSleep = 5;

  /// <summary>No clock has said so: the record is wrong, and there would be no time left to count.</summary>
  private static readonly DateTime Impossible = new(9000, 1, 1);

  /// <summary>Nobody has more to wait for. If the PC was so far behind and has caught up, its clock was wrong then and is right now.</summary>
  private static readonly long GreatLead = TimeSpan.FromDays(30).Ticks;

  private readonly DateTime _start;
  private readonly double _startedAt = Clock.RealNow, _sleptBefore = Sleep.SecondsSoFar();

  public PcClock() {
    DateTime pc = Clock.Utc;
    long lead = SimpleLocalStorage.Get<long>(Lead), latest = SimpleLocalStorage.Get<SerializableDateTime>(LatestTimeSeen)._ticks;
    bool hasCaughtUp = lead > GreatLead && pc.Ticks >= latest;
    long start = hasCaughtUp ? pc.Ticks : Math.Max(latest, pc.Ticks + Math.Max(lead, 0));
    _start = start < Impossible.Ticks ? new(start, DateTimeKind.Utc) : pc;
    if (lead != (_start - pc).Ticks) SimpleLocalStorage.Set(Lead, (_start - pc).Ticks);
  }

  public Task<DateTime?> Ask() {
    double slept = Sleep.SecondsSoFar() - _sleptBefore;
    DateTime now = _start.AddSeconds(Clock.RealNow - _startedAt + (slept < ShortestSleep ? 0 : slept));
    SimpleLocalStorage.Set(LatestTimeSeen, new SerializableDateTime(now));
    return Task.FromResult<DateTime?>(now);
  }
}
