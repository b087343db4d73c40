/*
 * Checks timers and time stamps that are measured by network time and live on in a stored state
 * object. Restart plays the closing and reopening of the game: it sends the state through JSON,
 * starts the world at the given time and hands both to TimeManager.Init. Tests then wait in game
 * time and look at the single TimeManager.Instance, at the ids gathered in _expired and at
 * _changes, which counts the requests to save.
 */
using Morvane.Game.Foundation.Storage;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public sealed class TimeManagerTests : IDisposable {
  private static readonly DateTime Start = new(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc);

  private readonly DataFolder _data = new();
  private readonly List<string> _expired = [];
  private TimeManagerVO _state = new();
  private int _changes;

  public TimeManagerTests() => Restart(Start);

  public void Dispose() => _data.Dispose();

  private TimeManager Timers => TimeManager.Instance;

  /// <summary>The game is closed and started again at a later time, with what it had stored.</summary>
  private void Restart(DateTime networkTime) {
    // Only what is written to JSON survives, so a field that isn't stored would be missing after
    // the restart.
    _state = RecordJson.Read<TimeManagerVO>(RecordJson.Write(_state));
    _data.Restart();
    World.Start(networkTime);
    new SceneObject("CallBacks").Add<CallBackManager>();
    TimeManager.Init(_state, networkTime);
    Timers.SignalTimeManagerChanged.Add(() => _changes++);
  }

  [Fact]
  public void A_timer_runs_on_while_the_game_is_closed() {
    // The result tells whether a timer of that id was there before: false for the first call, true
    // for the second.
    Assert.False(Timers.CreateTimer("bonus", 3600));
    Assert.True(Timers.CreateTimer("bonus", 3600));
    Timers.CreateTimeStamp("seen");

    Restart(Start.AddMinutes(59));
    Assert.True(Timers.IsRunning("bonus"));
    Assert.Equal("01:00", Timers.GetTimerInfoExpireteTimeFormat("bonus", DateTimeHelper.FormatType.DIGITAL));

    Restart(Start.AddMinutes(61));
    // The timer ran out a minute before this start, but the listener added only now must still
    // hear of it during the wait.
    Timers.AddSignalExpired("bonus", timer => _expired.Add(timer._Id));
    Wait(6.1);
    Assert.Equal(["bonus"], _expired);
    Assert.True(Timers.IsExpired("bonus"));
    Assert.Equal(61 * 60 + 6, Timers.GetTimeStampTime("seen", absoluteTimeStamp: false));
    Timers.RemoveTimeStamp("seen");
    Assert.False(Timers.IsTimeStampExist("seen"));
  }

  [Fact]
  public void A_timer_from_a_PC_whose_date_is_ahead_takes_no_longer_than_ever() {
    Timers.CreateTimer("bonus", 3600);
    // Counted from the stored date, 300 days and an hour would be left; the rest is limited to the
    // timer's own 3600 s.
    Restart(Start.AddDays(-300));
    Assert.Equal(3600, Timers.GetTimerInfoExpireteTimeFormatFloat("bonus"), .1f);
  }

  [Fact]
  public void The_device_clock_has_no_say() {
    Timers.CreateTimer("bonus", 60);
    Clock.SetUtc(Start.AddDays(1));
    Wait(2);
    Assert.Equal(58, Timers.GetTimerInfoExpireteTimeFormatFloat("bonus"), .1f);
    Clock.SetUtc(Start.AddDays(-1));
    Wait(60);
    Assert.True(Timers.IsExpired("bonus"));
  }

  [Fact]
  public void A_listener_may_restart_a_timer_that_expired_together_with_its_own() {
    Timers.CreateTimer("first", 1);
    Timers.CreateTimer("second", 1);
    // Both timers are due together. The first listener gives the second one 100 s anew, so the
    // second must be looked at again before it is told as expired.
    Timers.AddSignalExpired("first", _ => Timers.CreateTimer("second", 100));
    Timers.AddSignalExpired("second", timer => _expired.Add(timer._Id));
    Wait(6);
    Assert.True(Timers.IsRunning("second"));
    Assert.Equal(99, Timers.GetTimerInfo("second")!._Duration, 1f);
    Assert.Empty(_expired);
  }

  [Fact]
  public void A_second_login_changes_the_player_and_keeps_the_listeners() {
    var old = Timers;
    Timers.AddSignalExpired("offer", timer => _expired.Add(timer._Id));
    // Init swaps the state and keeps the manager: the new timer doesn't appear in the old _state,
    // while the listener added before still hears it.
    TimeManager.Init(new(), Start);
    Assert.Same(old, Timers);
    Timers.CreateTimer("offer", 1);
    Assert.Empty(_state.RunningTimers);
    Assert.True(Timers.SetExpiredIfRunning("offer"));
    // The timer no longer runs, so the second call returns false and tells nobody.
    Assert.False(Timers.SetExpiredIfRunning("offer"));
    Assert.Equal(["offer"], _expired);
  }

  [Fact]
  public void Every_change_asks_to_be_saved() {
    Timers.CreateTimer("offer", 100);
    // The 40 s are taken off the 100, they don't replace them, which leaves 60.
    Timers.UpdateTimerIfRunning("offer", 40);
    Assert.Equal(60, Timers.GetTimerInfoExpireteTimeFormatFloat("offer"), .1f);
    Timers.CreateTimeStamp("seen");
    Timers.RemoveTimer("offer");
    Assert.Equal(4, _changes);
    Assert.Equal("n/a", Timers.GetTimerInfoExpireteTimeFormat("offer", DateTimeHelper.FormatType.SIMPLE));
  }

  [Fact]
  public void Only_timers_that_run_out_are_told_to_everyone() {
    Timers.SignalExpiredTimer.Add(timer => _expired.Add("all: " + timer._Id));
    foreach (string id in (string[])["short", "long", "unheard"]) {
      Timers.CreateTimer(id, id == "short" ? 1 : 100);
      Timers.AddSignalExpired(id, Hear);
    }
    Timers.RemoveSignalExpired("unheard", Hear);
    Frames.Wait(6);
    // ExpiredAll reaches the listeners of each id but not SignalExpiredTimer, so "long" has no
    // line with "all:". For "short", which ran out by itself, the common signal comes first.
    Timers.ExpiredAll();
    Assert.Equal(["all: short", "short", "long"], _expired);
    Assert.Equal((0, 3, 0), (Timers.GetRunningIds().Count, Timers.GetExpiredIds().Count, Timers.SignalExpiredCount("unheard")));
    Timers.Clear();
    Assert.False(Timers.IsExist("long"));

    void Hear(TimerInfoVO timer) => _expired.Add(timer._Id);
  }

  [Fact]
  public void An_expired_timer_that_starts_anew_tells_of_its_leaving_and_of_its_start() {
    Timers.CreateTimer("bonus", 60);
    Timers.SetExpiredIfRunning("bonus");
    // Counting starts afresh, so the 2 below belongs to the new start alone: one change for
    // leaving the expired timers, one for running again.
    _changes = 0;
    Assert.True(Timers.CreateTimer("bonus", 60));
    Assert.Equal((2, 0), (_changes, Timers.GetExpiredIds().Count));
  }
}
