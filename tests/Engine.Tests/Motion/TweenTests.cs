/*
 * Checks tweens by letting game time pass in small steps and reading back the object they move or
 * the words their callbacks have told. Tables of cases pair the start of a motion with its
 * expected course, and a loop runs them one after another on shared state. That is why the loops
 * put the place, the list of words or the whole world back before a case. Pass drives the time;
 * nothing is expected to move without it, except what a motion sets when it starts.
 */
using Morvane.Engine;
using Morvane.Engine.Motion;

namespace Morvane.Tests.Engine.Motion;

public sealed class TweenTests : Stage {
  private readonly List<string> _told = [];
  private readonly SceneObject _thing = new("Thing");

  /// <summary>
  /// Linear, so that with the defaults the place equals the percentage of the time gone.
  /// </summary>
  private Tween Go(float to = 100, double seconds = 1) => _thing.MoveXTo(to, seconds).Ease(Eases.Linear);

  /// <summary>Where it is after .1 s, .3 s, .5 s and so on.</summary>
  [Fact]
  public void A_motion_keeps_its_course() {
    (string Motion, Action Start, int[] Course)[] motions = [
      ("once", () => Go(), [10, 30, 50, 70, 90, 100, 100]),
      ("twice", () => Go().Loops(2), [10, 30, 50, 70, 90, 10, 30, 50, 70, 90, 100, 100]),
      ("to and fro", () => Go().Loops(2, yoyo: true), [10, 30, 50, 70, 90, 90, 70, 50, 30, 10, 0, 0]),
      ("to, fro and to", () => Go(seconds: .4).Loops(3, yoyo: true), [25, 75, 75, 25, 25, 75, 100, 100]),
      ("for ever", () => Go(seconds: .4).Loops(-1), [25, 75, 25, 75, 25, 75, 25, 75]),
      ("late", () => Go().Delay(.4), [0, 0, 10, 30, 50, 70, 90, 100]),
      ("late, from where another has brought it", () => { Go(40, .4); Go(140).Delay(.4); }, [10, 30, 50, 70, 90, 110, 130, 140]),
      ("at once", () => Go(seconds: 0), [100, 100]),
      ("held", () => Go().Named("x").Delay(.2).OnUpdate(() => { if (_thing.At.X > 45) Tweens.PauseNamed("x"); }), [0, 10, 30, 47, 47]),
      ("one after the other", () => Tweens.Sequence().Append(Go(50, .4)).Append(Go(0, .2)).Append(Go(100, .4).Loops(2)),
        [12, 38, 25, 25, 75, 25, 75, 100]),
      ("after a pause", () => Tweens.Sequence().Append(Tweens.Pause(.4)).Append(Go().Delay(.2)), [0, 0, 0, 10, 30, 50, 70, 90, 100]),
      ("after the longer of two", () => Tweens.Sequence().Append(Tweens.Pause(.4)).Join(_thing.ScaleTo(2, .2)).Append(Go()), [0, 0, 10, 30, 50, 70]),
      ("a late sequence", () => Tweens.Sequence().Append(Go(50, .4)).Append(Go()).Delay(.2), [0, 12, 38, 55, 65, 75, 85, 95, 100]),
      ("both at once", () => Tweens.Sequence().Append(Tweens.Pause(.2)).Append(_thing.ScaleTo(2, .2)).Join(Go(seconds: .4)), [0, 25, 75, 100]),
    ];
    // The samples fall at .1, .3, .5 and so on, in the middle of the .2 steps, so that they miss
    // the moments where a loop turns or a motion hands over. With a loop of .4 they read 25 and
    // 75. A delayed motion takes its start when the delay is over: after one to 40, a motion to
    // 140 stands at 50 a tenth of a second later. The held one stops in the first frame beyond 45,
    // hence 47.
    foreach (var (motion, start, course) in motions) {
      // The motion "for ever" doesn't end by itself, so the cases are parted by a new start of the
      // world and a thing back at zero.
      World.Start(DateTime.UnixEpoch);
      _thing.At = Vector2.Zero;
      start();
      Pass(.1);
      string seen = $"{motion}: {MathF.Round(_thing.At.X)}";
      for (int i = 1; i < course.Length; i++) {
        Pass(.2);
        seen += $" {MathF.Round(_thing.At.X)}";
      }
      Assert.Equal($"{motion}: {string.Join(' ', course)}", seen);
    }
  }

