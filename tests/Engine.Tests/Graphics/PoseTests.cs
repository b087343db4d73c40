/*
 * A figure of named parts is posed, drawn, and read back as a row of eight letters, one for each
 * cell of 40. Posed and Moved only describe a case; Show later runs its action, which puts up a
 * fresh image and fills the fields that the move then works on. The tests cover single stances,
 * the glide back to rest, and the change from one whole picture to separate layers.
 */
using Morvane.Engine.Puppets;

namespace Morvane.Tests.Engine.Graphics;

/// <summary>A figure as wide as the row: a blue body, a red hand with a green finger, and a yellow eye that is closed.</summary>
public sealed class PoseTests : IDisposable {
  private readonly UnseenWindow _scene = new();
  private readonly Picture _figure;
  private Image _image = null!;
  private Pose _pose = null!;

  /// <summary>
  /// Pivots are given in units half as large as those of the shapes: 200 40 is the point 100 20,
  /// the middle of the hand. The eye's pivot, 260 40, lies at the middle of its lower edge, so a
  /// lean moves what is above it.
  /// </summary>
  public PoseTests() => _figure = _scene.Draw(320, 40, """
    <rect width="40" height="40" fill="#00F"/>
    <g id="Hand" data-pivot="200 40">
      <rect x="80" width="40" height="40" fill="#F00"/>
      <g id="Finger" data-pivot="280 40"><rect x="120" width="40" height="40" fill="#0F0"/></g>
    </g>
    <g id="Eye" data-pivot="520 80" display="none"><rect x="240" width="40" height="40" fill="#FF0"/></g>
    """);

  public void Dispose() => _scene.Dispose();

  /// <summary>
  /// The move must come last, since it reads _image and _pose, which are null or belong to the case
  /// before until the two lines above it have run.
  /// </summary>
  private (string What, Action Build, string Row) Posed(string what, Action move, string row) => (what, () => {
    _image = UnseenWindow.Put(new Image { Picture = _figure }, 0, 8);
    _pose = _image.Pose;
    move();
  }, row);

  private (string, Action, string) Moved(string part, Stance stance, string row) => Posed($"{part} {stance}", () => _pose[part].Stance = stance, row);

  /// <summary>
  /// The finger hangs 40 to the right of the hand's pivot. A turn of 180 takes it to the left, and
  /// a scale of 3 puts its middle at 100 + 3 * 40 = 220, three cells wide. A lean of 63.435 has a
  /// tangent of 2, so the eye's middle, 20 above its foot, shifts by 40, one cell. At double size
  /// the hand's step of 40 counts as 80. The squash of .6 leaves the figure too low to reach the
  /// line that is read.
  /// </summary>
  [Fact]
  public void Parts_move_about_their_pivots_and_take_along_what_hangs_on_them() => _scene.Show(
    Posed("at rest", () => { }, "B.RG...."),
    Moved("Hand", new() { At = new(40, 0) }, "B..RG..."),
    Moved("Hand", new() { Turn = 180 }, "BGR....."),
    Moved("Hand", new() { At = new(0, -40), Turn = 90 }, "B.G....."),
    Moved("Hand", new() { Scale = new(3, 1) }, "BRRRGGG."),
    Moved("Hand", new() { Opacity = .5f }, "B.(5 0 0)(0 5 0)...."),
    Moved("Hand", new() { Brightness = .5f }, "B.(5 0 0)(0 5 0)...."),
    Moved("Finger", new() { At = new(80, 0) }, "B.R..G.."),
    Moved("Finger", new() { Opacity = 0 }, "B.R....."),
    Posed("one upon the other", () => (_pose["Hand"].Stance.Turn, _pose["Finger"].Stance.At.X) = (180, 40), "G.R....."),
    Moved("Eye", new() { Opacity = 1 }, "B.RG..Y."),
    Moved("Eye", new() { Opacity = 1, Lean = new(63.435f, 0) }, "B.RG.Y.."),
    Moved("Hand", new() { At = new(0, -40), Lean = new(0, 45) }, "B..G...."),
    Moved("", new() { At = new(40, 0) }, ".B.RG..."),
    Posed("twice as large", () => (_image.Object.Size, _pose["Hand"].Stance.At.X) = (new(640, 80), 40), "..RRGG.."),
    Posed("cut off, before another picture", () => {
      (_image.FillWay, _image.FillAmount, _pose["Eye"].Stance.Opacity) = (FillWay.FromLeft, .375f, 1);
      // The cut at .375 keeps 120 of 320, three cells, and so hides finger and eye. This white
      // image proves that the cut ends with the figure.
      UnseenWindow.Put(new Image(), 7);
    }, "B.R....W"),
    Posed("squashed, and wider", () => _pose.Squash = .4f, "..RG...."),
    Posed("squashed on its foot", () => _pose.Squash = .6f, "........"));

