/*
 * Builds scenes in a real but unseen window, paints them and reads the pixels back. Simple cases
 * go as a name, a build and an expected row through UnseenWindow.Show, which empties the world
 * before each build and reads the middles of eight squares of 40 pixels: a letter for a pure
 * colour, tenths of red, green and blue for a mixed one. Other tests examine the bitmap from Look
 * themselves and call World.Stop between scenes, because new objects join one shared world. The
 * window has 800 by 480 pixels, with the world's origin at its centre and y counting upwards.
 */
using Morvane.Engine.Text;
using static Morvane.Tests.Engine.Fixtures.UnseenWindow;

namespace Morvane.Tests.Engine.Graphics;

public sealed class PaintingTests : IDisposable {
  private static readonly Color Red = new(1, 0, 0), Green = new(0, 1, 0), Blue = new(0, 0, 1), Yellow = new(1, 1, 0), Cyan = new(0, 1, 1);

  /// <summary>Four squares of 40 units.</summary>
  private const string Flag =
    "<path d='M0 0H40V40H0Z' fill='#F00'/><path d='M40 0H80V40H40Z' fill='#0F0'/><path d='M80 0H160V40H80Z' fill='#00F'/>";

  /// <summary>
  /// xUnit makes an instance for each test, so each opens a window of its own, and Dispose must
  /// close it and restore the shared world.
  /// </summary>
  private readonly UnseenWindow _scene = new();

  public void Dispose() => _scene.Dispose();

  private static Image Plain(Color color) => new() { Color = color };

  /// <summary>A graphic that draws by itself.</summary>
  private sealed class Brush(Action<IPainter, Matrix3x2, Rect> draw) : Graphic {
    /// <summary>
    /// Hands over the painter, so that a test can make calls which no ordinary graphic here makes,
    /// such as single quads or thousands of fills.
    /// </summary>
    protected override void Draw(IPainter painter, in Matrix3x2 placement, in Grade grade) => draw(painter, placement, Object.Area);
  }

