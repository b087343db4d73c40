/*
 * Checks colour arithmetic by comparing rounded numbers as text: reading hex colours, blending
 * between the stops of a gradient, and blurring raw bytes in place.
 */
namespace Morvane.Tests.Engine.Graphics;

public sealed class ColorTests {
  /// <summary>Red, green, blue and alpha in fifteenths.</summary>
  [Theory]
  [InlineData("#F80", "15 8 0 15")]
  [InlineData("#F804", "15 8 0 4")]
  [InlineData("#FF8800", "15 8 0 15")]
  [InlineData("#33669900", "3 6 9 0")]
  [InlineData("#F8", "none")]
  [InlineData("FF8800", "none")]
  [InlineData("#GG8800", "none")]
  public void Colours_are_read_as_they_are_written(string text, string read) =>
    Assert.Equal(read, Color.TryParse(text, out var color) ? $"{color.R * 15:0} {color.G * 15:0} {color.B * 15:0} {color.A * 15:0}" : "none");

  [Fact]
  public void A_gradient_goes_from_stop_to_stop() {
    // At .3 a quarter of the way from .2 to .6 is done, hence 0.75 red and 0.25 green. Before the
    // first stop and after the last their colours go on. The last alpha is .5, so WithAlpha
    // replaces the .2 and doesn't multiply it.
    var dusk = new Gradient((new(1, 0, 0), .2f), (new(0, 1, 0), .6f), (new Color(0, 0, 1, .2f).WithAlpha(.5f), 1));
    Assert.Equal(["1 0 0 1", "1 0 0 1", "0.75 0.25 0 1", "0 1 0 1", "0 0.5 0.5 0.75", "0 0 1 0.5", "0 0 1 0.5"],
      new[] { 0, .2f, .3f, .6f, .8f, 1, 2 }.Select(at => dusk.Evaluate(at))
        .Select(color => FormattableString.Invariant($"{color.R:0.##} {color.G:0.##} {color.B:0.##} {color.A:0.##}")));
  }

  /// <summary>Red of a row of seven dots in which one is lit, and of a column.</summary>
  [Theory]
  [InlineData(1, 1, 3, "0 0 30 30 30 0 0")]
  [InlineData(2, 1, 3, "0 18 18 18 18 18 0")]
  [InlineData(1, 2, 3, "0 10 20 30 20 10 0")]
  [InlineData(1, 1, 0, "60 30 0 0 0 0 0")]
  [InlineData(1, 1, 6, "0 0 0 0 0 30 60")]
  [InlineData(0, 1, 3, "0 0 0 90 0 0 0")]
  public void A_blur_spreads_each_dot_evenly_and_goes_on_beyond_the_edge(int radius, int iterations, int lit, string blurred) {
    foreach (var (width, height) in new[] { (7, 1), (1, 7) }) {
      byte[] dots = new byte[7 * 4];
      dots[lit * 4] = 90;
      // The same bytes serve as a row and as a column. A radius of 1 averages three dots, 90 / 3 =
      // 30; at the edge the outermost dot is repeated, so a lit one counts twice there and keeps
      // 60.
      new LinearBlur(radius, iterations).Blur(dots, width, height);
      Assert.Equal(blurred, string.Join(' ', dots.Where((_, i) => i % 4 == 0)));
      Assert.All(dots.Where((_, i) => i % 4 == 3), alpha => Assert.Equal(255, alpha));
    }
  }
}
