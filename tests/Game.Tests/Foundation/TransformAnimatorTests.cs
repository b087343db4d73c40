using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Foundation.Motion.TransformAnimator;

namespace Morvane.Tests.Game.Foundation;

public class TransformAnimatorTests {
  private readonly SceneObject _thing;

  public TransformAnimatorTests() {
    World.Start(DateTime.UnixEpoch);
    _thing = new SceneObject("Thing");
  }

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
      Assert.Equal((-90, 1.0625f, 1, -1.25f),
        (MathF.Round(_thing.Turn, 2), MathF.Round(_thing.LocalScale.X, 4), _thing.LocalScale.Y, MathF.Round(_thing.At.X, 3)));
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
    Wait(1.5);
    Assert.Equal(1.125f, _thing.LocalScale.X, .01f);
  }
}