  [Fact]
  public void A_picture_stands_as_it_was_drawn_however_it_is_placed() {
    var flag = _scene.Draw(160, 40, Flag);
    // The flag on its end, red at the top. A turn by 90 degrees in the scene must bring back the
    // same row as the lying one.
    var standing = _scene.Draw(40, 160, $"<g transform='translate(40) rotate(90)'>{Flag}</g>");
    Color[] untinted = [Color.White, Color.White, Color.White, Color.White];
    // The flag has four squares, so most rows can be worked out by counting. Tiling by .25, 0, 2,
    // 1 begins a quarter in and shows two flags over eight squares, hence GBBRGBBR. A tiling .3
    // high shows the lowest 30 of 100 units, which lie within the green 40. Insets of 40 and 80
    // keep one red and two blue squares of 320 pixels, and the green between them grows to 200,
    // five squares.
    _scene.Show(
      ("as it is", () => Put(new Image { Picture = flag }, 2, 4), "..RGBB.."),
      ("mirrored", () => Put(new Image { Picture = flag }, 2, 4).Object.LocalScale = new(-1, 1, 1), "..BBGR.."),
      ("turned round", () => Put(new Image { Picture = flag }, 2, 4).Object.LocalTurn = 180, "..BBGR.."),
      ("standing, then laid down", () => LayDown(new() { Picture = standing }, 2, 4), "..RGBB.."),
      ("enlarged", () => Put(new Image { Picture = flag }, 0, 8), "RRGGBBBB"),
      ("half of it", () => Put(new Image { Picture = flag, FillWay = FillWay.FromRight, FillAmount = .5f }, 2, 4), "....BB.."),
      ("in a row", () => Put(new Image { Picture = flag, Tiling = new(.25f, 0, 2, 1) }, 0, 8), "GBBRGBBR"),
      ("its foot alone", () => Put(new Image {
        Picture = _scene.Draw(40, 100, "<rect width='40' height='60' fill='#F00'/><rect y='60' width='40' height='40' fill='#0F0'/>"),
        Tiling = new(0, 0, 1, .3f),
      }, 0), "G......."),
      ("with corners that stay", () => Put(new Image { Picture = flag, Slice = new(40, 0, 80, 0) }, 0, 8), "RGGGGGBB"),
      ("with corners that stay, stretched",
        () => Put(new Image { Picture = flag, Slice = new(40, 0, 80, 0) }, 2, 4).Object.LocalScale = new(2, 1, 1), "RGGGGGBB"),
      ("with corners that stay, laid down", () => LayDown(new() { Picture = standing, Slice = new(0, 40, 0, 80) }, 0, 8), "RGGGGGBB"),
      ("with corners that find no room", () => Put(new Image { Picture = flag, Slice = new(40, 0, 120, 0) }, 2.4f, 1), "..R....."),
      ("by its corners, a part of it", () => Put(Quad(flag, untinted), 2, 3).Object.LocalScale = new(-1, 1, 1), "..BBG..."),
      ("by its corners, without one", () => Put(Quad(null, Red, Green, Green, Red), 0, 5), "(9 1 0)(7 3 0)(5 5 0)(3 7 0)(1 9 0)..."),
      ("with a line round it", () => {
        // The outline's object is made before the picture's, so it is drawn first and lies beneath
        // it.
        var line = new SceneObject("Line").Add<Outline>();
        (line.Color, line.Width) = (Red, 57);
        line.Of = Put(new Image { Picture = _scene.Draw(40, 120, "<rect width='40' height='120' fill='#00F'/>") }, 3);
        // Put made the place 40 by 40; it has to be as tall as the picture, 120, or the picture
        // would be squashed.
        line.Of.Object.Size = new(40, 120);
      }, "..RBR..."),
      ("as a mask", () => Put(new Image {
        Color = Red, Shading = new("mask") { First = _scene.Draw(80, 40, "<rect width='40' height='40'/>") },
      }, 2, 4), "..RR...."),
      ("as water that flows by a quarter, with bubbles", () => Put(new Image {
        Shading = new("water") {
          First = _scene.Draw(160, 40, Flag), Second = _scene.Draw(40, 40, "<rect width='40' height='40' fill='#FF8080'/>"),
          Third = _scene.Draw(100, 40, "<rect x='60' width='40' height='40' fill='#FFF'/>"), B = new(2.5f, 0, 3, 0),
        },
      }, 0, 8), "GGBBWWWR"));

    // Gives the image an upright place and turns it by 90 degrees, so that it covers the squares
    // that Put would have given it. Put stands on the left because it runs first there; only after
    // it does image.Object exist.
    static void LayDown(Image image, float square, float squares) =>
      (Put(image, square, squares).Object.Size, image.Object.LocalTurn) = (new(Square, squares * Square), 90);

    // Corners and tints run from the lower left to the right, up and back to the left. Quad takes
    // no placement, so the corners are transformed here. The part from .25 on leaves out the red
    // square of the flag. Without a picture, red on the left blends into green on the right: over
    // five squares the first middle is a tenth of the way, (9 1 0).
    static Brush Quad(Picture? picture, params Color[] tints) => new((painter, place, area) => {
      Span<Vector2> corners = [new(area.X, area.Y), new(area.Right, area.Y), new(area.Right, area.Top), new(area.X, area.Top)];
      foreach (ref var corner in corners) corner = Vector2.Transform(corner, place);
      painter.Quad(picture, corners, tints, picture is null ? Rect.Unit : new(.25f, 0, .75f, 1), Grade.None);
    });
  }

