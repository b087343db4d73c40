/*
 * Pins down how the current and the older material components turn their settings into the grade,
 * blend, shading, colour and fill of a graphic, and how they give these back when switched off.
 * Most tests add a component to the stage's Image or to children below it, call setters or let
 * time pass, then compare the graphic with exact values. The two families use different scales and
 * rules for the same setting, so an expected number from one does not carry over to the other.
 */
using System.Globalization;
using Morvane.Engine.Graphics;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Effects.Materials.Older;
using Morvane.Game.Foundation.Motion.Progress;
using static Morvane.Game.Effects.Materials.Older.DynamicShaderCoreOld.BLEND_MODE;
using static Morvane.Tests.Game.Fixtures.Frames;

namespace Morvane.Tests.Game.Effects;

public sealed class MaterialTests : EffectsStage {
  private static readonly Color Red = new(1, 0, 0);

  /// <summary>
  /// Fields are read from the left and the first bad one ends the reading. In "On|2|abc|FF0000FF"
  /// the 2 is taken as Additive, abc stops it, and the valid red after it is ignored, leaving
  /// white. A code with seven fields instead of nine changes nothing but is logged. Blend names may
  /// be in any case, whereas "on" is refused.
  /// </summary>
  [Theory]
  [InlineData("On|Alpha|-1|0D485CFF|0.123|-0.017|0.75|0|Off", "On|Alpha|-1|0D485CFF|0.123|-0.017|0.75|0|Off", 0)]
  [InlineData("Off|softlight|0|FFFFFFFF|0|0|0|0|On", "Off|SoftLight|0|FFFFFFFF|0|0|0|0|On", 0)]
  [InlineData("On|Additive|1|FFFFFFFF|0|0|0", "On|Alpha|0|FFFFFFFF|0|0|0|0|Off", 1)]
  [InlineData("On|2|abc|FF0000FF|0|0|0|0|Off", "On|Additive|0|FFFFFFFF|0|0|0|0|Off", 1)]
  [InlineData("on|Alpha|0|FFFFFFFF|0|0|0|0|Off", "Off|Screen|0|FFFFFFFF|0|0|0|0|Off", 1)]
  [InlineData("On|9|0|FFFFFFFF|0|0|0|0|Off", "On|Alpha|0|FFFFFFFF|0|0|0|0|Off", 1)]
  public void A_colour_code_counts_up_to_its_first_mistake_in_any_language(string code, string settled, int warnings) {
    var culture = CultureInfo.CurrentCulture;
    // German writes a decimal comma, so 0.123 survives reading and writing only if the code
    // ignores the current culture. The old culture is put back in finally, because it would
    // otherwise stay for later tests on the thread.
    CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
    try {
      var material = Add(new DynamicMaterial());
      material.SetColorCode(code);
      Assert.Equal(settled, material.GetColorCode());
      Assert.Equal(warnings, Logged.Count(line => line.Contains("DYNAMIC MATERIAL INVALID COLOR CODE")));
    } finally { CultureInfo.CurrentCulture = culture; }
  }

  /// <summary>
  /// Unlike the newer code, one with too few fields is passed over without a warning. A bad field
  /// still logs: NONE is kept, x stops the reading, and the red behind it is lost.
  /// </summary>
  [Theory]
  [InlineData("add#0.5#FF000080#0#0#0#1#true#false", "ADD#0.5#FF000080#0#0#0#1#True#False", 0)]
  [InlineData("ADD#0#FFFFFFFF", "NORMAL#0#FFFFFFFF#0#0#0#1#False#False", 0)]
  [InlineData("NONE#x#FF0000FF#0#0#0#1#False#False", "NONE#0#FFFFFFFF#0#0#0#1#False#False", 1)]
  public void So_does_the_older_code(string code, string settled, int warnings) {
    var material = Add(new DynamicMaterial2Old());
    material.SetColorCode(code);
    Assert.Equal((settled, warnings), (material.ColorCode, Logged.Count));
  }

