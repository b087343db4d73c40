/*
 * Checks where a Label puts its text and that each change of text, style, size or spacing shows in
 * what it measures. The first test reads the drawn marks for each alignment, with and without a
 * stretched canvas. The second takes one label through a chain of changes, in which later steps
 * compare with sizes kept from earlier ones.
 */
namespace Morvane.Tests.Engine.UI;

public sealed class LabelTests : Stage {
  [Theory]
  [InlineData("Left", 0)]
  [InlineData("Center", .5f)]
  [InlineData("Right", 1)]
  public void A_text_stands_in_its_own_area(string align, float share) {
    foreach (int stretch in new[] { 1, 2 }) {
      World.Stretch = new(stretch, 1);
      var canvas = Make($"<Group scale='{stretch} 1'><Text text='WIN' font='20' align='{align}' size='100 60' pivot='0 0' at='10 0'/></Group>");
      var text = Assert.Single(Marks());
      // The room left over is shared out by alignment: none of it lies before a left text, half
      // before a centred one.
      float width = canvas.Children[0].Get<Label>()!.TextSize.X, room = 100 * stretch - width;
      Assert.Equal(10 * stretch + room * share, text.From.X, .01f);
      Assert.Equal(width, text.To.X - text.From.X, .01f);
      Assert.Equal(30, (text.From.Y + text.To.Y) / 2, .01f);
      // Hidden so that the next round finds only its own text among the marks.
      canvas.Active = false;
    }
  }

  [Fact]
  public void A_label_shows_what_was_written_last() {
    var label = Make("<Text text='1,000,000' font='20' size='60 30'/>").Get<Label>()!;
    Assert.Equal(60, label.TextSize.X, .01f);   // it shrinks
    label.Fit = Morvane.Engine.Text.TextFit.Wrap;
    label.Text = "ONE TWO";
    // Two lines at size 20, the measure for the steps below: one line is half of it, and one line
    // at size 40 equals it.
    Vector2 two = label.TextSize;
    label.Write("1,000,000");
    label.Write("7");
    Assert.Equal("7", label.Text);
    Assert.Equal(two.Y / 2, label.TextSize.Y, .01f);
    label.Write("88");
    Assert.Equal("88", label.Text);
    label.Text = "9";
    Assert.Equal("9", label.Text);

    float black = label.TextSize.X;
    label.Style = new() { Weight = "Regular" };
    Assert.True(label.TextSize.X < black);
    label.FontSize = 40;
    Assert.Equal(two.Y, label.TextSize.Y, .01f);
    label.LineSpacing = 1.5f;
    Assert.Equal(1.5f * two.Y, label.TextSize.Y, .01f);
  }
}