  [Fact]
  public void Colours_are_graded_and_meet_what_lies_behind() {
    var flag = _scene.Draw(160, 40, Flag);
    void Graded(Grade grade) => Put(new Image { Picture = flag, Grade = grade }, 0, 4);
    // Yellow lies only in square 0, while the image above it spans 0 and 1. The first letter thus
    // shows the blend with yellow, the second what the image does to the empty background.
    void Over(Image above) {
      Put(Plain(Yellow), 0);
      Put(above, 0, 2);
    }
    // Worked by channel, yellow is 1 1 0 and cyan 0 1 1. Their product is green, their sum and
    // their screen are white, and their difference is 1 0 1, magenta. Over black a product stays
    // black, and a sum, screen or difference stays cyan. A third of the hue circle takes red to
    // green, green to blue and blue to red, as do two thirds backwards.
    _scene.Show(
      ("tinted", () => Graded(new() { Tint = Yellow }), "RG......"),
      ("darker", () => Graded(new() { Brightness = .5f }), "(5 0 0)(0 5 0)(0 0 5)(0 0 5)...."),
      ("lit", () => Graded(new() { Light = 1 }), "WWWW...."),
      ("grey", () => Graded(new() { Saturation = 0 }), "(3 3 3)(6 6 6)(1 1 1)(1 1 1)...."),
      ("grey beside a plain one", () => {
        // The plain flag shares the frame with the grey one and must keep its colours, so a grade
        // may not spread to its neighbour.
        Put(new Image { Picture = flag }, 4, 4);
        Graded(new() { Saturation = 0 });
      }, "(3 3 3)(6 6 6)(1 1 1)(1 1 1)RGBB"),
      ("without contrast", () => Graded(new() { Contrast = 0 }), "(5 5 5)(5 5 5)(5 5 5)(5 5 5)...."),
      ("a third round the circle", () => Graded(new() { Hue = MathF.Tau / 3 }), "GBRR...."),
      ("two thirds back", () => Graded(new() { Hue = -2 * MathF.Tau / 3 }), "GBRR...."),
      ("half there", () => Over(Plain(Cyan.WithAlpha(.5f))), "(5 10 5)(0 5 5)......"),
      ("as light", () => Over(new() { Grade = new() { Tint = Cyan, Additive = 1 } }), "WC......"),
      ("opaque", () => Over(new() { Color = Cyan.WithAlpha(.5f), Blend = Blend.Opaque }), "(0 3 3)(0 3 3)......"),
      ("as a shade", () => Over(new() { Color = Cyan, Blend = Blend.Shade }), "G......."),
      ("after a shade", () => { Over(new() { Color = Cyan, Blend = Blend.Shade }); Put(Plain(Red.WithAlpha(.5f)), 2); }, "G.(5 0 0)....."),
      ("multiplied", () => Over(new() { Color = Cyan, Blend = Blend.Multiply }), "G......."),
      ("screened", () => Over(new() { Color = Cyan, Blend = Blend.Screen }), "WC......"),
      ("as a difference", () => Over(new() { Color = Cyan, Blend = Blend.Difference }), "MC......"));
  }

  [Fact]
  public void Letters_are_painted_in_their_layers() {
    // The place spans squares 2 to 4, so the stem of a single "I" stands in square 3, and what
    // surrounds it shows in the squares beside it.
    static Label Bar(TextStyle? style = null, string text = "I") => Put(new Label { Text = text, FontSize = 70, Style = style ?? new() }, 2, 3);
    var plain = new TextStyle { Fill = [(Yellow, 0)] };
    var outlined = plain with { Outline = Red, OutlineWidth = 1.2f };
    // A tint multiplies the fill, so red on yellow gives red. A colour tag replaces the fill but
    // leaves the outline. With the outline twice as wide, the blue rim takes the part next to the
    // letter and red remains outside it.
    _scene.Show(
      ("plain", () => Bar(), "...W...."),
      ("filled", () => Bar(plain), "...Y...."),
      ("tinted", () => Bar(plain).Color = Red, "...R...."),
      ("half there", () => Bar(plain).Alpha = .5f, "...(5 5 0)...."),
      ("with an outline", () => Bar(outlined), "..RYR..."),
      ("with a colour of its own", () => Bar(outlined, "<color=#0000FF>I</color>"), "..RBR..."),
      ("with one coloured letter among others", () => Bar(plain, "I<color=#0000FF>I</color>I").Object.LocalScale = new(2, 1, 1), "..YBY..."),
      ("with a rim upon it", () => Bar(outlined with { OutlineWidth = 2.4f, Rims = [(Blue, 1.2f)] }), ".RBYBR.."),
      ("turned", () => Bar(outlined).Object.LocalTurn = 90, "..RYR..."),
      ("enlarged", () => Bar().Object.LocalScale = new(7, 1, 1), "..WWW..."),
      ("moved", () => Bar().Object.At += new Vector2(80, 0), ".....W.."));
  }

