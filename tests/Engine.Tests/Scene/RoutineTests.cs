/*
 * Checks when routines go on, and that stopping them reaches the right ones. The routines write
 * into _heard, the tests move time on with Pass or World.Update, and Take empties the list so that
 * each comparison covers what came since the last. OrderRoot serves here merely as a component
 * that can carry routines.
 */
using System.Collections;
using Morvane.Engine.Motion;
using Morvane.Engine.Time;

namespace Morvane.Tests.Engine.Scene;

public sealed class RoutineTests : Stage {
  private readonly List<string> _heard = [];

  private string Take() {
    string heard = string.Join(' ', _heard);
    _heard.Clear();
    return heard;
  }

  [Fact]
  public void A_routine_goes_on_when_what_it_waits_for_has_ended() {
    var singer = new SceneObject("Singer").Add<OrderRoot>();
    var gate = new TaskCompletionSource();
    Clock.Scale = 3;
    Pass(1);   // game time has run ahead
    Clock.Scale = 1;
    double end = Clock.Now + .5;
    // This pause ends the task of the gate, so that the wait for a task is due at the same moment
    // as the others.
    Tweens.Pause(.5).OnComplete(gate.SetResult);
    (string Name, object Wait)[] waits = [
      ("seconds", Wait.Seconds(.5)), ("until", Wait.Until(() => Clock.Now > end)), ("while", Wait.While(() => Clock.Now < end)),
      ("tween", Tweens.Pause(.5)), ("task", gate.Task), ("steps", Rest()), ("routine", singer.StartRoutine(Rest())),
    ];
    foreach (var (name, wait) in waits) singer.StartRoutine(Await(name, wait));
    Pass(.45);
    Assert.Empty(_heard);
    Pass(.1);
    // All are due at .5, between the looks at .45 and .55. Their order within an update is left
    // open, hence both sides are sorted.
    Assert.Equal(waits.Select(wait => wait.Name).Order(), _heard.Order());

    IEnumerator Await(string name, object what) {
      yield return what;
      _heard.Add(name);
    }
    static IEnumerator Rest() { yield return Wait.Seconds(.5); }
  }

  [Fact]
  public void Who_stops_his_routines_stops_no_others() {
    var thing = new SceneObject("Thing");
    OrderRoot first = thing.Add<OrderRoot>(), second = thing.Add<OrderRoot>();
    first.StartRoutine(Sing("a"));
    var routine = first.StartRoutine(Sing("b"));
    second.StartRoutine(Sing("c"));
    // A routine runs to its first yield as soon as it is started, before any update.
    Assert.Equal("a b c", Take());
    routine.Stop();
    Assert.Equal("b-", Take());   // it puts its things away
    World.Update();
    Assert.Equal("a c", Take());
    first.StopAllRoutines();
    World.Update();
    Assert.Equal("a- c", Take());
    second.Destroy();
    World.Update();
    World.Update();
    // Destroying the component ends its routine through the finally block, and c isn't sung again
    // in either update.
    Assert.Equal("c-", Take());

    IEnumerator Sing(string name) {
      try { for (;;) { _heard.Add(name); yield return null; } }
      finally { _heard.Add($"{name}-"); }
    }
  }
}
