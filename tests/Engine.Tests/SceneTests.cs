/*
 * Checks the world as a whole: hooks, the order within an update, routines, motions, work on other
 * threads, places and input. The constructor starts the world afresh and clears the static Heard
 * before each test. Components and callbacks then write into Heard, World.Update moves everything
 * on by a step, and Take gives what was heard and empties the list. Because of this a comparison
 * covers just what has happened since the last Take, and leaving one out shifts the expectations
 * after it.
 */
using System.Collections;
using Morvane.Engine;
using Morvane.Engine.Input;
using Morvane.Engine.Motion;
using Morvane.Engine.Signals;
using Morvane.Engine.Time;

namespace Morvane.Tests.Engine;

public class SceneTests {
  /// <summary>
  /// Static because Add creates a Witness without arguments, so it can't be given a list. It
  /// outlives each test's instance.
  /// </summary>
  private static readonly List<string> Heard = [];

  public SceneTests() {
    // With a fixed start the time moves by even steps, whatever the machine's speed; other tests
    // here count updates as time.
    World.Start(DateTime.UnixEpoch);
    Heard.Clear();
  }

  private sealed class Witness : Component {
    protected override void OnCreate() => Heard.Add($"{Object.Name} create");
    protected override void OnEnable() => Heard.Add($"{Object.Name} enable");
    protected override void OnFirstFrame() => Heard.Add($"{Object.Name} first");
    protected override void OnFrame() => Heard.Add($"{Object.Name} frame");
    protected override void OnDisable() => Heard.Add($"{Object.Name} disable");
    protected override void OnDestroy() => Heard.Add($"{Object.Name} destroy");
  }

  private static string Take() {
    string heard = string.Join(", ", Heard);
    Heard.Clear();
    return heard;
  }

  [Fact]
  public void Hooks_come_in_their_order() {
    var thing = new SceneObject("A") { Active = false };
    var witness = thing.Add<Witness>();
    // Creation doesn't wait for the object to be active; being switched on and having frames does.
    Assert.Equal("A create", Take());
    World.Update();
    Assert.Equal("", Take());
    thing.Active = true;
    Assert.Equal("A enable", Take());
    World.Update();
    Assert.Equal("A first, A frame", Take());
    thing.Active = false;
    thing.Active = true;
    World.Update();
    // Switching off and on again is told at once, but the first frame isn't repeated.
    Assert.Equal("A disable, A enable, A frame", Take());
    thing.Destroy();
    // The comparison with null turns true at once, for the object and its component alike, while
    // the hooks are told in the next update.
    Assert.True(thing == null && witness == null && witness!.Equals(null));
    Assert.Equal("", Take());
    World.Update();
    Assert.Equal("A disable, A destroy", Take());

    var late = new SceneObject("C").Add<Witness>();
    late.Enabled = false;
    World.Update();
    // Switched off before its first update, it has had no first frame; that is made up for once it
    // is switched on again.
    Assert.Equal("C create, C enable, C disable", Take());
    late.Enabled = true;
    World.Update();
    Assert.Equal("C enable, C first, C frame", Take());
    late.Enabled = false;
    // Drops the last "C disable", which would otherwise stand before what B tells.
    Take();

    var other = new SceneObject("B");
    other.Add<Witness>().Destroy();   // alone
    Assert.Null(other.Get<Witness>());
    World.Update();
    World.Update();
    // The second update must not tell the hooks of the destroyed component again.
    Assert.Equal("B create, B enable, B disable, B destroy", Take());
    Assert.True(other != null && other.Get<Witness>() is null);
  }