  [Fact]
  public void Nothing_is_painted_outside_of_its_clips() {
    // Each holds an area that is larger than the window.
    SceneObject Clip(float square, float squares, Color color, SceneObject? holder = null, float turn = 0) {
      // At counts from the middle of the window, where four of the eight squares lie on each side.
      // It is set before SetParent, and the rows below hold only if the clip keeps that place when
      // it gets a holder.
      var clip = new SceneObject("Clip") { Size = new(squares * Square, Square), At = new((square + squares / 2 - 4) * Square, 0), LocalTurn = turn };
      clip.SetParent(holder);
      clip.Add<ClipArea>();
      new SceneObject("Filled", clip) { Size = new(2000, 2000) }.Add(Plain(color));
      return clip;
    }
    // A clip within another shows only what both share: squares 3 to 6 within 2 to 4 leave 3 and
    // 4. The turned clip is 40 high, so at 45 degrees the middle line crosses it over 40 × 1.41 =
    // 57 pixels, which takes in the middle of square 3 but not those of its neighbours, 40 pixels
    // away.
    _scene.Show(
      ("one", () => Clip(2, 3, Red), "..RRR..."),
      ("two beside each other", () => { Clip(1, 2, Red); Clip(4, 2, Blue); }, ".RR.BB.."),
      ("one within another", () => Clip(3, 4, Blue, Clip(2, 3, Red)), "..RBB..."),
      ("after one within another", () => {
        // The inner clip has to end before the last child is drawn: yellow must fill the outer one
        // completely again, the blue square included.
        var outer = Clip(2, 3, Red);
        Clip(3, 1, Blue, outer);
        new SceneObject("Last", outer) { Size = new(2000, 2000) }.Add(Plain(Yellow));
      }, "..YYY..."),
      ("one that sticks out of another", () => Clip(1, 2, Blue, Clip(2, 3, Red)), "..BRR..."),
      ("after the clip", () => { Clip(2, 3, Red); Put(Plain(Blue), 4, 3); }, "..RRBBB."),
      ("a turned one", () => Clip(2, 3, Red, turn: 45), "...R...."));
  }

  /// <summary>Many textures by turns, so that what may change places does.</summary>
  [Fact]
  public void Whatever_comes_later_lies_on_top() {
    Picture[] pictures = [.. new[] { "F00", "0F0" }.Select(color => _scene.Draw(300, 200, $"<rect width='300' height='200' fill='#{color}'/>"))];
    // The fixed seed gives the same places in each run, so that a failure can be repeated.
    var random = new Random(1);
    var drawn = new List<(Rect Area, string Color)>();
    for (int i = 0; i < 60; i++) {
      var middle = new Vector2(random.Next(-400, 400), random.Next(-240, 240));
      var (image, size, color) = (i % 3) switch {
        2 => (Plain(Blue), new Vector2(random.Next(10, 200), random.Next(10, 200)), "B"),
        var kind => (new Image { Picture = pictures[kind] }, new(300, 200), kind == 0 ? "R" : "G"),
      };
      new SceneObject("Drawn") { Size = size, At = middle }.Add(image);
      drawn.Add((Rect.Centered(middle, size), color));
    }
    using var seen = _scene.Look();
    for (int x = -395; x < 400; x += 10)
      for (int y = -235; y < 240; y += 10) {
        // Half a unit is added to hit the middle of a pixel. World x -395 is pixel 5, and world y
        // -235, counted upwards, is pixel 239 + 235 = 474.
        var point = new Vector2(x + .5f, y + .5f);
        // The last thing drawn that contains the point must be the visible one. If there is none,
        // FindLast returns a default tuple, whose null colour becomes the dot of the background.
        string top = drawn.FindLast(thing => thing.Area.Contains(point)).Color ?? ".";
        Assert.Equal($"{x} {y} {top}", $"{x} {y} {LetterOf(seen.GetPixel(x + 400, 239 - y))}");
      }
  }

