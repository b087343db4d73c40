using System.Reflection;
using Morvane.Engine.Graphics;
using Morvane.Game.Effects;
using Morvane.Game.Effects.Moves;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Sequences;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Effects.Surfaces;
using Morvane.Game.Foundation.Motion.Progress;
using Morvane.Game.Foundation.Motion.TransformAnimator;
using static Morvane.Tests.Game.Fixtures.Frames;
using TransformAnimator = Morvane.Game.Effects.Moves.TransformAnimator;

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
      Config = { animateMove = true, moveSize = new(100, 0), _moveDuration = 1, _CustomAnimation = true },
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
  public void An_animator_with_settings_of_its_own_turns_swings_and_stays_where_it_is_stopped() {
    var animator = Add(new TransformAnimator {
      animateRotation = true, _rotationDuration = 2, animateScale = true, scaleY = false, _scaleDuration = 4, scaleSize = new(1, 3),
      _AnimationGlobalType = TimingWrapper.ANIMATION_TYPE.LINEAR,
    });
    Wait(.5);
    Assert.Equal(-90, Image.Object.LocalTurn, .1f);
    (animator._LimitRotation, animator._AngleZShift) = (true, 10);
    Wait(.5);
    animator.Enabled = false;
    Assert.Equal(-35, Image.Object.Turn, .1f);
    Assert.Equal((1.5, 1), (Math.Round(Image.Object.LocalScale.X, 3), Image.Object.LocalScale.Y));
  }

  [Fact]
  public void Each_setting_of_an_animator_is_the_shared_one_of_its_name() {
    var animator = new TransformAnimator();
    object values = typeof(TransformMotion).GetProperty("Values", BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(animator)!;
    foreach (var field in values.GetType().GetFields().Where(field => !field.Name.StartsWith("m_"))) {
      var own = typeof(TransformAnimator).GetProperty(field.Name)!;
      object? other = own.GetValue(animator) switch {
        bool on => !on, float number => number + 7, Vector2 two => two + Vector2.One, Vector3 three => three + Vector3.One,
        Enum => TimingWrapper.ANIMATION_TYPE.COS, null => new TimingWrapper(), _ => null,
      };
      own.SetValue(animator, other);
      Assert.Equal((field.Name, other, other), (field.Name, field.GetValue(values), own.GetValue(animator)));
    }
  }

  [Fact]
  public void A_timing_of_ones_own_counts_once_it_is_switched_on_and_can_be_sent_back() {
    var animator = Add(new TransformAnimator { animateScale = true, _CustomScaleTime = new() });
    var alone = new TimingWrapper();
    alone.OnEnable();
    Wait(.125);
    Assert.Equal(1.25f, Image.Object.LocalScale.X, .01f);
    animator._TimeScaleCustom = true;
    Wait(.3);
    animator.ResetScaleTime();
    Wait(Clock.Step);
    Assert.Equal(1 + .25f * alone.Update((float)Clock.Step), Image.Object.LocalScale.X, .0001f);
  }

  [Fact]
  public void A_missile_finds_its_targets_anywhere_and_bursts_in_a_cube_that_comes_later() {
    var targets = new SceneObject("Targets", new SceneObject("Elsewhere"));
    var near = new SceneObject("Near", targets) { At = new(100, 100) };
    _ = new SceneObject("Far", targets) { At = new(-500, 0) };
    var missile = new SceneObject("Missile").Add<Missile>();
    (missile.MoveSpeed, missile.RotateSpeed) = (100, 10);
    Wait(.1);
    missile.SetNearbyTarget();
    Assert.Same(near, missile.Target);
    _ = new SceneObject("Cube", near) { Size = new(40) };
    Wait(3);
    Assert.True(missile == null);
  }

  [Fact]
  public void Coins_come_six_frames_apart_with_a_flash_until_the_pile_is_hidden() {
    var pile = Add(new CoinShowAnimation { sprites = [Child<Image>(), Child<Image>(), Child<Image>()] });
    pile.Show();
    Wait(12 / 60.0);
    Assert.Equal([true, true, false], pile.sprites.Select(coin => coin.Enabled));
    Assert.Equal(1.75f, pile.sprites[1].Grade.Brightness);
    pile.Hide();
    Wait(1);
    Assert.All(pile.sprites, coin => Assert.False(coin.Enabled));
  }

  [Fact]
  public void What_floats_walks_or_flips_can_be_sent_back_to_a_start() {
    var floating = Child<SinMove>();
    Wait(1);
    floating.ResetTime();
    Wait(.5);
    Assert.Equal(5 * MathF.Sin(.5f), floating.Object.At.Y, .01f);

    var walker = Child<PointsMove>();
    (walker._FistPositionSet, walker._IndexStart, walker._Speed) = (true, 1, 10);
    foreach (int x in (int[])[0, 10, 40]) walker.AddPosition(new(x, 0, 0));
    walker.Reset();
    Wait(1);
    Assert.Equal(20, walker.Object.At.X, .01f);

    var sheet = Add(new SpriteSheet { m_Sprites = [Pictures.Get("fx/coin-1"), Pictures.Get("fx/coin-2")], _StartFrame = -1 });
    HashSet<Picture?> starts = [];
    for (int i = 0; i < 40; i++) {
      sheet.SetFrame();
      starts.Add(Image.Picture);
    }
    Assert.True(starts.SetEquals(sheet.m_Sprites));
  }

  [Fact]
  public void A_die_a_line_and_a_dissolve_can_be_tried_without_any_values() {
    var (die, line, dissolve) = (Child<DiceMicroEngine>(), Child<CustomLineRenderer>(), Add(new DissolveEdgeFxOld()));
    var landed = new List<double>();
    die.SIGNAL_COMPLETED.Add(() => landed.Add(Clock.Now));
    die.RotateText();
    line.SetPositions(Vector3.Zero, new(3, 4, 0), Image.Object, time: 0);
    dissolve.SetAddBlendMode(true);
    dissolve.SetProgress(.3f);
    Assert.Equal((5, 1, .3f, 1), (Image.Object.Size.X, Image.Grade.Additive, dissolve.ShownProgress, dissolve._Progress));
    dissolve.Animate(delay: 1);
    Wait(1.5);
    Assert.Equal(.5f, dissolve.ShownProgress, .02f);
    Wait(9);
    Assert.InRange(Assert.Single(landed), 7, 10.1);
  }

  [Fact]
  public void A_scroller_jumps_back_at_the_end_of_its_zone_and_water_keeps_a_tint_until_its_refresh() {
    var scroller = Add(new InfiniteMove { OffsetXSpeed = -.5f, ZoneX = new(-1, 0) });
    Wait(2.5);
    Assert.Equal(scroller.OffsetXSpeed / 2, Image.Tiling.X, .02f);

    var water = Add(new WaterFxOld());
    water.Color = Color.Black;
    Assert.Equal((Color.Black, Color.White, water.GetMaterial()), (Image.Color, water.Color, Image.Shading));
    water.Refresh();
    Assert.Equal(Color.White, Image.Color);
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
