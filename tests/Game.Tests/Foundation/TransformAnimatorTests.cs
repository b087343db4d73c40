/*
 * Runs transform animators frame by frame and compares turn, scale and place of their objects with
 * values worked out from the elapsed share of the motion. Each test fills in the settings first
 * and then adds the animator to an object, which starts it. Most motions take the shared timing of
 * GlobalTimeSettings, while those with AdvancedTiming bring their own. The constructor starts a
 * world for each test, and Dispose stops it.
 */
using Morvane.Game.Foundation.Motion.Progress;
using Morvane.Game.Foundation.Motion.TransformAnimator;

namespace Morvane.Tests.Game.Foundation;

public sealed class TransformAnimatorTests : IDisposable {
  private readonly SceneObject _thing;

  public TransformAnimatorTests() {
    World.Start(DateTime.UnixEpoch);
    _thing = new SceneObject("Thing");
  }

  public void Dispose() => World.Stop();

  /// <summary>
  /// Each read makes a new object, so two animators never share one timing. Being linear, the share
  /// done is simply time divided by 2: .5 s is a quarter.
  /// </summary>
  private static TimeControler TwoSeconds => new() { Duration = 2, EaseFunction = TimeControler.EaseFunctions.Linear };

  /// <summary>The showing itself counts as the first update.</summary>
  private static void Wait(double seconds) {
    for (int i = 1; i < Math.Round(seconds / Clock.Step); i++) World.Update();
  }

  [Fact]
  public void Motions_run_together_and_begin_anew_with_each_showing() {
    _thing.Add(new TransformAnimatorUltimate {
      GlobalTimeSettings = TwoSeconds,
      Rotation = true,
      Scale = true,
      ScaleSettings = new() { _ScaleMode = ScaleMode.x },
      Position = true,
      PositionSettings = new() { Range = new(2, 2) },
    });
    for (int showing = 0; showing < 2; showing++) {
      Wait(.5);
      // A quarter of the way gives -90 of -360 degrees and 1.0625 for x, which would reach 1.25 at
      // the end. With ScaleMode.x, y stays at 1.
      Assert.Equal((-90, 1.0625f, 1, -1.25f),
        (MathF.Round(_thing.Turn, 2), MathF.Round(_thing.LocalScale.X, 4), _thing.LocalScale.Y, MathF.Round(_thing.At.X, 3)));
      // Hiding it in mid-motion must not leave a remainder: the second round expects the same
      // values, neither continued nor added to the first.
      _thing.Active = false;
      Wait(.3);
      _thing.Active = true;
    }
  }

  [Fact]
  public void An_object_looks_ahead_on_its_way() {
    _thing.Add(new TransformAnimatorUltimate {
      GlobalTimeSettings = TwoSeconds,
      Position = true,
      PositionSettings = new() { _Shape = Shape.Path,
        _PathEditor = new() { Path = [new(0, 0), new(100, 0), new(100, 100)], ContinueToStart = false }, _RotationByDirection = true },
    });
    Wait(.9);
    Assert.Equal((0, 90, 0), (MathF.Round(_thing.Turn), MathF.Round(_thing.At.X), MathF.Round(_thing.At.Y)));
    // Wait makes one update fewer than the time asks for, so a wait that continues another adds
    // one step.
    Wait(.6 + Clock.Step);
    Assert.Equal((90, 100, 50), (MathF.Round(_thing.Turn), MathF.Round(_thing.At.X), MathF.Round(_thing.At.Y)));
  }

  [Fact]
  public void A_motion_with_its_own_timing_waits_alone() {
    var scale = new ScaleSettings { AdvancedTiming = true, TimeSettings = TwoSeconds };
    scale.TimeSettings.FirstDelay = 1;
    _thing.Add(new TransformAnimatorUltimate { GlobalTimeSettings = TwoSeconds, Rotation = true, Scale = true, ScaleSettings = scale });
    Wait(.5);
    Assert.Equal((-90, 1), (MathF.Round(_thing.Turn), _thing.LocalScale.X));
    // About 2 s have passed, of which the scale waited 1 by itself. It is halfway, at 1.125, while
    // the rotation had started at once.
    Wait(1.5);
    Assert.Equal(1.125f, _thing.LocalScale.X, .01f);
  }