  [Fact]
  public void An_update_keeps_its_order() {
    IEnumerator Steps() {
      // Without this the routine would speak as soon as it is started, and not at its place in the
      // update.
      yield return null;
      Heard.Add("routine");
    }
    // These are set up back to front, from the last to speak to the first, so that the order of
    // setting up can't bring about the expected one.
    Tweens.Pause(0).OnComplete(() => Heard.Add("tween"));
    World.FrameLists = () => Heard.Add("lists");
    World.CallBacks = () => Heard.Add("call-backs");
    new SceneObject("A").Add<Witness>().StartRoutine(Steps());
    MainThread.Post(() => Heard.Add("other thread"));
    Take();
    World.Update();
    Assert.Equal("other thread, A first, A frame, routine, call-backs, lists, tween", Take());
  }

  [Fact]
  public void What_comes_in_the_middle_of_an_update_has_had_its_first_frame_before_it_is_drawn() {
    Tweens.Pause(0).OnComplete(() => new SceneObject("A").Add<Witness>());
    World.Update();
    // The tween ends after the frames of this update, so A gets its first frame but no ordinary
    // one until the next.
    Assert.Equal("A create, A enable, A first", Take());
    new SceneObject("Host").Add<Host>();
    World.Update();
    // The host creates B during the first frames. B's own first frame follows after the frames of
    // the others, still in the same update.
    Assert.Equal("B create, B enable, A frame, B first", Take());
  }

  private sealed class Host : Component {
    protected override void OnFirstFrame() => new SceneObject("B").Add<Witness>();
  }

  private sealed class Heir : Component {
    protected override void OnDestroy() => new SceneObject("B").Add<Witness>();
  }

  [Fact]
  public void What_the_last_hooks_create_ends_with_the_scene() {
    new SceneObject("A").Add<Heir>();
    World.Stop();
    // B is created while the world is being taken down, and must be taken down by the same call
    // with all its hooks.
    Assert.Equal("B create, B enable, B disable, B destroy", Take());
  }

  [Fact]
  public void A_routine_pauses_with_its_object_and_ends_with_it() {
    int steps = 0;
    var thing = new SceneObject("A");
    IEnumerator Count() {
      for (;;) { steps++; yield return Inner(); }
    }
    static IEnumerator Inner() { yield return Wait.Seconds(0); }
    var routine = thing.Add<Witness>().StartRoutine(Count());
    Assert.Equal(1, steps);
    World.Update();
    // The inner routine ends in this update, and the outer one goes on in the same update. A step
    // a round is therefore right; a lost update would leave it at 1.
    Assert.Equal(2, steps);
    thing.Active = false;
    World.Update();
    Assert.Equal(2, steps);
    thing.Active = true;
    World.Update();
    // It goes on from where it stood: the updates it has missed aren't made up for.
    Assert.Equal(3, steps);
    thing.Destroy();
    World.Update();
    World.Update();
    Assert.Equal(3, steps);
    Assert.True(routine.IsDone);
  }

  [Theory]
  [InlineData("condition")]
  [InlineData("task")]
  public void What_a_routine_waits_for_may_fail_which_is_reported_and_ends_it(string what) {
    IEnumerator Steps() {
      yield return what == "task" ? Task.FromException(new IOException("broken")) : Wait.Until(() => throw new IOException("broken"));
      Heard.Add("went on");
    }
    var routine = new SceneObject("A").Add<Witness>().StartRoutine(Steps());
    // The base exception is taken since a task may wrap its error in another.
    Faults.Sink = (error, _) => Heard.Add(error.GetBaseException().Message);
    World.Update();
    World.Update();
    Faults.Sink = null;
    // The witness's own hooks begin with "A " and are left out. What remains shows that the
    // failure is reported once in two updates and that the routine doesn't go past its wait.
    Assert.Equal(["broken"], Heard.Where(heard => !heard.StartsWith("A ")));
    Assert.True(routine.IsDone);
  }