  [Fact]
  public void No_frame_is_too_full() => _scene.Show(("20,000 dots", () => {
    Put(Plain(Red), 0);
    // The small dots are green on green and change nothing themselves. What counts is that the red
    // before them and the blue after them are still there.
    Put(new Brush((painter, place, area) => {
      painter.Fill(place, area, new() { Tint = Green });
      for (int i = 0; i < 20_000; i++) painter.Fill(place, Rect.Unit, new() { Tint = Green });
    }), 1);
    Put(Plain(Blue), 2);
  }, "RGB....."));

  [Fact]
  public void A_picture_that_is_kept_in_pieces_looks_as_if_it_were_whole() {
    // The bar ends where two pieces meet, and most of the rest is empty.
    const string shapes = "<rect width='63' height='400' fill='#F00'/><circle cx='560' cy='370' r='20' fill='#FFF'/>";
    // Draw writes a new file for each call, so these are two separate pictures with the same
    // content, one of which can be kept whole while the other is cut.
    Picture pieces = _scene.Draw(600, 400, shapes), whole = _scene.Draw(600, 400, shapes);
    _ = new Shading("mask") { First = whole };   // effects read it as a whole
    var line = new Insets(30, 200, 570, 200);   // leaves but a line in the middle, which grows
    foreach (var (turn, scale, slice) in new (float, float, Insets)[] { (0, 1, default), (30, 1, default), (0, 1.06f, default), (200, -1, default), (0, 1, line) }) {
      byte[] inPieces = Look(pieces), asWhole = Look(whole);
      // Compares each byte of both bitmaps and takes the largest difference; up to 3 of 255 is
      // allowed.
      int most = inPieces.Zip(asWhole, (one, other) => Math.Abs(one - other)).Max();
      Assert.True(most <= 3, $"turned by {turn}, scaled by {scale} and sliced by {slice} they differ by up to {most} of 255");

      byte[] Look(Picture picture) {
        World.Stop();
        // A sliced picture only shows its middle when the place is larger than its insets: 700 -
        // 600 and 440 - 400 leave it 100 by 40.
        var size = slice.IsZero ? picture.Size : new(700, 440);
        // A negative scale mirrors from left to right only, as the height takes the absolute
        // value.
        new SceneObject("Drawn") { Size = size, LocalTurn = turn, LocalScale = new(scale, Math.Abs(scale), 1) }
          .Add(new Image { Picture = picture, Slice = slice });
        using var seen = _scene.Look();
        return seen.Bytes;
      }
    }

    World.Stop();
    // The picture that was just shown in pieces now serves as a mask and must work as a whole. It
    // begins at pixel 100, so 110 lies in its bar, while 400 lies in the empty middle.
    new SceneObject("Masked") { Size = pieces.Size }.Add(new Image { Color = Red, Shading = new("mask") { First = pieces } });
    using var masked = _scene.Look();
    Assert.Equal(("R", "."), (LetterOf(masked.GetPixel(110, 240)), LetterOf(masked.GetPixel(400, 240))));
  }

