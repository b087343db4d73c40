/*
 * Checks text as it comes out in pixels, by putting labels into an unseen window and looking at
 * the picture. Colours are compared as letters along a line, other looks byte by byte against a
 * second look that must be the same. Each test has its own window, which Dispose closes after it.
 * Where a test shows several texts in turn, it calls World.Stop first, so that nothing of the last
 * one remains in view.
 */
using Morvane.Engine.Text;
using static Morvane.Tests.Engine.Fixtures.UnseenWindow;

namespace Morvane.Tests.Engine.Text;

public sealed class PaintedTextTests : IDisposable {
  private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Yellow = new(1, 1, 0), Cyan = new(0, 1, 1);

  private readonly UnseenWindow _stage = new();

  public void Dispose() => _stage.Dispose();

  /// <summary>The colours on a line down through the middle of the window.</summary>
  private string LookDown() {
    using var seen = _stage.Look();
    string line = "";
    // Begins at 2 because each pixel is compared with the two above it.
    for (int y = 2; y < seen.Height; y++) {
      string color = LetterOf(seen.GetPixel(seen.Width / 2, y));
      // A pixel counts when the two above it have the same colour, which drops the blended ones
      // between two bands. A band thus needs at least three pixels to show, and neighbours of the
      // same colour become one letter.
      bool isEdge = color != LetterOf(seen.GetPixel(seen.Width / 2, y - 1)) || color != LetterOf(seen.GetPixel(seen.Width / 2, y - 2));
      if (!isEdge && !line.EndsWith(color)) line += color;
    }
    return line;
  }

  [Fact]
  public void A_letter_has_its_fill_within_its_rims_and_its_shadow_below() {
    // Red and blue meet at .5 without a passage between them, so the fill changes at once in the
    // middle.
    var style = new TextStyle {
      Fill = [(Red, 0), (Red, .5f), (Blue, .5f), (Blue, 1)], Outline = Green, OutlineWidth = .24f, Rims = [(Yellow, .16f), (Cyan, .08f)], Shadow = new(1, 0, 1),
    };
    (string What, string Text, TextStyle Style, Action<SceneObject> Placing, string Colours)[] letters = [
      ("all", "I", style, _ => { }, ".GYCRBCYGM."),
      ("with other rims", "I", style with { Rims = [(Cyan, .16f), (Yellow, .08f)] }, _ => { }, ".GCYRBYCGM."),
      ("in a colour of its own", "<#FFFFFF>I", style, _ => { }, ".GYCWCYGM."),
      ("upside down", "I", style, thing => thing.LocalTurn = 180, ".MGYCBRCYG."),
      ("twice as large", "I", style, thing => thing.LocalScale = new(2, 2, 1), ".GYCRBCYGM."),
      ("plain", "I", new() { Fill = [(Cyan, 0)] }, _ => { }, ".C."),
      ("plain in another colour", "I", new() { Fill = [(Red, 0)] }, _ => { }, ".R."),
      ("that with an outline", "I", new() { Fill = [(Red, 0)], Outline = Green, OutlineWidth = .16f }, _ => { }, ".GRG."),
    ];
    foreach (var (what, text, itsStyle, place, colours) in letters) {
      World.Stop();
      place(Put(new Label { Text = text, Style = itsStyle, FontSize = 160 }, 0, 8).Object);
      // The name stands on both sides so that a failure tells which letter it was.
      Assert.Equal($"{what}: {colours}", $"{what}: {LookDown()}");
    }
  }

  /// <summary>They fill several textures. Of each a letter stays, and moves together with the others into fewer.</summary>
  [Fact]
  public void Letters_stay_themselves_while_others_come_and_go() {
    string some = "";
    for (int size = 200; size < 214; size++) {
      Show($"<size={size}>ABCDEFGHIJKLMNOPQRSTUVWXYZ");
      // Keeps one letter of each size: 200 % 6 is 2 and gives K, 201 gives R, and 204 begins again
      // with A.
      some += $"<size={size}>{"AGKRSW"[size % 6]}";
    }
    byte[] before = Show(some);
    for (int i = 0; i < 3; i++) {
      Pictures.End(Lease.Screen);
      // Compared to the byte, so a letter that was moved wrongly or mixed up with another shows.
      Assert.Equal(before, Show(some));
      Show("<size=200>XYZ");
    }

    byte[] Show(string text) {
      World.Stop();
      Put(new Label { Text = text, Fit = TextFit.Wrap }, -6, 20);
      using var seen = _stage.Look();
      return seen.Bytes;
    }
  }

  [Fact]
  public void A_text_stays_while_many_new_letters_are_painted() {
    // Created before the label so that it comes earlier in the tree; the many letters hung on it
    // later are then drawn before the I.
    var beneath = new SceneObject("Beneath");
    Put(new Label { Text = "I", FontSize = 70 }, 3, 2);
    using var before = _stage.Look();
    string many = string.Concat(Enumerable.Range(100, 20).Select(size => $"<size={size}>ABCDEFGHIJKLMNOPQRSTUVWXYZ"));
    // 20 sizes of 26 letters are 520 new ones. They are placed far up, out of view, so that the
    // two looks can be equal.
    new SceneObject("New", beneath) { Size = new(9000, 200), At = new(0, 900) }.Add(new Label { Text = many });
    using var meanwhile = _stage.Look(atOnce: true);
    Assert.Equal(before.Bytes, meanwhile.Bytes);
  }

  [Fact]
  public void A_text_that_has_grown_is_as_sharp_as_one_that_was_always_so_large() {
    // The first round has the final scale from the beginning, the second grows to it from 1.
    byte[][] looks = [.. new[] { 1.1f, 1 }.Select(before => {
      World.Stop();
      var thing = Put(new Label { Text = "1,234" }, 2, 3).Object;
      thing.LocalScale = new(before, before, 1);
      // The picture itself isn't needed, but the text must have been drawn once at its earlier
      // scale.
      _stage.Look().Dispose();
      thing.LocalScale = new(1.1f, 1.1f, 1);
      using var seen = _stage.Look();
      return seen.Bytes;
    })];
    Assert.Equal(looks[0], looks[1]);
  }

  /// <summary>Their distances are no whole pixels.</summary>
  [Fact]
  public void Small_letters_stand_evenly() {
    Put(new Label { Text = "I I I I I I I I I I I I", FontSize = 13.3f }, 0, 8);
    using var seen = _stage.Look();
    // Adds up the red of each column; columns between the letters come to 0.
    var weights = Enumerable.Range(0, seen.Width)
      .Select(x => (X: x, Weight: Enumerable.Range(0, seen.Height).Sum(y => seen.GetPixel(x, y).Red))).ToArray();
    var middles = new List<double>();
    for (int x = 0; x < seen.Width; x++) {
      // A letter is a run of columns with some red in it. Its middle is weighted by the red, so it
      // can lie between two pixels.
      var letter = weights[x..].TakeWhile(column => column.Weight > 0).ToArray();
      if (letter.Length == 0) continue;
      middles.Add(letter.Sum(column => (double)column.X * column.Weight) / letter.Sum(column => column.Weight));
      // Together with the loop's own step this also skips the empty column that ended the run.
      x += letter.Length;
    }
    Assert.Equal(12, middles.Count);
    // Twelve letters have eleven gaps. Letters moved to whole pixels could be off by up to .5,
    // more than the .2 allowed.
    double distance = (middles[^1] - middles[0]) / 11;
    Assert.All(middles.Index(), middle => Assert.Equal(middles[0] + middle.Index * distance, middle.Item, .2));
  }
}
