/*
 * Checks the order, timing, removal and fault handling of timed calls and per-frame updates on one
 * CallBackManager. Callbacks write words into a shared list; After clears it, lets game time pass
 * and returns what was heard, so an expectation covers only its own stretch of time.
 */
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Foundation;

public class CallBackManagerTests {
  private readonly List<string> _heard = [];
  private readonly CallBackManager _manager;

  public CallBackManagerTests() {
    World.Start(DateTime.UnixEpoch);
    _manager = new SceneObject("CallBacks").Add<CallBackManager>();
  }

  private string After(double seconds) {
    _heard.Clear();
    Wait(seconds);
    return string.Join(" ", _heard);
  }

  private void Tick() => _heard.Add("tick");

  [Fact]
  public void Of_calls_due_together_the_last_added_comes_first() {
    _manager.AddCallBack(.1, () => _heard.Add("a"));
    _manager.AddCallBack(.2, () => _heard.Add("late"));
    _manager.AddCallBack(.1, () => _heard.Add("b"));
    _manager.AddCallBack(.1, () => _heard.Add("c")).Remove();
    Assert.Equal("b a", After(.15));
    Assert.Equal("late", After(.15));
  }

  [Fact]
  public void Delays_run_on_game_time() {
    // At scale 5 the first wait of .3 covers 1.5 game seconds and holds one call. The next wait
    // covers 5 more and holds two, so the 2 counts repeats after the first call.
    Clock.Scale = 5;
    _manager.AddCallBack(1, Tick, 2);
    Assert.Equal("tick", After(.3));
    Assert.Equal("tick tick", After(1));
  }

  [Fact]
  public void A_call_that_schedules_itself_never_holds_up_the_frame() {
    void Again() {
      _heard.Add("again");
      _manager.AddCallBack(delay: 0, Again);
    }
    _manager.AddCallBack(delay: 0, Again);
    Assert.Equal("again again again", After(.05));
  }

  [Fact]
  public void Of_two_calls_of_one_action_the_later_is_taken_back() {
    _manager.AddCallBack(.1, Tick);
    _manager.AddCallBack(.3, Tick);
    _manager.RemoveCallBack(Tick);
    Assert.Equal("tick", After(.2));
    Assert.Equal("", After(.2));
  }

  [Fact]
  public void An_update_is_registered_once_and_can_come_back() {
    _manager.AddUpdate(Tick, .1);
    _manager.AddUpdate(Tick);
    // The second AddUpdate neither adds a call nor replaces the interval: .25 seconds still hold
    // two ticks, .1 apart.
    Assert.Equal("tick tick", After(.25));
    _manager.RemoveUpdate(Tick);
    Assert.Equal("", After(.25));
    _manager.AddUpdate(Tick);
    Assert.Equal("tick tick", After(2 * Clock.Step));
  }

  [Fact]
  public void A_failing_call_stops_no_other_and_is_reported_once() {
    int reports = 0;
    Morvane.Engine.Faults.Sink = (_, _) => reports++;
    try {
      _manager.AddUpdate(() => throw new InvalidOperationException());
      _manager.AddUpdate(Tick);
      _manager.AddCallBack(delay: 0, () => _heard.Add("time-out"));
      // Within a frame, updates run before time-outs. Tick follows the failing update in both
      // frames, yet only one report is made.
      Assert.Equal("tick time-out tick", After(2 * Clock.Step));
      Assert.Equal(1, reports);
    } finally {
      Morvane.Engine.Faults.Sink = null;
    }
  }
}
