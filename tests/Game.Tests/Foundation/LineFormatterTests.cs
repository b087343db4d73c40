/*
 * Checks that AlignFormater and its vertical form place the children of a 300 by 200 box by their
 * sizes, and follow a text that grows. Elements are 100 by 50 and are placed before the formatter
 * is added. World.Stretch is static, so it is set back to one both before and after a test.
 */
using Morvane.Engine.Text;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Tests.Game.Foundation;

public sealed class LineFormatterTests : IDisposable {
  private readonly SceneObject _box;

  public LineFormatterTests() {
    World.Start(DateTime.UnixEpoch);
    World.Stretch = Vector2.One;
    _box = new SceneObject("Box") { Size = new(300, 200) };
  }

  public void Dispose() => World.Stretch = Vector2.One;

  private SceneObject Element(float x, float y = 0) => new("Element", _box) { Size = new(100, 50), At = new(x, y) };

  [Theory]
  [InlineData(0, -100, 10)]
  [InlineData(1, -55, 55)]
  [InlineData(2, -10, 100)]
  public void A_row_stands_left_centred_or_right(int align, float first, float second) {
    // The right one is created first, so the order in the row must come from the x position and
    // not from the order of the children.
    var (right, left) = (Element(7, 30), Element(-7));
    var row = _box.Add(new AlignFormater { _Align = align, _Space = 10 });
    Assert.Equal((new Vector2(first, 0), new Vector2(second, 30)), (left.At, right.At));
    left.Active = false;
    ((AlignFormater)row).RefreshPosition();
    // An inactive child takes no room: the other stands alone at -100, 0 or 100.
    Assert.Equal(100 * (align - 1), right.At.X);
  }

  [Theory]
  [InlineData(TextAlign.Left)]
  [InlineData(TextAlign.Center)]
  [InlineData(TextAlign.Right)]
  public void An_icon_stays_beside_its_growing_amount(TextAlign align) {
    var icon = Element(-50);
    icon.Add<Image>();
    var amount = Element(50);
    amount.Size = new(160, 50);
    var label = amount.Add<Label>();
    (label.Text, label.Align) = ("7", align);
    _box.Add(new AlignFormater { _Space = 4, _DynamicText = true, _AutoRefresh = true, _RefreshTime = 0 });
    foreach (var (text, stretch) in new[] { ("1,250", 1f), ("1,234,567,890,123,456,789", 1f), ("88", 1.3f) }) {
      label.Text = text;
      World.Stretch = new(stretch, 1);
      World.Update();
      float width = label.TextSize.X / stretch, iconWidth = 100 / stretch;
      // Where the visible text begins within its box of 160, which reaches from -80 to 80 around
      // the middle. The row must go by the text and not by the box.
      float textStart = amount.At.X + align switch { TextAlign.Left => -80, TextAlign.Center => -width / 2, _ => 80 - width };
      Assert.Equal(icon.At.X + iconWidth / 2 + 4, textStart, .01f);
      // Icon and text are centred as one: the left edge of the icon lies as far from the middle as
      // the right end of the text.
      Assert.Equal(-(icon.At.X - iconWidth / 2), textStart + width, .01f);
    }
  }

  [Fact]
  public void A_column_is_ordered_from_the_top() {
    var (low, high) = (Element(0, -5), Element(0, 5));
    var column = (AlignFormaterVertical)_box.Add(new AlignFormaterVertical { _AlignHorizontal = 0 });
    Assert.Equal((new Vector2(-100, 25), new Vector2(-100, -25)), (high.At, low.At));
    // The refresh returns the height of the column, two elements of 50.
    Assert.Equal(100, column.RefreshPosition());
  }
}