  [Fact]
  public void Only_an_ornament_is_not_waited_for() {
    Image Masked(float square, bool isOrnament) => Put(new Image {
      Color = Red, Shading = new("mask") { First = _scene.Draw(40, 40, "<rect width='20' height='40'/>"), IsOrnament = isOrnament },
    }, square, 2);
    // At once, the ornament shows its full red without its mask, and the others show nothing,
    // whichever of their three pictures is missing. When the pictures are there, the masks leave
    // the left half, the first square of two. The look at once must come first, since the other
    // one finishes the pictures.
    Masked(0, isOrnament: true);
    Masked(2, isOrnament: false);
    Put(new Image { Color = Red, Shading = new("mask") { Second = _scene.Draw(40, 40, "") } }, 4);
    Put(new Image { Color = Red, Shading = new("mask") { Third = _scene.Draw(40, 40, "") } }, 5);
    Assert.Equal("RR......", _scene.LookAtRow(atOnce: true));
    Assert.Equal("R.R.RR..", _scene.LookAtRow());
  }

  [Fact]
  public void What_rushes_past_or_is_out_of_focus_is_smeared_evenly() {
    foreach (char way in "~@") {
      World.Stop();
      var line = _scene.Draw(40, 40, "<rect y='17' width='40' height='6' fill='#FFF'/>");
      var smeared = Pictures.Get($"{line.Name}{way}5");
      new SceneObject("Line") { Size = smeared.Size }.Add(new Image { Picture = smeared });
      using var seen = _scene.Look();
      // Rows 210 to 269 lie evenly around the middle of the window, so a column that equals its
      // reverse is smeared alike upwards and downwards. The line was 6 pixels high, so its light
      // must still add up to about 6.
      byte[] column = [.. Enumerable.Range(210, 60).Select(y => seen.GetPixel(400, y).Red)];
      Assert.True(column[30] > 60 && column[20] > 10 && column[0] < 5, string.Join(' ', column));
      Assert.Equal(column.Reverse(), column);
      Assert.InRange(column.Sum(red => red / 255f), 5.5f, 6.5f);   // as much light as before
      // Pixel 382 is only two pixels from the line's left end and would be darker than the middle
      // if "~" smeared sideways.
      if (way == '~') Assert.Equal(seen.GetPixel(400, 240), seen.GetPixel(382, 240));   // and not sideways
    }
  }

  [Fact]
  public void What_rests_is_sharp_in_every_size() {
    string stripes = string.Concat(Enumerable.Range(0, 60).Select(i => $"<rect x='{i * 2}' width='1' height='40' fill='#FFF'/>"));
    var picture = _scene.Draw(120, 40, stripes);
    foreach (float scale in new[] { 1, 2, 4f }) {
      World.Stop();
      // The comb is placed off the pixel grid on purpose. At rest it must still be painted on
      // whole pixels: 60 stripes at scale 2 give exactly 120 white pixels and no grey one.
      new SceneObject("Comb") { Size = picture.Size * scale, At = new(.3f, .4f) }.Add(new Image { Picture = picture });
      using var seen = _scene.Look();
      var line = Enumerable.Range(0, 800).Select(x => LetterOf(seen.GetPixel(x, 240))).ToArray();
      Assert.Equal((60 * scale, 0), (line.Count(letter => letter == "W"), line.Count(letter => letter is not ("W" or "."))));
    }

    World.Stop();
    // Five units fall on one pixel, about half of them white, so each pixel must be near the
    // middle of 0 to 255 instead of picking single stripes.
    new SceneObject("Far comb") { Size = picture.Size / 5 }.Add(new Image { Picture = picture });
    using (var seen = _scene.Look())
      Assert.All(Enumerable.Range(390, 20), x => Assert.InRange(seen.GetPixel(x, 240).Red, 100, 155));   // it doesn't flicker

    World.Stop();
    var panel = new Image { Picture = _scene.Draw(40, 40, "<rect width='40' height='40' fill='#FFF'/>"), Slice = new(9, 9, 9, 9) };
    // The columns from 300 to 499 include both ends of the panel, 100 pixels wide, so a blurred
    // edge would show as a mixed colour.
    new SceneObject("Panel") { Size = new(100, 60), At = new(.3f, .4f) }.Add(panel);
    using (var seen = _scene.Look())
      Assert.All(Enumerable.Range(300, 200), x => Assert.Contains(LetterOf(seen.GetPixel(x, 240)), "W."));

    byte[][] texts = [.. new[] { 0, .3f }.Select(shift => {
      World.Stop();
      // A text shifted by .3 of a pixel must give the same bytes as an unshifted one, so resting
      // letters settle on whole pixels too.
      Put(new Label { Text = "1,234" }, 2, 3).Object.At += new Vector2(shift, shift);
      using var seen = _scene.Look();
      return seen.Bytes;
    })];
    Assert.Equal(texts[0], texts[1]);
  }