  [Fact]
  public void An_animator_moves_the_layouts_value_and_gives_it_back() {
    // The three settings have scales of their own: saturation .5 becomes 2.5, contrast .2 becomes
    // 3, and brightness -.5 becomes .5.
    var material = Add(new DynamicMaterial { Saturation = .5f, Contrast = .2f, BrightnessMultiply = -.5f });
    Assert.Equal((2.5f, 3f, .5f), (Image.Grade.Saturation, Image.Grade.Contrast, Image.Grade.Brightness));
    var animator = Add(new DynamicMaterialAnimator {
      _Transition = DynamicMaterialAnimator.Transition.Saturation, FromTo = new(0, -2),
      GlobalTimeSettings = { Loops = 1, EaseFunction = TimeControler.EaseFunctions.Linear },
    });
    // The run's value is added to the material's .5. Halfway from 0 to -2 it is -1, the sum is -.5
    // and the grade .5. After the single loop the layout's 2.5 is back.
    Wait(.5);
    Assert.Equal(.5f, Image.Grade.Saturation, .01f);
    Wait(.6);
    Assert.Equal(2.5f, Image.Grade.Saturation);

    animator.ResetTimers();
    // A quarter of the way the run gives -.5, which cancels the material's .5 and leaves the
    // neutral grade of 1.
    Wait(.25);
    Assert.Equal(1, Image.Grade.Saturation, .01f);
    material.Enabled = false;
    Assert.Equal(Material.Default, Material.Of(Image));
    // The animator goes off in the middle of its run and before the material returns, so 2.5 shows
    // that nothing of the run was left in the material.
    animator.Enabled = false;
    material.Enabled = true;
    Assert.Equal(2.5f, Image.Grade.Saturation);
  }

  [Fact]
  public void Tint_and_colour_follow_each_other_and_the_last_tween_wins() {
    var material = Add(new DynamicMaterial());
    // The colour is carried over in both directions, by whichever side changed last, and is looked
    // at after some frames have passed.
    Image.Color = Red;
    Wait(.1);
    Assert.Equal(Red, material.Color);
    material.Color = Color.Black;
    Wait(.1);
    Assert.Equal(Color.Black, Image.Color);
    // The fade alone would end at alpha 0 after 2 seconds. The colour tween starts later, at .5,
    // and is done at 1; the full red at the end shows that it replaced the fade.
    material.DoAlpha(0, duration: 2);
    material.DoColor(Red, duration: .5f, delay: .5f);
    Wait(3);
    Assert.Equal(Red, Image.Color);
  }

  [Fact]
  public void Groups_reach_all_below_them_and_give_each_its_colour_back() {
    var (picture, text, ignored) = (Child<Image>(), Child<Label>(), Child<Image>());
    picture.Color = Red;
    // CountChildren writes a log line for each child it counts. The tuple is evaluated from the
    // left, so the log is read after the call.
    Assert.Equal((3, 3), (TextureHelperOld.CountChildren(Image.Object), Logged.Count));
    var group = Add(new DynamicMaterialGroup { Saturation = -1, Color = Color.Black });
    // A label takes the group's colour but not its saturation, which stays at 1.
    Assert.Equal((0, 1, Color.Black), (picture.Grade.Saturation, text.Grade.Saturation, text.Color));
    group.Enabled = false;
    Assert.Equal((1, Red), (picture.Grade.Saturation, picture.Color));

    // This group multiplies where the newer one replaces: red (1, 0, 0) times (.5, 1, 1) gives
    // (.5, 0, 0). Its grey does reach the label, and the object on the ignore list keeps its
    // saturation until the list itself is ignored.
    var older = Add(
      new DynamicMaterialMultiOld { _Grey = 1, _Color = new(.5f, 1, 1), _IngonreList = [ignored.Object], _RefreshPropertyInUpdate = true });
    Wait(.1);
    Assert.Equal((new Color(.5f, 0, 0), 0, 1), (picture.Color, text.Grade.Saturation, ignored.Grade.Saturation));
    older.SetIgnoreIngnoreList(true);
    Assert.Equal(0, ignored.Grade.Saturation);
    older.Enabled = false;
    Assert.Equal((1, Red), (picture.Grade.Saturation, picture.Color));
  }

