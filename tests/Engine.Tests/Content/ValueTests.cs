/*
 * Checks how the text of a layout's attributes becomes field values, and how a nested Style
 * changes a label. A case names a field of Drawer, sets it through Make and compares its printed
 * value.
 */
using System.Collections;
using System.Globalization;
using Morvane.Engine.Text;

namespace Morvane.Tests.Engine.Content;

public sealed class ValueTests : Stage {
  public sealed class Drawer : Component {
    public int Whole;
    public float? Broken;
    public bool Open;
    public string Words;
    public FillWay Way;
    public Vector2 Flat;
    public Vector3 Deep;
    public Rect Area;
    public Insets Edges;
    public Color Paint;
    public float[] Row;
    public Vector2[] Places;
    public string[] Names;
    public (Color, float)[] Fill;
  }

  /// <summary>
  /// Spaces part the numbers of a value, and commas part the entries of a list. One number serves
  /// both halves of Flat, and a missing third one of Deep becomes 0. In #F03 the digit 3 counts as
  /// 33, so 51 / 255 = 0.2.
  /// </summary>
  [Theory]
  [InlineData("Whole", "-12", "-12")]
  [InlineData("Broken", "1.5", "1.5")]
  [InlineData("Open", "yes", "True")]
  [InlineData("Words", "one\\ntwo", "one\ntwo")]
  [InlineData("Way", "FromTop", "FromTop")]
  [InlineData("Flat", "1.5 2", "<1.5, 2>")]
  [InlineData("Flat", "3", "<3, 3>")]
  [InlineData("Deep", "1 2", "<1, 2, 0>")]
  [InlineData("Deep", "1 2 3", "<1, 2, 3>")]
  [InlineData("Area", "1 2 3 4", "Rect { X = 1, Y = 2, Width = 3, Height = 4,")]
  [InlineData("Edges", "1 2 3 4", "Insets { Left = 1, Top = 2, Right = 3, Bottom = 4,")]
  [InlineData("Edges", "5", "Insets { Left = 5, Top = 5, Right = 5, Bottom = 5,")]
  [InlineData("Paint", "#F03", "(1, 0, 0.2, 1)")]
  [InlineData("Paint", "#FF003333", "(1, 0, 0.2, 0.2)")]
  [InlineData("Row", "1 2.5", "1 | 2.5")]
  [InlineData("Places", "1 2, 3 4", "<1, 2> | <3, 4>")]
  [InlineData("Names", "big win, small", "big win | small")]
  [InlineData("Fill", "#F00, #0F0 1", "((1, 0, 0, 1), 0) | ((0, 1, 0, 1), 1)")]
  public void Values_are_read_the_same_in_every_country(string field, string text, string value) {
    var culture = CultureInfo.CurrentCulture;
    object? read;
    // German uses a decimal comma and takes the point for grouping, so a reader that followed the
    // culture would make 15 of 1.5.
    CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
    try { read = typeof(Drawer).GetField(field)!.GetValue(Make($"<Drawer {field}='{text}'/>").Get<Drawer>()); }
    finally { CultureInfo.CurrentCulture = culture; }
    // A string is enumerable too and must not be split into letters. Only the start is compared,
    // as a Rect or Insets prints more than its case lists.
    Assert.StartsWith(value, read is IEnumerable many and not string ? string.Join(" | ", many.Cast<object>().Select(Say)) : Say(read));

    static string Say(object? one) => string.Create(CultureInfo.InvariantCulture, $"{one}");
  }

  [Fact]
  public void A_style_changes_one_label_alone() {
    var labels = Make("""
      <Group><Text><Style Weight="Bold" OutlineWidth=".1"><Fill Item1="#F00"/></Style></Text><Text/></Group>
      """).AllInChildren<Label>();
    Assert.Equal(("Bold", .1f), (labels[0].Style.Weight, labels[0].Style.OutlineWidth));
    Assert.Equal(new(1, 0, 0), labels[0].Style.Fill[^1].Color);
    // The second label must still have the default weight, so the first one's change didn't reach
    // it.
    Assert.Equal(new TextStyle().Weight, labels[1].Style.Weight);
  }
}