  [Fact]
  public void What_moves_glides_between_the_pixels() {
    string stripes = string.Concat(Enumerable.Range(0, 40).Select(i => $"<rect x='{i * 2}' width='1' height='40' fill='#FFF'/>"));
    var comb = Put(new Image { Picture = _scene.Draw(80, 40, stripes) }, 3, 2).Object;
    // Shows the comb at rest and gets its picture ready, so that the following looks can be taken
    // at once.
    _scene.Look().Dispose();
    // After a move by half a pixel, each pixel is half stripe and half gap, (5 5 5). In the next
    // look nothing has moved, so the comb must be sharp again, white or black.
    foreach (var (way, color) in new[] { (.5f, "(5 5 5)"), (0, "W.") }) {
      comb.At += new Vector2(way, 0);
      using var seen = _scene.Look(atOnce: true);
      Assert.Contains(LetterOf(seen.GetPixel(400, 240)), color);
    }
  }

  /// <summary>Also one that is painted smaller than it is shown, as all that is out of focus.</summary>
  [Fact]
  public void A_picture_fills_its_place_up_to_the_edge() {
    // The red reaches beyond the picture on all sides, so any paler pixel at the border comes from
    // how the picture is painted or smeared, not from the drawing.
    var plain = _scene.Draw(300, 200, "<rect x='-90' y='-90' width='500' height='400' fill='#F00'/>");
    foreach (var (picture, turn) in new[] { (plain, 0), (plain, 180), (Pictures.Get($"{plain.Name}@15"), 0) }) {
      World.Stop();
      new SceneObject("Drawn") { Size = new(300, 200), LocalTurn = turn }.Add(new Image { Picture = picture });
      using var seen = _scene.Look();
      // Counts pure red along the middle row and column: one pale or missing pixel at an edge
      // makes it less than 300 or 200.
      int width = Enumerable.Range(0, 800).Count(x => LetterOf(seen.GetPixel(x, 240)) == "R");
      int height = Enumerable.Range(0, 480).Count(y => LetterOf(seen.GetPixel(400, y)) == "R");
      Assert.Equal((picture.Name, turn, 300, 200), (picture.Name, turn, width, height));
    }
  }

  /// <summary>
  /// The scene mixes what could go wrong when it is copied: a turned edge, a clip and a blend with
  /// what lies beneath. At pixel 500 150 cyan multiplied with yellow must be green, which proves
  /// that the blend was there before the photograph was taken.
  /// </summary>
  [Fact]
  public void A_photograph_of_the_scene_shows_it_again() {
    Put(new Image { Picture = _scene.Draw(160, 40, Flag) }, 0, 4).Object.At += new Vector2(0, 90);
    Put(Plain(Yellow), 5).Object.LocalTurn = 30;
    var low = new SceneObject("Clip") { Size = new(100, 100), At = new(0, -150) };
    low.Add<ClipArea>();
    new SceneObject("Clipped", low) { Size = new(2000, 2000) }.Add(Plain(Blue));
    foreach (var image in new[] { Plain(Yellow), new() { Color = Cyan, Blend = Blend.Multiply } }) Put(image, 6).Object.At += new Vector2(0, 90);
    using var scene = _scene.Look();
    Assert.Equal("G", LetterOf(scene.GetPixel(500, 150)));
    // As wide as the window and without a blur, the photograph must give back the very same bytes.
    var photograph = _scene.Window.Photograph(World.Draw, 800, new(Radius: 0, Iterations: 0));
    World.Stop();
    new SceneObject("Photograph") { Size = new(800, 480) }.Add(new Image { Picture = photograph });
    using var again = _scene.Look();
    Assert.Equal(scene.Bytes, again.Bytes);

    // Taken while the scene still stands, so before World.Stop. Along the middle row it has only
    // the yellow square. At half alpha its empty parts darken the red to (5 0 0), so they are
    // opaque black, and yellow becomes (5 5 0).
    var veil = new Image { Picture = _scene.Window.Photograph(World.Draw, 800, new(Radius: 0, Iterations: 0)), Color = Color.White.WithAlpha(.5f) };
    World.Stop();
    Put(Plain(Red), 0);
    new SceneObject("Veil") { Size = new(800, 480) }.Add(veil);
    Assert.Equal("(5 0 0)....(5 5 0)..", _scene.LookAtRow());
  }