  /// <summary>Place, scale, turn and opacity of an object that stands at 10 20, in its own size: at once, halfway and at the end.</summary>
  [Fact]
  public void Each_kind_of_motion_moves_its_own_and_leaves_the_rest() {
    (Func<Tween> Start, string Course)[] motions = [
      (() => _thing.MoveTo(new(30, 60), 1), "10 20 1 1 0 1, 20 40 1 1 0 1, 30 60 1 1 0 1"),
      (() => _thing.MoveXTo(30, 1), "10 20 1 1 0 1, 20 20 1 1 0 1, 30 20 1 1 0 1"),
      (() => _thing.MoveYTo(30, 1), "10 20 1 1 0 1, 10 25 1 1 0 1, 10 30 1 1 0 1"),
      (() => _thing.MoveFrom(new(30, 60), 1), "30 60 1 1 0 1, 20 40 1 1 0 1, 10 20 1 1 0 1"),
      (() => _thing.MoveYFrom(60, 1), "10 60 1 1 0 1, 10 40 1 1 0 1, 10 20 1 1 0 1"),
      (() => _thing.ScaleTo(3, 1), "10 20 1 1 0 1, 10 20 2 2 0 1, 10 20 3 3 0 1"),
      (() => _thing.ScaleTo(new Vector2(3, 5), 1), "10 20 1 1 0 1, 10 20 2 3 0 1, 10 20 3 5 0 1"),
      (() => _thing.ScaleFrom(0, 1), "10 20 0 0 0 1, 10 20 0.5 0.5 0 1, 10 20 1 1 0 1"),
      (() => _thing.ScaleXTo(3, 1), "10 20 1 1 0 1, 10 20 2 1 0 1, 10 20 3 1 0 1"),
      (() => _thing.ScaleYTo(3, 1), "10 20 1 1 0 1, 10 20 1 2 0 1, 10 20 1 3 0 1"),
      (() => _thing.TurnTo(720, 1), "10 20 1 1 0 1, 10 20 1 1 360 1, 10 20 1 1 720 1"),
      (() => _thing.FadeTo(0, 1), "10 20 1 1 0 1, 10 20 1 1 0 0.5, 10 20 1 1 0 0"),
    ];
    foreach (var (start, course) in motions) {
      Reset();
      start().Ease(Eases.Linear);
      // Read before any time has passed: a From motion must already have jumped to its start,
      // while a To motion has changed nothing yet.
      string begun = State();
      Pass(.5);
      string half = State();
      Pass(.5);
      Assert.Equal(course, $"{begun}, {half}, {State()}");

      // The second round kills the motion right after its start. Whatever the state is then, it
      // must not change any more as time passes.
      Reset();
      start();
      Tweens.Kill(_thing);
      string ended = State();
      Pass(.1);
      Assert.Equal(ended, State());
    }

    // Sets each property that State prints, so that nothing is left over from the motion before.
    void Reset() => (_thing.At, _thing.LocalScale, _thing.LocalTurn, _thing.Opacity) = (new(10, 20), Vector3.One, 0, 1);

    string State() => FormattableString.Invariant(
      $"{_thing.At.X:0.##} {_thing.At.Y:0.##} {_thing.LocalScale.X:0.##} {_thing.LocalScale.Y:0.##} {_thing.LocalTurn:0.##} {_thing.Opacity:0.##}");
  }