  [Fact]
  public void Changing_the_parent_keeps_the_place_or_the_local_values() {
    var room = new SceneObject("Room") { LocalPosition = new(100, 0, 0), LocalScale = new(2, 2, 1), LocalTurn = 90 };
    var thing = new SceneObject("Thing") { LocalPosition = new(10, 20, 0) };
    thing.SetParent(room);
    Assert.True(Vector3.Distance(new(10, 20, 0), thing.Position) < .001f);
    Assert.Equal((0, 1), (MathF.Round(thing.Turn, 3), MathF.Round(thing.WorldScale.X, 3)));
    thing.SetParent(null);
    thing.LocalPosition = new(5, 0, 0);
    Assert.Equal(5, thing.Position.X);
    thing.SetParent(room, keepPlace: false);
    // The local place (5, 0) is kept: doubled it is (10, 0), turned by 90 degrees (0, 10), and
    // moved by the room (100, 10).
    Assert.True(Vector3.Distance(new(100, 10, 0), thing.Position) < .001f);
  }

  [Fact]
  public void A_motion_ends_on_its_goal_and_a_sequence_keeps_its_moments() {
    var thing = new SceneObject("A");
    thing.MoveXTo(100, .5).OnComplete(() => Heard.Add("arrived"));
    var course = Tweens.Sequence();
    course.Insert(.25, thing.ScaleTo(2, .25));
    course.InsertCallback(.1, () => Heard.Add("call"));
    // If the rest of that update were lost, the fade would begin at about .033 and end at .513,
    // after the thirtieth update at .5.
    thing.FadeTo(0, .48).Delay(.02).OnComplete(() => Heard.Add("gone"));   // its delay ends within an update, of which it uses the rest
    for (int i = 0; i < 15; i++) World.Update();
    Assert.Equal("call", Take());
    // After fifteen updates of a sixtieth the scaling is just due at .25; the small range allows
    // for rounding.
    Assert.InRange(thing.LocalScale.X, 1, 1.01f);
    for (int i = 0; i < 15; i++) World.Update();
    Assert.Equal("arrived, gone", Take());
    // These are compared exactly, as a motion has to end on its goal and not merely near it.
    Assert.Equal((100, 2), (thing.At.X, thing.LocalScale.X));
  }

