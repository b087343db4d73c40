using System.Collections;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;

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
    var host = new SceneObject("Host").Add<OrderRoot>();
    int asked = 0;
    Assert.Equal(1, UpdatesOf(null));
    Assert.Equal(1, UpdatesOf(Wait.Seconds(0)));
    Assert.Equal(30, UpdatesOf(Wait.Seconds(.5)));
    Assert.Equal(3, UpdatesOf(Wait.Until(() => ++asked == 3)));
    Assert.Equal(4, UpdatesOf(Wait.While(() => ++asked < 7)));
    Assert.Equal(30, UpdatesOf(host.StartRoutine(Twice(Wait.Seconds(.25)))), 1.0);
    Assert.Equal(30, UpdatesOf(Twice(Wait.Seconds(.25))));
    Assert.Equal(30, UpdatesOf(Tweens.Pause(.5)), 1.0);

    int UpdatesOf(object? awaited) {
      int updates = 0;
      var routine = host.StartRoutine(Once(awaited));
      for (; !routine.IsDone; updates++) World.Update();
      return updates;
    }
    static IEnumerator Once(object? awaited) { yield return awaited; }
    static IEnumerator Twice(object? awaited) { yield return awaited; yield return awaited; }
  }

  [Fact]
  public void Who_stops_his_routines_stops_no_others() {
    var thing = new SceneObject("Thing");
    OrderRoot first = thing.Add<OrderRoot>(), second = thing.Add<OrderRoot>();
    first.StartRoutine(Sing("a"));
    var routine = first.StartRoutine(Sing("b"));
    second.StartRoutine(Sing("c"));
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
    Assert.Equal("c-", Take());

    IEnumerator Sing(string name) {
      try { for (;;) { _heard.Add(name); yield return null; } }
      finally { _heard.Add($"{name}-"); }
    }
  }
}
