/*
 * Checks the clocks of the engine and what hangs on them: motions, waits, background work and
 * actions posted to the game's thread. The constructor starts the world at a fixed noon, and a
 * test that needs the PC's own time starts it again without one. Time then moves by Pass or
 * World.Update, after which the tests read Clock, the thread that ran, or the order of words in
 * _heard.
 */
using System.Collections;
using Morvane.Engine;
using Morvane.Engine.Motion;
using Morvane.Engine.Time;

namespace Morvane.Tests.Engine;

public sealed class TimeTests : Stage {
  private static readonly DateTime Noon = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);

  private readonly List<string> _heard = [];

  /// <summary>
  /// xUnit makes a new instance for each test, so each begins with its clocks at zero.
  /// </summary>
  public TimeTests() => World.Start(Noon);

  /// <summary>Game time, the game's own running time, real time and what the device's clock shows, all in seconds.</summary>
  private static string Clocks =>
    FormattableString.Invariant($"{Clock.Now:0.##} {Clock.UnscaledNow:0.##} {Clock.RealNow:0.##} {(Clock.Utc - Noon).TotalSeconds:0.##}");

  [Fact]
  public void Each_clock_goes_its_own_way() {
    Pass(1);
    Assert.Equal("1 1 1 1", Clocks);
    // Scale touches game time only: one second at 3 takes it from 1 to 4, while the other three go
    // from 1 to 2.
    Clock.Scale = 3;
    Pass(1);
    Assert.Equal("4 2 2 2", Clocks);
    Clock.Scale = 0;
    Pass(1);
    Assert.Equal("4 3 3 3", Clocks);
    Assert.Equal((0, Clock.Step), (Clock.Delta, Clock.UnscaledDelta));
    // A skip moves real time and the device's clock but neither of the game's. Setting the clock
    // afterwards moves Utc alone: -50 and one second passed give -49.
    Clock.Skip(3600);
    Assert.Equal("4 3 3603 3603", Clocks);
    Clock.SetUtc(Noon.AddSeconds(-50));
    Pass(1);
    Assert.Equal("4 4 3604 -49", Clocks);
    World.Start(Noon);
    Pass(1);
    Assert.Equal("1 1 1 1", Clocks);
  }

  [Fact]
  public void In_a_window_the_world_s_time_is_that_of_the_pc() {
    World.Start();
    Thread.Sleep(20);   // no update
    Assert.InRange(Clock.RealNow, .01, 10);
    Assert.Equal(DateTimeKind.Utc, Clock.Utc.Kind);
    Assert.InRange((DateTime.UtcNow - Clock.Utc).TotalSeconds, -1, 10);
  }

  [Fact]
  public void Hurried_time_hurries_motions_and_waits_and_a_held_one_holds_them() {
    var ball = new SceneObject("Ball");
    ball.MoveXTo(100, 4).Ease(Eases.Linear);
    IEnumerator Steps() {
      yield return Wait.Seconds(3);
      _heard.Add("over");
    }
    ball.Add<Image>().StartRoutine(Steps());
    // The ball makes 25 units per game second. One second at scale 2 gives 50, the held five add
    // nothing, and half a second at 2 gives 75 and ends the wait of 3.
    Clock.Scale = 2;
    Pass(1);
    Clock.Scale = 0;
    Pass(5);
    Assert.Equal((50, 0), (MathF.Round(ball.At.X), _heard.Count));
    Clock.Scale = 2;
    Pass(.5);
    Assert.Equal((75, 1), (MathF.Round(ball.At.X), _heard.Count));
  }

  [Fact]
  public void Who_quits_waits_for_no_more_than_he_needs() {
    World.Start();
    using var gate = new ManualResetEventSlim();
    var endless = Background.Run(gate.Wait);
    int looks = 0;
    // The condition is asked again until it holds, here at the third look, though the endless work
    // is still blocked by the gate.
    Background.FinishUntil(() => ++looks == 3, seconds: 5);
    Assert.Equal((3, false), (looks, endless.IsCompleted));
    bool isSaved = false;
    Background.Run(() => { }, "saving").ContinueWith(_ => isSaved = true, TaskContinuationOptions.ExecuteSynchronously);
    Background.FinishUntil(() => isSaved, seconds: 60);
    // Opened only now, so that the saving had to be awaited without the endless work.
    gate.Set();
    Assert.True(isSaved);
  }

  [Fact]
  public void Who_waits_for_another_thread_goes_on_at_home() {
    // wentOn stays 0 until both awaits have resumed, so the check also fails if two updates are
    // not enough.
    int home = Environment.CurrentManagedThreadId, wentOn = 0;
    _ = Go();
    World.Update();
    World.Update();
    Assert.Equal(home, wentOn);

    async Task Go() {
      await Background.Run(() => { });
      await Task.Yield();
      wentOn = Environment.CurrentManagedThreadId;
    }
  }

  [Fact]
  public void What_fails_on_another_thread_fails_at_home() {
    var work = Background.Run(() => throw new InvalidOperationException("broken"));
    World.Update();
    // A task wraps what was thrown in an AggregateException, hence the inner one.
    Assert.Equal("broken", work.Exception?.InnerException?.Message);
  }

  [Fact]
  public void What_is_posted_for_the_game_s_thread_runs_in_its_order_and_what_that_posts_comes_later() {
    // All five words come from a single update: the nested post waits until after the frame's
    // lists, and the one that throws does not stop the next.
    MainThread.Post(() => {
      _heard.Add("first");
      MainThread.Post(() => _heard.Add("later"));
    });
    MainThread.Post(() => throw new InvalidOperationException("broken"));
    MainThread.Post(() => _heard.Add("second"));
    Faults.Sink = (error, _) => _heard.Add(error.Message);
    World.FrameLists = () => _heard.Add("frame");
    World.Update();
    Faults.Sink = null;
    Assert.Equal(["first", "broken", "second", "frame", "later"], _heard);
  }
}
