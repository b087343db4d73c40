using System.Numerics;
using Morvane.Engine.Graphics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.Effects;
using Morvane.Game.Effects.Moves;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Sequences;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Effects.Surfaces;
using Morvane.Game.Foundation.Motion.TransformAnimator;
using static Morvane.Tests.Game.Foundation.Frames;

namespace Morvane.Tests.Game.Effects;

public sealed class MovingEffectTests : EffectsStage {
  [Fact]
  public void A_dissolve_waits_falls_evenly_and_stays_and_water_brightens_fast_at_first() {
    var dissolve = Add(new DissolveEdgeFxOld());
    var water = new SceneObject("Water").Add<WaterFxOld>();
    dissolve.AnimateProgress(from: 1, to: 0, time: 2, delay: .5f);
    water.SetBrightnesAnimation(to: 2, duration: 3);
    Wait(.4);
    Assert.Equal(1, dissolve.ShownProgress);
    Wait(1.1);
    Assert.Equal(.5f, dissolve.ShownProgress, .02f);
    Assert.Equal(1.707f, water._Brightness, .01f);
    Wait(2);
    Assert.Equal((0, 2), (dissolve.ShownProgress, water._Brightness));
  }

  [Fact]
  public void A_sheet_that_plays_once_ends_empty_until_it_is_sent_back() {
    var sheet = Add(new SpriteSheet {
      m_Sprites = [Pictures.Get("fx/coin-1"), Pictures.Get("fx/coin-2")], _Fps = 4, _Loop = false, _EndFrameDisable = true,
    });
    Wait(.3);
    Assert.Equal("fx/coin-2", Image.Picture?.Name);
    Wait(.3);
    Assert.False(Image.Enabled);
    sheet.GotoAndPlay(0);
    Assert.Equal((true, "fx/coin-1"), (Image.Enabled, Image.Picture?.Name));
  }

  [Fact]
  public void Stars_come_six_frames_apart_and_the_first_is_largest_forty_frames_in() {
    var stars = Add(new StarAnimation { sprites = [Child<Image>(), Child<Image>(), Child<Image>()] });
    Wait(12 / 60.0);
    Assert.Equal([true, true, false], stars.sprites.Select(star => star.Enabled));
    Wait(29 / 60.0);
    Assert.Equal(1.25f, stars.sprites[0].Object.LocalScale.X, .001f);
  }

  [Fact]
  public void A_line_glides_to_its_points() {
    var line = Add(
      new CustomLineRenderer { _Line = Image.Object, _ScaleMode = CustomLineRenderer.ScaleMode.TRANSFORM, _MaxWidth = true, _WidthMax = 4 });
    line.SetPositions(Vector3.Zero, new(3, 4, 0), time: 1);
    Wait(.5);
    Assert.Equal(5 * .707f, Image.Object.LocalScale.X, .01f);
    Wait(.6);
    Assert.Equal((4, new Vector2(1.5f, 2)), (Image.Object.LocalScale.X, Image.Object.At));
    Assert.Equal(53.13f, Image.Object.Turn, .01f);
  }

  [Fact]
  public void A_die_that_is_rolled_again_lands_once_and_on_the_second_face() {
    var die = Add(new DiceMicroEngine());
    int landed = 0;
    die.SIGNAL_COMPLETED.Add(() => landed++);
    die.RotateNow(2, time: 1);
    Wait(.5);
    die.RotateNow(3, time: 1);
    Wait(2);
    Assert.Equal((1, 90, 0), (landed, (die.Rotation.X % 360 + 360) % 360, die.Rotation.Y % 360));
    Assert.InRange(Math.Abs(die.Rotation.Y) / 360, 15, 19);
  }

  [Theory, InlineData(false, "0 10 10"), InlineData(true, "0 10 10 -20")]
  public void A_walker_tells_each_new_direction(bool loops, string told) {
    var walker = Add(new PointsMove {
      _Speed = 10, _Loop = loops, _Positions = [.. new[] { 10, 20, 30 }.Select(x => new SceneObject("Point") { At = new(x, 0) })],
    });
    var directions = new List<float>();
    walker.DIRECTION_CHANGE.Add((_, way) => directions.Add(way.X));
    Wait(4);
    Assert.Equal(told, string.Join(' ', directions));
  }