  [Fact]
  public void A_shine_is_on_the_graphic_only_while_it_passes_and_keeps_a_picture_of_ones_own() {
    Add(new DynamicMaterial());
    var own = Pictures.Get("fx/patterns/stripes");
    // Giving a picture of one's own switches the type to CUSTOM. The delay of 1 does not hold back
    // the first pass: the shine is there at .5 seconds and gone at 1.5.
    var shine = Add(new ShinyAnimator { ShinyTexture = own, GlobalTimeSettings = { Delay = 1 } });
    Wait(.5);
    Assert.Equal((ShinyAnimator.ShinyType.CUSTOM, own), (shine._ShinyType, Assert.IsType<Shine>(Image.Shading).Ramp));
    Wait(1);
    Assert.Null(Image.Shading);
    // Choosing a built-in type changes ShinyTexture, while CustomTexture still holds the own
    // picture for a later return to CUSTOM.
    shine._ShinyType = ShinyAnimator.ShinyType.TOP;
    shine.SetAllValues();
    Assert.Equal(("fx/patterns/ShinyTop", own), (shine.ShinyTexture?.Name, shine.CustomTexture));
  }

  [Fact]
  public void The_older_animator_tells_once_when_both_its_runs_are_over() {
    Add(new DynamicMaterialOld { _Brightness = .1f });
    var animator = Add(new DynamicMaterialAnimatorOld {
      _AutoAnimationBrightness = true, _RepeatsBrightness = 1, _AutoAnimationShiny = true, _RepeatsShiny = 2,
    });
    int told = 0;
    animator.SIGNAL_COMPLTED.Add(() => told++);
    // The brightness run adds up to 1 to the material's .1, with the peak at .5 seconds. At 1.5 it
    // is over, but the second shine is not, so the signal has to wait.
    Wait(.5);
    Assert.Equal(1.1f, Image.Grade.Light, .01f);
    Wait(1);
    Assert.Equal((0, .1f, true), (told, Image.Grade.Light, Image.Shading is Shine));
    Assert.Equal((true, false), (animator.IsBrightnessCompleted(), animator.IsShinyCompleted()));
    Wait(2);
    Assert.Equal((1, null), (told, Image.Shading));
    // Restarting one run is enough for a second signal, since the other still counts as completed.
    animator.ResetShinyAnimation();
    Wait(3);
    Assert.Equal(2, told);
    animator.ResetBrightnessAnimation();
    Wait(.5);
    Assert.Equal(1.1f, Image.Grade.Light, .01f);
    // Switching off in mid-run takes the added brightness away and leaves the material's own .1.
    animator.Enabled = false;
    Assert.Equal((.1f, null), (Image.Grade.Light, Image.Shading));
  }

  [Fact]
  public void An_older_group_tints_its_own_picture_and_one_of_its_own_colour_only_once() {
    // The group's own image is red and takes the tint as it is, not the product (.5, 0, 0). The
    // child already has the tint's colour and keeps it, where multiplying would give .25.
    // SetDefault returns both to what they had.
    var (half, alike) = (new Color(.5f, .5f, .5f), Child<Image>());
    (Image.Color, alike.Color) = (Red, half);
    var group = Add(new DynamicMaterialMultiOld { _Color = half });
    group.SetGrey(1);
    Assert.Equal((half, half, 0), (Image.Color, alike.Color, alike.Grade.Saturation));
    group.SetDefault();
    Assert.Equal((Red, half), (Image.Color, alike.Color));
  }

  [Fact]
  public void A_group_leaves_out_an_ignored_object_but_not_what_is_below_it() {
    var ignored = Child<Image>();
    var below = new SceneObject("Below", ignored.Object).Add<Image>();
    var group = new RendererWrapperGroup();
    // The list may hold null entries. An ignored object is skipped alone, and the walk goes on to
    // its children.
    group.SetIgnoreListSceneObjects([null, ignored.Object]);
    group.SetSceneObject(Image.Object);
    group.SetColor(Red);
    Assert.Equal((Red, Color.White, Red), (Image.Color, ignored.Color, below.Color));
  }

