/*
 * Checks a one-line TextField by playing clicks and keys and comparing its text with the events it
 * raised. The story decides whether the field has the cursor at the end, and the blink of the
 * cursor is then checked against the clock. Hiding the field at last must take the cursor from it.
 */
namespace Morvane.Tests.Engine.UI;

public sealed class TextFieldTests : Stage {
  private const string Enter = "at 0 0, press, release, pass 1";

  /// <summary>
  /// Entering marks the old text, so the first key replaces it; a second click drops the mark, and
  /// keys then append. After 24 letters a further one neither changes the text nor raises Changed.
  /// </summary>
  [Theory]
  [InlineData("type X", "OLD", "")]
  [InlineData(Enter, "OLD", "pale")]   // the next key replaces it
  [InlineData($"{Enter}, key Enter", "OLD", "left by Enter")]
  [InlineData($"{Enter}, type N, type E", "NE", "N, NE")]
  [InlineData($"{Enter}, {Enter}, type N", "OLDN", "OLDN")]
  [InlineData($"{Enter}, type N, type E, key Backspace", "N", "N, NE, N")]
  [InlineData($"{Enter}, key Backspace, key Backspace", "", ", ")]
  [InlineData($"{Enter}, type N, key Enter, type E", "N", "N, left by Enter")]
  [InlineData($"{Enter}, key Escape, {Enter}, type N", "N", "left, N")]
  [InlineData($"{Enter}, type N, at 300 0, press, release, type E", "N", "N, left")]
  [InlineData($"{Enter}, type ABCDEFGHIJKLMNOPQRSTUVWX, type Y", "ABCDEFGHIJKLMNOPQRSTUVWX", "ABCDEFGHIJKLMNOPQRSTUVWX")]
  public void A_line_takes_the_keys_while_it_has_the_cursor(string story, string text, string told) {
    var field = Make("""
      <Group is="TextField" size="200 40">
        <Text id="Label" text="OLD" align="Left" font="20" size="180 30" at="3 0"/><Image id="Cursor" size="2 20"/><Text id="Hint"/>
      </Group>
      """).Get<TextField>()!;
    var heard = new List<string>();
    field.Changed.Add(heard.Add);
    field.Left.Add(byEnter => heard.Add(byEnter ? "left by Enter" : "left"));
    Play(story);
    if (field.Label.Alpha < 1) heard.Add("pale");
    Assert.Equal((text, told), (field.Text, string.Join(", ", heard)));
    Assert.Equal(text == "", field.Hint!.Active);
    // Goes to .1 past the next full second, when the cursor shows: from 1.3 it passes .8 and
    // reaches 2.1. Another .7 leads to 2.8, in its dark part.
    Pass(1 - Morvane.Engine.Time.Clock.UnscaledNow % 1 + .1);
    Assert.Equal(field.HasCursor, field.Cursor.Active);
    // The label's left edge is its middle 3 less half its width, 90; the cursor stands 1 behind
    // the text.
    if (field.HasCursor) Assert.Equal(3 - 90 + field.Label.TextSize.X + 1, field.Cursor.At.X, .01f);
    Pass(.7);
    Assert.False(field.Cursor.Active);   // it blinks
    field.Object.Active = false;
    Assert.False(field.HasCursor);
  }
}