  [Fact]
  public void Actions_run_from_the_last_and_animators_may_restart_each_other() {
    TransformAnimatorUltimate one = Add(new TransformAnimatorUltimate { Scale = true }), other = Child<TransformAnimatorUltimate>();
    other.Scale = true;
    other.Actions = [new() { Target = TransformAction.Targets.Scale, AnimatorToReset = [null, one] }];
    one.Actions = [Turning(10), Turning(20), new() { Target = TransformAction.Targets.Scale, AnimatorToReset = [other] }];
    one.RegisterActions();
    other.RegisterActions();
    one.ResetTimers();
    Assert.Equal(10, Image.Object.Turn);

    static TransformAction Turning(float to) =>
      new() { Target = TransformAction.Targets.Scale, ActionType = TransformAction.ActionTypes.Rotation, Rotation = to };
  }

  [Fact]
  public void A_path_is_taken_back_without_its_repeated_points() {
    var editor = new PathVisualEditor();
    editor.Update(Image.Object, editorMode: true, [new(0, 0), new(5, 0), new(5, 0), new(5, 5), new(0, 0)]);
    Assert.Equal([new(0, 0), new(5, 0), new(5, 5)], editor.Path);
    editor.Update(Image.Object, editorMode: false, editor.Path);
    Assert.True(editor.Line == null);
  }

  [Fact]
  public void What_lingers_fades_before_it_goes_and_can_be_called_back() {
    var sparks = Add(new ParticleEmitter { Rate = 60, Life = new(.5f) });
    var lingering = Add(new Lingering { FadeOut = 1 });
    lingering.Show();
    Wait(.5);
    lingering.Hide();
    Wait(.3);
    Assert.True(sparks.IsAlive && Image.Object.Opacity is > 0 and < 1);
    Wait(.4);
    Assert.False(sparks.IsAlive);
    lingering.Show();
    Wait(1);
    Assert.True(sparks.IsAlive && Image.Object.Opacity == 1);
    lingering.Hide();
    Wait(1.1);
    Assert.False(Image.Object.Active);
  }

  [Fact]
  public void Fires_share_their_settings_and_one_that_leaves_a_shared_material_burns_by_itself() {
    var (one, other, asset) = (Add(new FireSpriteSheet2Old()), Child<Image>().Object.Add<FireSpriteSheet2Old>(), new FireSpriteSheetSoOld());
    Assert.False(one.SetConfig(new TransformAnimatorSo()));
    Assert.True(one.SetConfig(asset) && other.SetConfig(asset));
    other.Config.SharedMaterial = other.GetMaterial();
    Wait(.1);
    Assert.Same(other.GetMaterial(), Image.Shading);
    one.RemoveSharedMaterial();
    Assert.NotSame(other.GetMaterial(), Image.Shading);
    one.Enable(false);
    Assert.Null(Image.Shading);
  }

  [Fact]
  public void A_mover_goes_from_its_saved_place_and_is_put_back_when_it_is_off() {
    Image.Object.At = new(10, 20);
    var mover = Add(new TransformAnimator2 {
      Config = { animateMove = true, moveSize = new(100, 0), _moveDuration = 1, _CustomCurve = Curve.Line },
    });
    mover.SaveDefaultPosition();
    Wait(1.25);
    Assert.Equal(35, Image.Object.At.X, .1f);
    mover.Enable(false);
    Assert.Equal(new(10, 20), Image.Object.At);
    mover.ClearAndReset();
    Assert.Equal((Vector2.Zero, false), (Image.Object.At, mover.Config.animateMove));
  }

  [Fact]
  public void A_missile_turns_to_the_nearest_target_and_bursts_in_it() {
    var field = new SceneObject("Field");
    var targets = new SceneObject("Targets", field);
    var near = new SceneObject("Cube", targets) { At = new(100, 100), Size = new(40) };
    _ = new SceneObject("Far", targets) { At = new(-500, 0) };
    var missile = new SceneObject("Missile", field).Add<Missile>();
    (missile.MoveSpeed, missile.RotateSpeed) = (100, 10);
    Wait(.1);
    missile.SetNearbyTarget();
    Assert.Same(near, missile.Target);
    Wait(3);
    Assert.True(missile == null);
  }

  [Fact]
  public void A_sea_lies_on_its_grid_and_can_be_flattened() {
    var sea = Child<ParticleSea>();
    sea.seaResolution = 2;
    sea.CreateParticles();
    Assert.Equal([(0, 0), (0, .25f), (.25f, 0), (.25f, .25f)], sea.particlesArray.ToArray().Select(dot => (dot.Position.X, dot.Position.Z)));
    sea.DOPlay(start: false, noise: 1, height: 1, duration: 2);
    Wait(2.1);
    Assert.All(sea.particlesArray.ToArray(), dot => Assert.Equal(0, dot.Position.Y));
  }
}