  [Fact]
  public void An_older_material_shows_a_passing_brightness_until_its_next_refresh_and_a_cut_until_it_is_off() {
    var material = Add(new DynamicMaterialOld());
    // Grey works against saturation, so .25 leaves .75, and a brightness multiplier of .5 becomes
    // a grade of 2.
    material.SetGrey(.25f);
    material.SetClip(.5f);
    material.SetBrightnessMultiply(.5f);
    // With setVariable false the value goes to the graphic but is not stored. Refresh writes the
    // stored values again, so .3 falls back to 0, while the cut of .5 was stored and stays until
    // the material is disabled.
    material.SetBrightness(.3f, setVariable: false);
    Assert.Equal((.75f, 2, .3f), (Image.Grade.Saturation, Image.Grade.Brightness, Image.Grade.Light));
    material.Refresh();
    Assert.Equal((2, 0, .5f), (Image.Grade.Brightness, Image.Grade.Light, Image.FillAmount));
    material.Enabled = false;
    Assert.Equal((Material.Default, 1), (Material.Of(Image), Image.FillAmount));
  }

  [Fact]
  public void A_graphic_that_comes_later_is_found_and_coloured() {
    // The wrapper is added while its object has no image yet, so it must look for the graphic
    // again later instead of settling on none.
    var graphic = Child<ComponentGraphic>();
    var late = graphic.Object.Add<Image>();
    graphic.color = Color.Black;
    graphic.DOColor(Red, animationTime: .5f);
    Wait(.6);
    Assert.Equal(Red, late.Color);
    graphic.SetColor(Color.Black);
    graphic.DOFade(.5f, animationTime: .5f);
    graphic.sprite = Pictures.Get("kit/coin");
    Wait(.6);
    Assert.Equal((Color.Black.WithAlpha(.5f), "kit/coin"), (graphic.color, graphic.GetSprite()?.Name));
    graphic.SetSprite(null);
    // This is null only if both the wrapper and the image have lost the picture.
    Assert.Null(graphic.sprite ?? late.Picture);
  }

  [Fact]
  public void Setters_reach_the_graphic_and_the_colour_code() {
    var material = Add(new DynamicMaterial { GetterColorHelper = Red });
    material.SetMaskGui(true);
    // The type of the enum matters: a _BlendMode value puts Off at the front of the colour code.
    // The code's colour comes from GetterColorHelper and its last field from SetMaskGui.
    material.SetBlendMode(BlendModeFast._BlendMode.SoftLight);
    Assert.Equal(("Off|SoftLight|0|FF0000FF|0|0|0|0|On", Blend.SoftLight), (material.GetColorCode(), Image.Blend));
    // Additive is no blend of its own on the graphic: the blend goes back to Normal and the
    // grade's Additive becomes 1.
    material.SetBlendMode(BlendModeFast.BlendMode.Additive);
    Assert.Equal((Blend.Normal, 1, material.GetterColorHelper), (Image.Blend, Image.Grade.Additive, Image.Color));
  }

  [Fact]
  public void So_do_those_of_the_older_materials() {
    var coded = Add(new DynamicMaterial2Old());
    coded.SetBlendMode(ADD);
    // Each setter gets a value that can be told apart in the code, so swapped fields would show.
    // In the grade, grey .25 becomes saturation .75, hue 1 becomes 3.1415 and multiplier .5
    // becomes brightness 2.
    coded.SetGrey(.25f);
    coded.SetHue(1);
    coded.SetBrightness(.1f);
    coded.SetBrightnessMultiply(.5f);
    coded.SetContrast(3);
    coded.SetMaskGui(true);
    coded.GetterColorHelper = Red;
    coded.SetAlpha(.5f);
    // The fade goes on from the alpha of .5 and is finished after 1.1 seconds, hence the 00 at the
    // end of the colour.
    coded.DoAlpha(0, duration: 1);
    Wait(1.1);
    var graded = new Material { IsAdditive = true, Saturation = .75f, Hue = 3.1415f, Light = .1f, Brightness = 2, Contrast = 3 };
    Assert.Equal("ADD#0.25#FF000000#1#0.1#0.5#3#True#False", coded.GetColorCode());
    Assert.Equal((graded, coded.GetterColorHelper), (Material.Of(Image), Image.Color));

    var picture = Child<Image>();
    var plain = picture.Object.Add<DynamicMaterialOld>();
    // NONE means an opaque blend here, while ADD above set the additive flag.
    plain.SetBlendMode(NONE);
    plain.SetHue(1);
    plain.SetContrast(3);
    plain.Color = Red;
    plain.SetAlpha(.5f);
    Assert.Equal(new Material { Blend = Blend.Opaque, Hue = 3.1415f, Contrast = 3 }, Material.Of(picture));
    Assert.Equal((Red.WithAlpha(.5f), Red.WithAlpha(.5f)), (plain.Color, picture.Color));
  }