  /// <summary>A ball and a lamp after an end in the middle of their way, and what has been told.</summary>
  [Fact]
  public void Motions_end_by_their_object_or_their_name_where_they_are_or_at_their_goal() {
    (string Ending, Action<SceneObject> End, string Outcome)[] endings = [
      ("none", _ => { }, "ball 100 100, lamp 100: ball lamp curtain"),
      ("its object", ball => Tweens.Kill(ball), "ball 50 50, lamp 100: lamp curtain"),
      ("its object, at the goal", ball => Tweens.Kill(ball, complete: true), "ball 100 100, lamp 100: ball lamp curtain"),
      ("its name", _ => Tweens.KillNamed("roll"), "ball 50 100, lamp 100: lamp curtain"),
      ("its name, at the goal", _ => Tweens.KillNamed("roll", complete: true), "ball 100 100, lamp 100: ball lamp curtain"),
      ("the sequence", _ => Tweens.KillNamed("act"), "ball 100 50, lamp 50: ball"),
      ("the sequence, at the goal", _ => Tweens.KillNamed("act", complete: true), "ball 100 100, lamp 100: lamp curtain ball"),
      ("a pause", _ => Tweens.PauseNamed("roll"), "ball 50 100, lamp 100: lamp curtain"),
      ("a pause that ends", _ => { Tweens.PauseNamed("roll"); Pass(.7); Tweens.ResumeNamed("roll"); }, "ball 100 100, lamp 100: lamp curtain ball"),
      ("the end of its object", ball => ball.Destroy(), "ball 50 50, lamp 100: lamp curtain"),
    ];
    // Two motions move the ball: "roll" drives X by itself, and the sequence "act" drives Y
    // together with the lamp. Ending by object therefore stops both, even the one inside the
    // sequence, while the lamp goes on; ending by name stops X alone, which leaves the ball at 50
    // 100. Without complete the motion's own callback is not told.
    foreach (var (ending, end, outcome) in endings) {
      World.Start(DateTime.UnixEpoch);
      _told.Clear();
      SceneObject ball = new("Ball"), lamp = new("Lamp");
      ball.MoveXTo(100, 1).Ease(Eases.Linear).Named("roll").OnComplete(() => _told.Add("ball"));
      Tweens.Sequence().Append(lamp.MoveXTo(100, 1).Ease(Eases.Linear).OnComplete(() => _told.Add("lamp")))
        .Join(ball.MoveYTo(100, 1).Ease(Eases.Linear)).InsertCallback(1, () => _told.Add("curtain")).Named("act");
      // Halfway, so that an ended motion shows 50 and a completed one 100. The pass of 1 that
      // follows is long enough for the rest, even for "roll" resumed after a break: it needs only
      // .5 more.
      Pass(.5);
      end(ball);
      Pass(1);
      Assert.Equal($"{ending}: {outcome}", $"{ending}: ball {ball.At.X:0} {ball.At.Y:0}, lamp {lamp.At.X:0}: {string.Join(' ', _told)}");
    }
  }

  [Fact]
  public void Whoever_waits_for_a_motion_is_told_once_and_in_turn() {
    // Makes a callback that notes its word, so that the list shows both the order and the number
    // of calls.
    Action Tell(string what) => () => _told.Add(what);
    (string Motion, Action Start, string Told)[] motions = [
      ("many listeners", () => Go(seconds: 0).OnUpdate(Tell("moved")).OnUpdate(Tell("seen")).OnComplete(Tell("there")).OnComplete(Tell("over")),
        "moved seen there over"),
      ("calls after the last motion", () => Tweens.Sequence().Append(Go(seconds: .1)).InsertCallback(.3, Tell("ding")).InsertCallback(.3, Tell("dong"))
        .OnComplete(Tell("over")), "ding dong over"),
      ("one that ends what is over", () => Go(seconds: .1).OnComplete(() => { _told.Add("over"); Tweens.Kill(_thing, complete: true); }), "over"),
      ("one that ends for another thing", () => { Tweens.Pause(.1).For(_thing).OnComplete(Tell("over")); Tweens.Kill(_thing); }, ""),
      ("one that fails", () => Tweens.Value(0, 1, .1, _ => throw new InvalidOperationException()).OnComplete(Tell("over")), "fault in tween"),
    ];
    // Writes faults into the same list as the callbacks. The failing setter must appear there
    // once, though more frames follow, and its OnComplete not at all.
    Faults.Sink = (_, where) => _told.Add($"fault in {where}");
    foreach (var (motion, start, told) in motions) {
      _told.Clear();
      start();
      // Outlasts the longest case, whose two calls at .3 come after its motion of .1: they stretch
      // the sequence, so "over" is told last.
      Pass(.5);
      Assert.Equal($"{motion}: {told}", $"{motion}: {string.Join(' ', _told)}");
    }
    Faults.Sink = null;
  }
}
