/*
 * Checks how clips are read from XML, bound to a tree of objects and shown at a given time. Read
 * writes a clip file and loads it, Bind ties its tracks to the objects and parts below a root, and
 * calling the result with a time puts them in place. Most checks look at the lid, a picture below
 * the chest, either as an object or through the stances of its parts.
 */
using System.Globalization;
using Morvane.Engine.Motion;
using Morvane.Engine.Puppets;

namespace Morvane.Tests.Engine.Motion;

public sealed class ClipTests : Stage {
  private readonly SceneObject _chest = new("Chest");
  private readonly Image _lid = new();

  public ClipTests() => new SceneObject("Lid", _chest).Add(_lid);

  private static Clip Read(string tracks, string attributes = "") {
    string name = Guid.NewGuid().ToString();   // a clip is read once a run
    Write($"clips/{name}.xml", $"<clip {attributes}>{tracks}</clip>");
    // Under this culture 2.5 would be read as 25, so a clip that comes out right was read
    // independently of the culture. The old one is put back even if reading throws.
    var culture = CultureInfo.CurrentCulture;
    CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");   // where a point parts thousands
    try { return Clip.Get(name); }
    finally { CultureInfo.CurrentCulture = culture; }
  }

  /// <summary>How the lid, and the last part of its picture, have turned after 0, .5, 1, 1.5 and 2 seconds.</summary>
  [Theory]
  [InlineData("<track of='Lid' turn='0 0, 1 90'/>", 1, "0 45 90 90 90")]
  [InlineData("<track of='Lid' turn='0 0, 1 90' delay='.5'/>", 1.5, "0 0 45 90 90")]
  [InlineData("<track of='Lid' turn='0 0, .5 90' every='1'/>", 1, "0 90 0 90 0")]
  [InlineData("<track of='Lid' turn='0 0, .5 90' every='1' delay='.5'/>", 1, "90 0 90 0 90")]
  [InlineData("<part of='Lid' name='C' turn='0 0, 1 90' delay='.5'/>", 1.5, "0 0 45 90 90")]
  [InlineData("<part of='Lid' name='A B C' turn='0 0, 1 90' delay='.5'/>", 2, "0 0 0 45 90")]
  [InlineData("<part of='Lid' name='A B C' turn='0 0, 1 90'/><track opacity='0 1, 2 0'/><track opacity='0 1'/>", 2, "0 45 90 90 90")]
  public void A_clip_keeps_its_moments_and_lasts_until_its_last_value(string tracks, float length, string course) {
    // Each case turns either the object or the part C, so the sum shows whichever moved. Alone, C
    // starts after its delay of .5; as third of three names it starts at 1, two delays in. On a
    // track that repeats, a delay shifts the phase instead: at time 0 it already shows the value
    // of .5.
    var clip = Read(tracks);
    var show = clip.Bind(_chest);
    var turns = new[] { 0, .5f, 1, 1.5f, 2 }.Select(time => {
      show(time);
      return _lid.Object.LocalTurn + _lid.Pose["C"].Stance.Turn;
    });
    Assert.Equal((length, course), (clip.Length, string.Join(' ', turns)));
  }

  [Fact]
  public void A_clip_lets_go_of_what_the_one_before_has_moved() {
    // The second clip doesn't mention B, which must fall back from 90 to 0 rather than keep the
    // turn of the first.
    Read("<part of='Lid' name='A B' turn='0 90'/>").Bind(_chest)(0);
    Read("<part of='Lid' name='A' turn='0 30'/>").Bind(_chest)(0);
    Assert.Equal((30f, 0f), (_lid.Pose["A"].Stance.Turn, _lid.Pose["B"].Stance.Turn));
  }

  [Theory]
  [InlineData(true, "moved 30 -5 50 5")]
  [InlineData(false, "box -10 -5 10 5")]
  public void One_clip_glides_into_the_next_if_somebody_has_seen_it(bool isSeen, string drawn) {
    var box = Make("<Image picture='box'/>");
    Read("<part name='' at='0 40 0'/>").Bind(box)(0);
    Assert.Equal("moved 30 -5 50 5", Drawn());
    // If the box is active when the second clip starts, it is still drawn at its old place, 40 to
    // the right, where the glide begins. If it is inactive then, it stands at its own place at
    // once.
    box.Active = isSeen;
    Read("<part name='' turn='0 0'/>").Bind(box)(0);
    box.Active = true;
    Assert.Equal(drawn, Drawn());
  }

  [Fact]
  public void Each_property_goes_where_it_belongs() {
    var show = Read("""
      <track of="Lid" at="0 0, .5 3 4, 2 3 4" scale="0 1, 1 2 3" turn="0 0, 1 5" opacity="0 1, 1 .5" active="0 no, 1 yes, 2 no"
        picture="0 box, 1 box@2"/>
      <part of="Lid" name="Lock" at="0 0, 1 3 4" scale="0 1, 1 2 3" turn="0 0, 1 5" lean="0 0, 1 6" wave="0 0, 1 7" brightness="0 1, 1 8"
        opacity="0 1, 1 .5"/>
      <part of="Lid" name="Eye" active="0 no, 1 yes, 2 no"/>
      """).Bind(_chest);
    // Just before 1, switches and pictures must still hold their first value: they jump at their
    // moment and don't blend.
    show(.9f);
    Assert.Equal((false, 0f, "box"), (_lid.Object.Active, _lid.Pose["Eye"].Stance.Opacity, _lid.Picture?.Name));
    show(1);
    var lid = _lid.Object;
    Assert.Equal((new Vector2(3, 4), new Vector3(2, 3, 1), 5f, .5f, true), (lid.At, lid.LocalScale, lid.LocalTurn, lid.Opacity, lid.Active));
    Assert.Equal(
      new Stance { At = new(3, 4), Scale = new(2, 3), Turn = 5, Lean = new(6, 7), Brightness = 8, Opacity = .5f }, _lid.Pose["Lock"].Stance);
    // A part has no Active of its own; being switched on shows as opacity 1 together with
    // IsSwitched.
    Assert.Equal((new Stance { Opacity = 1, IsSwitched = true }, "box@2"), (_lid.Pose["Eye"].Stance, _lid.Picture?.Name));
  }

  [Fact]
  public void A_clip_lasts_as_long_as_it_says_and_tells_of_its_events() {
    // The length given outlasts the last event at 2. An event without a value carries null.
    var clip = Read("<event at='.4' string='bell'/><event at='1' int='3'/><event at='1.5' float='.5'/><event at='2'/>", "length='2.5'");
    Assert.Equal([new(.4f, "bell"), new(1, 3), new(1.5f, .5f), new(2, null)], clip.Events);
    Assert.Equal(2.5f, clip.Length);
  }
}
