/*
 * Checks how TextBlock turns marked text into placed letters: the colours, sizes and weights given
 * by tags, the alignment of lines, wrapping and shrinking. Lay makes a block at font size 20 with
 * defaults that a test overrides where it needs to. Since real glyph widths aren't known here,
 * expected places are taken from other layouts, such as a line laid out alone, or from a letter's
 * advance. Tags are no letters, but spaces and line breaks take up an index.
 */
using Morvane.Engine.Text;

namespace Morvane.Tests.Engine.Text;

public sealed class LetterTests {
  private static readonly TextStyle Style = new();

  /// <summary>
  /// A maxWidth of 0 sets no limit, so a text breaks just where it has a line break.
  /// </summary>
  private static TextBlock Lay(string text, float maxWidth = 0, TextFit fit = TextFit.Wrap, TextAlign align = TextAlign.Center, float spacing = 1) {
    var block = new TextBlock();
    block.Set(text, Style, 20, align, maxWidth, fit, spacing);
    return block;
  }

  /// <summary>A letter for each that is seen: the first one of the colour's parts that are full, and x for the style's own.</summary>
  private static string Colours(string text) =>
    string.Concat(Lay(text).Letters.ToArray().Select(letter => letter.Color is { } color ? color.R == 1 ? 'R' : color.G == 1 ? 'G' : 'B' : 'x'));

  /// <summary>
  /// Tags of different kinds end independently: in the third case the colour ends while the size
  /// that was opened after it goes on. An end without a beginning changes nothing.
  /// </summary>
  [Theory]
  [InlineData("A<#FF0000>B</color>C", "xRx")]
  [InlineData("A<#FF0000>B<color=#00FF00>C</color>D</color>E", "xRGRx")]
  [InlineData("A<#FF0000>B<size=30>C</color>D</size>E", "xRRxx")]
  [InlineData("<color=\"#0000FF\">A</b>B", "BB")]
  [InlineData("</color>A<#FF0000>B", "xR")]
  public void A_colour_lasts_until_its_end(string text, string colours) => Assert.Equal(colours, Colours(text));

  [Fact]
  public void Sizes_and_weights_last_until_their_end() {
    var letters = Lay("W<size=40>W<size=50%>W</size>W</size>W").Letters.ToArray();
    // The 50% refers to the block's own 20, not to the 40 around it, so it gives 10. Each end
    // brings back the size before.
    Assert.Equal([20, 40, 10, 40, 20], letters.Select(letter => letter.Size));
    Assert.Equal([Width("Regular"), Width("Bold"), Width("Regular")], Widths("Regular", "W<b>W</b>W"));
    // Bold within a bold style becomes Black, and the surplus end leaves the style's own weight.
    // The advance of a W tells the weights apart.
    Assert.Equal([Width("Black"), Width("Bold")], Widths("Bold", "<b>W</b></b>W"));

    static float Width(string weight) => Widths(weight, "W").Single();
    static IEnumerable<float> Widths(string weight, string text) {
      var block = new TextBlock();
      block.Set(text, new TextStyle { Weight = weight }, 20);
      return block.Letters.ToArray().Select(letter => letter.Advance);
    }
  }

  [Fact]
  public void A_change_of_anything_lays_the_text_out_anew() {
    // There are two lines of different lengths, so that a change of alignment or spacing moves
    // some letter.
    var (text, style, size, align, width, fit, spacing) = ("AN OAK\nAN ELM TREE", Style, 20f, TextAlign.Center, 0f, TextFit.Wrap, 1f);
    var block = new TextBlock();
    After(() => text = "AN OAK\nAN ASH TREE");
    After(() => style = new() { Weight = "Regular" });
    After(() => size = 30);
    After(() => align = TextAlign.Left);
    After(() => width = 90);
    // Shrinking differs from wrapping here because the width of 90 is already set; the changes add
    // up from call to call.
    After(() => fit = TextFit.Shrink);
    After(() => spacing = 2);

    // Compares the block that is used again with a fresh one, which shows that nothing old is
    // kept, and with its own places before, which shows that the change mattered at all.
    void After(Action change) {
      Set(block);
      var before = Places(block);
      change();
      Set(block);
      var fresh = new TextBlock();
      Set(fresh);
      Assert.Equal(Places(fresh), Places(block));
      Assert.NotEqual(before, Places(block));
    }
    void Set(TextBlock which) => which.Set(text, style, size, align, width, fit, spacing);
  }