  /// <summary>
  /// Four updates bring a part about halfway and nine bring it home, so a shift of 160 reads as 80
  /// in between. Halfway from a turn of 340 is 350, which still looks like rest; the long way round
  /// would pass 170, with the finger on the left. A switched part doesn't fade but changes between
  /// the fourth and the fifth update.
  /// </summary>
  [Fact]
  public void A_pose_glides_back_to_rest() {
    void LetGo(string part, Stance stance, int frames, bool atOnce = false) {
      _pose[part].Stance = stance;
      // The stance is drawn once before it is let go, so that the glide starts from something that
      // was on the screen.
      _scene.Look().Dispose();
      _pose.Rest(atOnce);
      for (int i = 0; i < frames; i++) World.Update();
    }
    _scene.Show(
      Posed("halfway", () => LetGo("Hand", new() { At = new(160, 0) }, frames: 4), "B...RG.."),
      Posed("there", () => LetGo("Hand", new() { At = new(160, 0) }, frames: 9), "B.RG...."),
      Posed("held up by the next clip", () => {
        LetGo("Hand", new() { At = new(160, 0) }, frames: 4);
        // A second Rest in the middle of the glide must not make the hand jump, neither home nor
        // back to 160.
        LetGo("Eye", Stance.Rest, frames: 0);
      }, "B...RG.."),
      Posed("long after it has come to rest", () => {
        LetGo("Hand", new() { At = new(160, 0) }, frames: 9);
        _scene.Look().Dispose();
        _pose.Rest();
      }, "B.RG...."),
      Posed("at once", () => LetGo("Hand", new() { At = new(160, 0) }, frames: 0, atOnce: true), "B.RG...."),
      Posed("the shorter way round", () => LetGo("Hand", new() { Turn = 340 }, frames: 4), "B.RG...."),
      Posed("fading", () => LetGo("Finger", new() { Opacity = 0 }, frames: 4), "B.R(0 5 0)...."),
      Posed("switched, not yet", () => LetGo("Eye", new() { Opacity = 1, IsSwitched = true }, frames: 4), "B.RG..Y."),
      Posed("switched", () => LetGo("Eye", new() { Opacity = 1, IsSwitched = true }, frames: 5), "B.RG...."));
    // The last case stopped after five updates, so its glide is still under way.
    Assert.False(_pose.IsAtRest);
    for (int i = 0; i < 9; i++) World.Update();
    Assert.True(_pose.IsAtRest);
  }

  [Fact]
  public void A_figure_stands_whole_until_all_of_its_parts_are_painted() {
    var signpost = _scene.Draw(320, 40, """
      <rect width="40" height="40" fill="#00F"/>
      <g id="Sign" data-pivot="200 40"><rect x="80" width="40" height="40" fill="#F00"/></g>
      <rect x="280" width="40" height="40" fill="#0FF"/>
      """);
    _image = UnseenWindow.Put(new Image { Picture = signpost }, 0, 8);
    Assert.Equal("B.R....C", _scene.LookAtRow());
    _image.Pose["Sign"].Stance.At.X = 40;
    // The layers aren't painted yet, so the whole picture stands in and the sign seems unmoved;
    // the next reading waits for them.
    Assert.Equal("B.R....C", _scene.LookAtRow(atOnce: true));
    Assert.Equal("B..R...C", _scene.LookAtRow());
    // A fraction of a pixel would blur the edges of the body if it weren't drawn on whole pixels.
    // A blurred edge reads as a mixed colour such as (0 0 5), which is not contained in "B.".
    _image.Object.At += new Vector2(.3f, .4f);
    using (var seen = _scene.Look())   // what doesn't move stays sharp
      Assert.All(Enumerable.Range(230, 60), x => Assert.Contains(UnseenWindow.LetterOf(seen.GetPixel(x, 240)), "B."));

    // One that stays in its layers needs no picture of the whole.
    World.Stop();
    // Only the asking matters here: it sets the painting of the layers going, and the answer is
    // dropped.
    _ = _figure.Puppet.IsReady;
    _scene.Window.AwaitPictures();
    UnseenWindow.Put(new Image { Picture = _figure }, 0, 8).Pose.StaysApart = true;
    Assert.Equal("B.RG....", _scene.LookAtRow(atOnce: true));
  }
}
