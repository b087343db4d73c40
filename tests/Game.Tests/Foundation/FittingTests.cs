/*
 * Checks that rows, black borders, scroll items and density conversions come out at worked-out
 * numbers. Layout tests build components from markup with Make and read back the places of the
 * children. Window size and density are static, so a test sets the one it relies on first.
 */
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Lines;

namespace Morvane.Tests.Game.Foundation;

/// <summary>Rows, borders and lengths fit themselves to what there is.</summary>
public sealed class FittingTests : SmallWorld {
  [Theory]
  [InlineData("", 100, "-55 7, 55 7")]
  [InlineData("""_Align="3" """, 100, "0 7, 1 7")]
  [InlineData("""_Align="0" _MarginFormat="yes" _CenterAlign="yes" _ShiftY="2" """, 125, "-95 2, 35 2")]
  public void Rows_have_margins_and_a_line(string settings, float firstRoom, string places) {
    SceneObject row = Make($"""
      <AlignFormater size="300 50" _Space="10" {settings}>
        <Group is="MarginFormater" _Left="5" _Right="20" at="0 7" size="100 10"/><Group at="1 7" size="100 10"/>
      </AlignFormater>
      """);
    // Centred, 100 + 10 + 100 gives -55 and 55. On the left with margins the first stands at -150
    // + 5 + 50 = -95, the second at -45 + 20 + 10 + 50 = 35. Align 3 moves nothing. The total
    // width below leaves out the space of 10.
    Assert.Equal(places, string.Join(", ", row.Children.Select(child => $"{child.At.X} {child.At.Y}")));
    Assert.Equal(firstRoom + 100, row.Get<AlignFormater>()!.GetTotalWidth());
  }

  [Fact]
  public void Borders_cover_only_the_bands_that_there_are() {
    World.ScreenSize = new(1200, 900);
    var canvas = Make("""<CanvasScalerCustom size="960 540" _BlackBorder="yes"/>""").Get<CanvasScalerCustom>()!;
    Assert.Equal(["~Top", "~Bottom"], canvas.Object.Children.Select(band => band.Name));
    SceneObject top = canvas.Object.Children[0];
    // The upper right corner of the top band must meet that of the window, which lies half of 1200
    // by 900 from the middle.
    Assert.Equal(0, Vector2.Distance(new(600, 450), top.ToWorldPoint(top.Size / 2)), .01f);
    World.ScreenSize = new(1280, 720);
    World.Update();
    Assert.Empty(canvas.Object.Children);
  }

  [Theory]
  [InlineData(nameof(CanvasScalerShiftY), 30)]
  [InlineData(nameof(CanvasScalerAdvanced), 52.5f)]
  public void Items_give_way_to_a_band(string scaler, float lift) {
    World.ScreenSize = new(1280, 960);
    SceneObject made = Make($"""<{scaler} _ShiftYBottom="120"><Group id="_ScrollItems[]"/></{scaler}>""");
    World.ScreenSize = new(1280, 720);
    made.Get<CanvasScalerShiftY>()!.Refresh();
    Assert.Equal((lift, .875f), (made.Children[0].At.Y, made.Children[0].LocalScale.X));
  }

  [Theory]
  [InlineData(320, 20, 9)]
  [InlineData(0, 10, 19)]
  public void Lengths_follow_the_density(float dpi, int pixelsOfTen, int unitsOfTwenty) {
    // 320 dots per inch double a length, and a density of 0 counts as a factor of 1.
    DPIHelper.Dpi = dpi;
    Assert.Equal((pixelsOfTen, unitsOfTwenty), (DPIHelper.DpToPixel(10), DPIHelper.PixelToDp(20)));
  }
}