  private static Vector2[] Places(TextBlock block) => [.. block.Letters.ToArray().Select(letter => letter.Position)];

  /// <summary>Two lines: a long one and a short one, whose first letter stands at a share of the room that it leaves.</summary>
  [Theory]
  [InlineData(TextAlign.Left, 0)]
  [InlineData(TextAlign.Center, .5f)]
  [InlineData(TextAlign.Right, 1)]
  public void Lines_stand_beneath_each_other_from_the_top(TextAlign align, float share) {
    // The space at the end of the second line must not count, or the line would stand too far to
    // the left when centred or on the right.
    var block = Lay("HHHH\nHH ", align: align);
    var letters = block.Letters.ToArray();
    float advance = letters[0].Advance, left = -block.Size.X / 2;
    Assert.Equal(4 * advance, block.Size.X, .001f);
    for (int i = 0; i < 4; i++) Assert.Equal(left + i * advance, letters[i].Position.X, .001f);
    // The short line leaves room for two letters, of which its share goes before it. Index 4 is
    // the line break, so the line begins at 5.
    for (int i = 0; i < 2; i++) Assert.Equal(left + (2 * share + i) * advance, letters[5 + i].Position.X, .001f);

    // The capitals of both lines together stand in the middle.
    float capitals = .711f * 20, distance = block.Size.Y / 2;
    // From the foot of the second line to the top of the first it is distance + capitals. Half of
    // that lies above the middle, and less the capitals it gives the foot of the first line.
    Assert.Equal((distance - capitals) / 2, letters[0].Position.Y, .001f);
    Assert.Equal(distance, letters[0].Position.Y - letters[5].Position.Y, .001f);
    var spaced = Lay("HHHH\nHH", spacing: 1.5f);
    Assert.Equal(1.5f * block.Size.Y, spaced.Size.Y, .001f);
    Assert.Equal(1.5f * distance, spaced.Letters[0].Position.Y - spaced.Letters[5].Position.Y, .001f);
  }

  [Fact]
  public void A_wrapped_text_keeps_every_letter_and_a_shrunk_one_its_proportions() {
    const string text = "AN OAK AN ELM";
    var whole = Lay(text);
    // At .6 of its width the text breaks in the middle. Index 6 is the space at the break, which
    // stays a letter but belongs to neither comparison.
    var wrapped = Lay(text, whole.Size.X * .6f).Letters.ToArray();
    Vector2[] upper = At("AN OAK"), lower = At("AN ELM");
    float up = wrapped[0].Position.Y;
    Assert.True(up > 0);
    // Each line is centred as if it stood alone; just the height differs.
    AssertAt([.. upper.Select(at => at with { Y = up })], wrapped[..6]);
    AssertAt([.. lower.Select(at => at with { Y = wrapped[7].Position.Y })], wrapped[7..]);
    Assert.True(wrapped[7].Position.Y < 0);

    string trees = "AN OAKTREE ELMS";
    // One unit short of the full width the last word moves down. The block is then as wide as the
    // first line without the space at its end.
    Assert.Equal(Lay("AN OAKTREE").Size.X, Lay(trees, Lay(trees).Size.X - 1, align: TextAlign.Left).Size.X, .01f);

    var word = Lay("HHHH", Lay("HHH").Size.X - 1).Letters.ToArray();   // longer than its line
    // A word without a space is broken between letters, here into two and two rather than three
    // and one.
    Assert.Equal((word[0].Position.X, word[1].Position.X), (word[2].Position.X, word[3].Position.X));
    Assert.True(word[1].Position.Y > word[2].Position.Y);

    var shrunk = Lay(text, whole.Size.X / 2, TextFit.Shrink).Letters.ToArray();
    AssertAt([.. At(text).Select(at => at / 2)], shrunk);
    Assert.All(shrunk, letter => Assert.Equal(10, letter.Size, .001f));
    // Room to spare doesn't enlarge a text.
    Assert.Equal(whole.Size, Lay(text, whole.Size.X * 2, TextFit.Shrink).Size);

    static Vector2[] At(string line) => Places(Lay(line));
    static void AssertAt(Vector2[] places, Letter[] letters) =>
      Assert.All(letters.Index(), letter => Assert.True(Vector2.Distance(places[letter.Index], letter.Item.Position) < .01f));
  }
}
