/*
 * Checks how TextBlock lays out text: tags and special characters, letter spacing, wrapping,
 * shrinking and line height. Lay makes a fresh block in one style at size 20, and the tests
 * compare its Size and LineCount with those of other texts. Expected widths thus come from the
 * layout itself rather than from fixed numbers. The counter test instead keeps one block and sets
 * it again and again.
 */
using Morvane.Engine.Text;

namespace Morvane.Tests.Engine.Text;

public class TextBlockTests {
  private static readonly TextStyle Style = new();

  /// <summary>
  /// A maxWidth of 0 sets no limit, which makes Lay(text) the one-line measure for the other cases.
  /// </summary>
  private static TextBlock Lay(string text, float maxWidth = 0, TextFit fit = TextFit.Wrap) {
    var block = new TextBlock();
    block.Set(text, Style, 20, maxWidth: maxWidth, fit: fit);
    return block;
  }

  [Theory]
  [InlineData("<color=#FF0000FF>RED</color> <#00FF00>GREEN</color>", "RED GREEN")]
  [InlineData("<size=20>A<b>B</size>C</b>", "ABC")]
  [InlineData("1 < 2 <3", "1 < 2 <3")]
  [InlineData("12\u202F345", "12\u2009345")]
  [InlineData("A\r\nB", "A\nB")]
  [InlineData("\u061C-12\u066C345", "-12’345")]
  public void Tags_take_no_room(string tagged, string plain) => Assert.Equal(Lay(plain).Size, Lay(tagged).Size);

  [Fact]
  public void Sizes_may_be_given_in_units_or_as_a_share() {
    Assert.Equal(2 * Lay("WIN").Size.X, Lay("<size=40>WIN").Size.X, 3);
    Assert.Equal(2 * Lay("WIN").Size.X, Lay("<size=200%>WIN</size>").Size.X, 3);
  }

  [Fact]
  public void Digits_are_equally_wide_whatever_stands_beside_them() =>
    Assert.Single(new[] { "1,111,111", "7,777,777", "4,074,917" }.Select(text => Lay(text).Size.X).Distinct());

  /// <summary>
  /// AVATAR holds three As and one each of V, T and R. The 1 taken off asks for a gain beyond
  /// rounding.
  /// </summary>
  [Fact]
  public void Letters_are_kerned() => Assert.True(Lay("AVATAR").Size.X < Lay("A").Size.X * 3 + Lay("VTR").Size.X - 1);

  [Fact]
  public void A_long_text_wraps_between_words_or_shrinks() {
    var oneLine = Lay("COLLECT YOUR COINS");
    var wrapped = Lay("COLLECT YOUR COINS", oneLine.Size.X * .7f);
    Assert.Equal(2, wrapped.LineCount);
    Assert.Equal(Lay("YOUR COINS").Size.X, wrapped.Size.X, 3);   // the more even of the two ways
    Assert.Equal(Lay("CONGRATULATIONS").Size.X, Lay("CONGRATULATIONS TO YOU", Lay("CONGRATULATIONS").Size.X + 1).Size.X, 3);
    var shrunk = Lay("COLLECT YOUR COINS", oneLine.Size.X / 2, TextFit.Shrink);
    Assert.Equal(oneLine.Size / 2, shrunk.Size);
    // The line breaks at the plain space but not at the narrow one, so the whole number is the
    // widest line.
    Assert.Equal(Lay("12\u202F345").Size.X, Lay("WIN 12\u202F345", Lay("WIN 12").Size.X + 1).Size.X);
    Assert.Equal(3, Lay("WWWWWW", Lay("WW").Size.X + 1).LineCount);
    // The first line stays whole and WWWW splits into WWW and W, which makes 1 + 2 lines.
    Assert.Equal(3, Lay("I I\nWWWW", Lay("WWW").Size.X + 1).LineCount);
    Assert.Equal(2, Lay("AN OAK\nAN OAK", Lay("AN OAK").Size.X + 1).LineCount);
    foreach (int width in new[] { 60, 80, 100, 120 }) Assert.InRange(Lay("AN OAK AND AN ELM AND AN ASH", width).Size.X, width / 2, width);
  }

  [Fact]
  public void A_line_is_as_high_as_its_largest_letter_and_an_empty_one_as_any() {
    Assert.Equal(Lay("<size=40>A").Size.Y, Lay("A<size=40>A</size>A").Size.Y, 3);
    Assert.Equal(3 * Lay("A").Size.Y, Lay("A\n\nA").Size.Y, 3);
  }

  [Fact]
  public void A_running_counter_allocates_nothing() {
    var block = new TextBlock();
    Span<char> digits = stackalloc char[16];
    long before = 0;
    for (int i = 0; i < 200; i++) {
      // The first 100 rounds may still allocate, so counting starts after them. The texts stay
      // nine characters long, from 1,000,000 to 2,575,881.
      if (i == 100) before = GC.GetAllocatedBytesForCurrentThread();
      (1_000_000 + i * 7919).TryFormat(digits, out int length, "N0", System.Globalization.CultureInfo.InvariantCulture);
      block.Set(digits[..length], Style, 20);
    }
    Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
  }
}
