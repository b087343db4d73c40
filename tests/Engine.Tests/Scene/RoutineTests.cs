using System.Collections;

namespace Morvane.Tests.Engine.Scene;

public sealed class RoutineTests : Stage {
  private readonly List<string> _heard = [];

  private string Take() {
    string heard = string.Join(' ', _heard);
    _heard.Clear();
    return heard;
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