  /// <summary>
  /// Each row changes one of the four values and leaves the others as they were, so an action that
  /// did more than its own work would fail.
  /// </summary>
  [Theory]
  [InlineData(TransformAction.ActionTypes.Position, "3 4, 1, True, going on")]
  [InlineData(TransformAction.ActionTypes.Scale, "0 0, 2, True, going on")]
  [InlineData(TransformAction.ActionTypes.RendererWithChildrens, "0 0, 1, False, going on")]
  [InlineData(TransformAction.ActionTypes.ResetAllTimersChildren, "0 0, 1, True, restarted")]
  public void An_action_comes_when_its_motion_starts(TransformAction.ActionTypes type, string outcome) {
    var (child, other) = (new SceneObject("Child", _thing), new SceneObject("Other"));
    var image = child.Add<Image>();
    other.Add(new TransformAnimatorUltimate {
      GlobalTimeSettings = TwoSeconds, Rotation = true, RotationSettings = new() { AngleSettings = true, AngleRange = new(0, 90) },
    });
    // The rotation starts after its own .5 s and not after the 9 s of the global timing, so the
    // action must have come within the wait of 1 s.
    var late = new RotationSettings { AdvancedTiming = true, TimeSettings = new() { FirstDelay = .5f } };
    _thing.Add(new TransformAnimatorUltimate {
      Target = child, GlobalTimeSettings = new() { FirstDelay = 9 }, Rotation = true, RotationSettings = late,
      Actions = [new() {
        Event = TransformAction.Events.Start, Target = TransformAction.Targets.Rotation, ActionType = type,
        Position = new(3, 4), Scale = new(2, 2), Active = false, AnimatorsToReset = other,
      }],
    });
    Wait(1);
    // After 1 s the other object has turned about 45 degrees of its 90. Started again at .5 s it
    // would be near 22, so 35 tells the two apart.
    string[] seen = [$"{_thing.At.X} {_thing.At.Y}", $"{_thing.LocalScale.X}", $"{image.Enabled}", other.Turn > 35 ? "going on" : "restarted"];
    Assert.Equal(outcome, string.Join(", ", seen));
  }

  [Fact]
  public void A_fish_between_two_objects_is_mirrored_on_its_way_up_and_can_be_put_back() {
    var way = new PositionSettings {
      _Shape = Shape.PositionByTransform, StartTransform = new("Start"), EndTransform = new("End") { At = new(-100, 100) },
      _RotationByDirection = true, RotationSetting = new() { FlipScaleY = true },
    };
    var animator = new TransformAnimatorUltimate { GlobalTimeSettings = TwoSeconds, Position = true, PositionSettings = way };
    _thing.Add(animator);
    Wait(1);
    // The way to (-100, 100) points at 135 degrees, to the left, so the y scale is turned to -1 to
    // keep the object from lying on its back.
    Assert.Equal((-50, 135, -1), (MathF.Round(_thing.At.X), MathF.Round(_thing.Turn), _thing.LocalScale.Y));
    // The position is switched off before the reset, which must still undo the place, turn and
    // mirroring it caused.
    animator.Position = false;
    animator.SetToDefault();
    Assert.Equal((0, 0, 1), (_thing.At.X, _thing.Turn, _thing.LocalScale.Y));
  }

  /// <summary>
  /// An animator that changes nothing, so that only the timing of the engine is tested.
  /// </summary>
  private sealed class Pulse : TimeAnimatorEngine {
    protected override void UpdateProgress(float progressValue, bool turnOff) { }
  }

  [Fact]
  public void Animators_of_one_tree_are_brought_into_step() {
    var early = new Pulse { GlobalTimeSettings = TwoSeconds };
    new SceneObject("Early", _thing).Add(early);
    Wait(.5);
    var late = new Pulse { GlobalTimeSettings = TwoSeconds };
    new SceneObject("Late", _thing).Add(late);
    // The call on one animator restarts the other as well: 1 s later both are at .5, where the
    // early one would otherwise be at .75.
    late.ResetAllTimers();
    Wait(1 + Clock.Step);
    Assert.All([early, late], pulse => Assert.Equal(.5f, pulse.GlobalTimeSettings.GetTOriginal(), .001f));

    late.Enabled = false;
    Assert.Equal([true, true, false], new IResetTimers[] { early, _thing.Add<TransformAnimatorUltimate>(), late }.Select(a => a.isActiveAndEnabled));
  }
}