  [Fact]
  public void A_blurred_photograph_hides_only_what_it_covers() {
    foreach (var (way, isClipped) in new (Vector2, bool)[] { (new(400, 0), false), (new(-400, 0), false), (new(0, 240), false), (new(0, -240), false), (new(400, 0), true) }) {
      World.Stop();
      new SceneObject("Half") { Size = new(400, 480), At = new(-200, 0) }.Add(Plain(Blue));
      // At a width of 80, one dot of the photograph covers ten pixels of the window.
      var photograph = _scene.Window.Photograph(World.Draw, 80, new(Radius: 4, Iterations: 1));
      World.Stop();
      new SceneObject("Wall") { Size = new(800, 480) }.Add(Plain(Red));
      var holder = new SceneObject("Holder") { Size = new(800, 480), At = way };
      if (isClipped) holder.Add<ClipArea>();
      // A place counts from the holder. Without a clip the photograph moves along with it; with
      // one, the opposite shift keeps the photograph over the whole window while the clip leaves
      // only the right half.
      new SceneObject("Photograph", holder) { Size = new(800, 480), At = isClipped ? -way : Vector2.Zero }.Add(new Image { Picture = photograph });
      using var seen = _scene.Look();
      // Looks at the middle of the half from which the photograph was moved away or clipped; the
      // wall must be untouched there.
      Assert.Equal("R", LetterOf(seen.GetPixel(400 - (int)way.X / 2, 240 + (int)way.Y / 2)));
      // Pixel 380 lies two dots left of the edge of the blue. A window of 2 × 4 + 1 = 9 dots
      // around there holds six or seven blue ones, which gives about 170 to 198.
      if (way.X == 0) Assert.InRange(seen.GetPixel(380, 240 - (int)way.Y / 2).Blue, 150, 220);
    }
  }

  [Fact]
  public void A_press_meets_a_picture_where_it_shows_something() {
    var tree = _scene.Draw(100, 100, """
      <path d="M0 0H100V60H60V100H40V60H0ZM65 35H75V45H65Z" fill="#0F0" fill-rule="evenodd"/>
      <path d="M0 60H40V100H0ZM60 60H100V100H60Z" fill-opacity=".3"/>
      """);
    var image = new Image { Picture = tree };
    // 200 units at a scale of .5 make 100, so a point in the world is a unit of the drawing,
    // counted from its middle: 20 10 is 70 40 in the file, inside the hole.
    new SceneObject("Tree") { Size = new(200, 200), LocalScale = new(.5f, .5f, 1) }.Add(image);
    // Finishes and paints the picture before it is asked about its points.
    _scene.Look().Dispose();
    (string Place, Vector2 Point, bool IsSolid)[] presses = [
      ("the crown", new(0, 30), true), ("its edge", new(48, 30), true), ("a hole in it", new(20, 10), true), ("the trunk", new(0, -40), true),
      ("its shadow", new(30, -40), false), ("its shadow on the left", new(-30, -40), false),
    ];
    // A small hole within the crown still counts as solid, but the shadow, with an opacity of .3,
    // doesn't.
    foreach (var (place, point, isSolid) in presses) Assert.Equal((place, isSolid), (place, image.IsSolidAt(point)));
  }
}