  [Fact]
  public void An_older_group_gives_its_texts_only_grey_and_a_lifted_tint() {
    var (text, group) = (Child<Label>(), Add(new DynamicMaterialMultiOld()));
    group.SetBlendMode(ADD);
    group.SetBrightness(.25f);
    group.SetContrast(3);
    group.Color = Color.Black;
    group.color = Red;
    group.SetAlpha(.5f);
    Assert.Equal((new Material { IsAdditive = true, Light = .25f, Contrast = 3 }, group.Color), (Material.Of(Image), Image.Color));
    // Brightness is added to a label's colour instead of its grade: red plus .25 gives (1.25, .25,
    // .25), not capped at 1 and with the alpha untouched. Blend and contrast do not reach it.
    Assert.Equal((Material.Default, new Color(1.25f, .25f, .25f, group.color.A)), (Material.Of(text), text.Color));
  }

  [Fact]
  public void A_shine_and_a_cut_come_back_with_their_material_unless_they_were_ended_meanwhile() {
    var (picture, material) = (Child<Image>(), Add(new DynamicMaterial()));
    var older = picture.Object.Add<DynamicMaterial2Old>();
    material.SetShiny(true);
    older.SetShiny(true);
    older.SetClip(.5f);
    // Switching off the parent object also reaches the child's material. Both shines and the cut
    // are taken off the graphics but remembered, and return with the object.
    Image.Object.Active = false;
    Assert.Equal((null, null, 1), (Image.Shading, picture.Shading, picture.FillAmount));
    Image.Object.Active = true;
    Assert.Equal((material.Shine, older.Shine, .5f), (Image.Shading, picture.Shading, picture.FillAmount));
    material.Enabled = false;
    // Ending the shine while the material is off forgets it, and starting it again before the
    // material is enabled does not bring it back.
    material.SetShiny(false);
    material.SetShiny(true);
    material.Enabled = true;
    Assert.Null(Image.Shading);
  }

  /// <summary>
  /// For a single graphic the wrapper holds the coin and switches the image off, and the child gets
  /// no shine. For a group the sprite reads null, the image stays enabled and the child shines.
  /// </summary>
  [Theory, InlineData(false), InlineData(true)]
  public void Only_the_wrapper_of_one_graphic_has_a_picture_and_a_switch_and_only_a_group_reaches_below(bool isGroup) {
    var (below, coin) = (Child<Image>(), Pictures.Get("kit/coin"));
    var material = Add(isGroup ? new DynamicMaterialGroup() : new DynamicMaterial());
    var wrapper = material.GetRendererWrapper();
    material.SetSaturation(-1);
    material.SetShiny(true);
    wrapper.SetSprite(coin);
    wrapper.SetActive(false);
    Assert.Equal((material.GetMaterial(), isGroup ? null : coin), (wrapper.GetMaterial(), wrapper.GetSprite()));
    Assert.Equal((isGroup, isGroup), (Image.Enabled, below.Shading is Shine));
  }

  [Fact]
  public void A_groups_alpha_comes_with_the_next_frame() {
    var (text, group) = (Child<Label>(), Add(new AlphaGroup()));
    group.SetAlpha(.3f);
    // SetAlpha only stores the value. The graphics, the group's own and the label below, get it
    // when a frame runs, so reading them right after the call shows the old alpha.
    Assert.Equal(1, text.Alpha);
    Wait(.02);
    Assert.Equal((.3f, .3f), (Image.Alpha, text.Alpha));
  }
}