  [Fact]
  public void Work_of_other_threads_comes_home_in_order() {
    World.Start();   // on the game's own clock no update waits for them
    using var gate = new ManualResetEventSlim();
    // The first work is held by the gate and holds up the second, which shares its lane. The work
    // on another lane gets past them.
    Tell(Background.Run(gate.Wait), "first");
    Tell(Background.Run(() => { }), "second");
    Tell(Background.Run(() => { }, "another lane"), "aside");
    Assert.Equal("aside", HeardUntil("aside"));
    gate.Set();
    Assert.Equal("first, second", HeardUntil("second"));

    // The name is added by the thread that completes the work, without a detour through the pool,
    // so the list shows the order of completion.
    static void Tell(Task work, string name) =>
      work.ContinueWith(_ => Heard.Add(name), default, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
  }

  /// <summary>What is told up to this, and in some updates after it.</summary>
  private static string HeardUntil(string last) {
    Assert.True(SpinWait.SpinUntil(() => {
      World.Update();
      return Heard.Contains(last);
    }, TimeSpan.FromMinutes(1)));
    // Gives anything that should still be held back the chance to turn up in the result.
    for (int i = 0; i < 5; i++) {
      Thread.Sleep(1);
      World.Update();
    }
    return Take();
  }

  [Fact]
  public void A_chain_of_work_takes_an_update_a_link_however_quick_the_threads_are() {
    Background.Run(() => 1).ContinueWith(_ => {
      Heard.Add("first");
      Background.Run(() => 2).ContinueWith(_ => Heard.Add("second"), TaskContinuationOptions.ExecuteSynchronously);
      // Leaves the second work time to finish while the first update is still running; even so it
      // must not be heard until the next.
      Thread.Sleep(50);
    }, TestContext.Current.CancellationToken, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    World.Update();
    Assert.Equal("first", Take());
    World.Update();
    Assert.Equal("second", Take());
  }

  [Fact]
  public void A_group_keeps_its_shape_on_a_stretched_canvas() {
    var canvas = new SceneObject("Canvas") { LocalScale = new(2, 1, 1) };
    World.Stretch = new(2, 1);
    try {
      var group = new SceneObject("Group", canvas) { At = new(10, 0), KeepsShape = true };
      var inner = new SceneObject("Inner", group) { At = new(5, 5), KeepsShape = true };
      Assert.Equal(Vector2.One, new SceneObject("Deep", inner).StretchHere);
      // The group stands at 2 * 10 = 20 and undoes the stretch for all below it, so the inner one
      // stands at 20 + 5 = 25 and has nothing left to undo.
      Assert.Equal(new Vector2(25, 5), inner.ToWorldPoint(Vector2.Zero));
      Assert.Equal(new Vector2(26, 6), inner.ToWorldPoint(Vector2.One));
      inner.SetParent(canvas);
      // Directly on the canvas it must undo the stretch itself; its place is kept by the move.
      Assert.Equal(new Vector2(26, 6), inner.ToWorldPoint(Vector2.One));
      inner.KeepsShape = false;
      // Now a step of 1 to the right is stretched to 2: 25 + 2 = 27.
      Assert.Equal(new Vector2(27, 6), inner.ToWorldPoint(Vector2.One));
    } finally {
      // The stretch belongs to the whole world and would otherwise reach into other tests.
      World.Stretch = Vector2.One;
    }
  }

  [Fact]
  public void Who_listens_once_hears_once_and_others_every_time() {
    var bell = new Signal();
    bell.AddOnce(() => Heard.Add("once"));
    bell.Add(() => Heard.Add("always"));
    bell.Dispatch();
    bell.Dispatch();
    Assert.Equal("once, always, always", Take());
  }

  [Fact]
  public void A_row_comes_to_rest_with_none_of_its_things_cut_off() {
    var list = new SceneObject("List") { Size = new(400, 400) };
    var content = new SceneObject("Content", list) { Size = new(2000, 400) };
    list.Add(new ScrollView { Content = content, Step = 100 });
    var at = World.ScreenSize / 2;
    Pointer.Enqueue(new(InputKind.Wheel, at, Amount: -1));
    Assert.Equal(-100, Rest());
    foreach (var kind in new[] { InputKind.Press, InputKind.Move, InputKind.Move, InputKind.Move, InputKind.Release }) {
      // The place moves on before it is used, so the press is already 30 to the left, and from
      // press to release it is 120.
      Pointer.Enqueue(new(kind, at -= new Vector2(30, 0)));
      World.Update();
    }
    // The pointer alone would bring the row from -100 to -220. The swing carries it on, and it
    // rests on a whole multiple of the step.
    Assert.Equal(-400, Rest());

    float Rest() {
      for (int i = 0; i < 150; i++) World.Update();
      return content.At.X;
    }
  }

  [Fact]
  public void A_press_reaches_what_is_drawn_on_top_unless_it_becomes_a_drag() {
    var list = new SceneObject("List") { Size = new(400, 400) };
    list.Add(new ScrollView { Content = new SceneObject("Content", list) { Size = new(800, 400) } });
    // Below and top share their order, so the later one among the children has to win.
    foreach (var (name, order) in new[] { ("lowest", 0), ("below", 1), ("top", 1) }) {
      var button = new Button();
      button.Click.Add(() => Heard.Add(name));
      new SceneObject(name, list.Find("Content")!) { Size = new(50, 50), Order = order }.Add(button);
    }
    Press(way: 5);
    Assert.Equal("top", Take());
    // Even after 15 the pointer is within the button's half width of 25. The click is missing
    // because of the drag, not because the button was left.
    Press(way: 15);
    Assert.Equal("", Take());

    static void Press(float way) {
      var middle = World.ScreenSize / 2;
      Pointer.Enqueue(new(InputKind.Press, middle));
      World.Update();
      Pointer.Enqueue(new(InputKind.Move, middle + new Vector2(way, 0)));
      World.Update();
      Pointer.Enqueue(new(InputKind.Release, middle + new Vector2(way, 0)));
      World.Update();
    }
  }
}
