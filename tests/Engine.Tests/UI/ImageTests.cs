/*
 * Checks what an Image draws for its size, fill, slices, tiling, colour and blend, on a plain and
 * on a stretched canvas. Make builds a scene from markup, and Drawn gives what was drawn as text
 * to compare. Marks gives the same as single items where their order and distances matter.
 */
namespace Morvane.Tests.Engine.UI;

/// <summary>
/// A mark names the picture and then the left, bottom, right and top edge, with y going up. What
/// follows "of" is the part of the picture used: its start and its size as shares of the whole.
/// </summary>
public sealed class ImageTests : Stage {
  /// <summary>
  /// The picture is 20 by 10. Cover takes the larger of the two ratios: an area of 40 by 40 needs 2
  /// and 4, so the picture becomes 80 by 40. Tiling starts with a shift: .5 shows the right half on
  /// -10 to 0, then the left half on 0 to 10.
  /// </summary>
  [Theory]
  [InlineData("", "box -10 -5 10 5")]
  [InlineData("size='40 40'", "box -20 -20 20 20")]
  [InlineData("size='40 40' Cover='yes'", "box -40 -20 40 20")]
  [InlineData("size='60 10' Cover='yes'", "box -30 -15 30 15")]
  [InlineData("pivot='0 1'", "box 0 -10 20 0")]
  [InlineData("FillWay='FromLeft' FillAmount='.25'", "box -10 -5 -5 5 of 0 0 0.25 1")]
  [InlineData("FillWay='FromRight' FillAmount='.25'", "box 5 -5 10 5 of 0.75 0 0.25 1")]
  [InlineData("FillWay='FromBottom' FillAmount='.25'", "box -10 -5 10 -2.5 of 0 0 1 0.25")]
  [InlineData("FillWay='FromTop' FillAmount='.25'", "box -10 2.5 10 5 of 0 0.75 1 0.25")]
  [InlineData("FillWay='FromLeft' FillAmount='0'", "")]
  [InlineData("FillWay='FromLeft' FillAmount='1'", "box -10 -5 10 5")]
  [InlineData("slice='2'", "sliced -10 -5 10 5, middle -8 -3 8 3")]
  [InlineData("slice='2' FillWay='FromLeft' FillAmount='.25'", "clip -10 -5 -5 5, sliced -10 -5 10 5, middle -8 -3 8 3, end")]
  [InlineData("slice='2' FillWay='FromLeft' FillAmount='0'", "")]
  [InlineData("Tiling='.5 0 1 1'", "tile -10 -5 0 5 of 0.5 0 0.5 1, tile 0 -5 10 5 of 0 0 0.5 1")]
  [InlineData("Tiling='-.25 0 1 1'", "tile -10 -5 -5 5 of 0.75 0 0.25 1, tile -5 -5 10 5 of 0 0 0.75 1")]
  [InlineData("Tiling='0 -.25 1 1'", "tile -10 -5 10 -2.5 of 0 0.75 1 0.25, tile -10 -2.5 10 5 of 0 0 1 0.75")]
  [InlineData("Tiling='0 0 2 1' FillWay='FromLeft' FillAmount='.5'", "tile -10 -5 0 5")]
  [InlineData("color='#F000'", "")]
  [InlineData("color='#F0F' Blend='Multiply'", "Multiply -10 -5 10 5, box -10 -5 10 5 tint 1 0 1 1, end")]
  public void A_picture_fills_its_area(string attributes, string drawn) {
    Make($"<Image picture='box' {attributes}/>");
    Assert.Equal(drawn, Drawn());
  }

  [Fact]
  public void An_image_can_take_the_size_of_its_picture() {
    // The 50 by 50 of the markup must give way to 20 by 10.
    Make("<Image picture='box' size='50 50'/>").Get<Image>()!.SetNativeSize();
    Assert.Equal("box -10 -5 10 5", Drawn());
  }

  /// <summary>A window that is twice as wide as the canvas.</summary>
  [Theory]
  [InlineData("picture='box'", "box 10 -5 30 5")]
  [InlineData("picture='box' turn='90'", "box 25 -10 15 10")]
  [InlineData("picture='box' Blend='Multiply'", "Multiply 10 -5 30 5, box 10 -5 30 5, end")]
  [InlineData("picture='box' stretch='yes'", "box 0 -5 40 5")]
  [InlineData("picture='box' Cover='yes'", "box 0 -10 40 10")]
  [InlineData("picture='box' slice='2'", "sliced 0 -5 40 5, middle 2 -3 38 3")]
  [InlineData("picture='box' slice='2' Blend='Multiply'", "Multiply 0 -5 40 5, sliced 0 -5 40 5, middle 2 -3 38 3, end")]
  [InlineData("size='20 10'", "plain 0 -5 40 5")]
  [InlineData("size='20 10' shape='yes'", "plain 10 -5 30 5")]
  public void A_picture_is_not_squeezed_with_its_canvas(string attributes, string drawn) {
    // The group stretches positions, so the middle moves from 10 to 20. A plain picture keeps its
    // width of 20 and covers 10 to 30, while sliced ones, stretched ones and bare colour areas
    // take the full 0 to 40.
    World.Stretch = new(2, 1);
    Make($"<Group scale='2 1'><Image {attributes} at='10 0'/></Group>");
    Assert.Equal(drawn, Drawn());
  }

  [Fact]
  public void An_outline_stands_round_its_image_in_its_own_colour() {
    // The outline comes before the image it names, so its target is found later in the markup, and
    // its copies lie beneath the image.
    Make("<Group><Group is='Outline' Of='#Pearl' Width='2' color='#F00'/><Image id='Pearl' picture='box' at='100 0'/></Group>");
    var marks = Marks();
    Assert.Equal(["clip", "box", "box", "box", "box", "end", "box"], marks.Select(mark => mark.What));
    // Four copies shifted evenly cancel out: their average corner is that of the image, 100 - 10
    // and -5.
    Assert.Equal((90, -5), (marks[1..5].Average(mark => mark.From.X), marks[1..5].Average(mark => mark.From.Y)));
    // Entry 6 is the image itself; each copy stands 2 away from it and has no green.
    Assert.All(marks[1..5], mark => Assert.Equal((2, 0), (MathF.Round((mark.From - marks[6].From).Length(), 3), mark.Tint.G)));
  }
}
