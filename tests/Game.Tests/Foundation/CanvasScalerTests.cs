/*
 * Checks how CanvasScalerCustom scales and lifts a 960 by 540 canvas as the window changes, and
 * how a backdrop follows it. Tests set World.ScreenSize, run an update and read Place, which turns
 * scale and position back into window units.
 */
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Tests.Game.Foundation;

public class CanvasScalerTests {
  private readonly CanvasScalerCustom _canvas;

  public CanvasScalerTests() {
    World.Start(DateTime.UnixEpoch);
    World.ScreenSize = new(960, 540);
    _canvas = new SceneObject("Canvas") { Size = new(960, 540) }.Add<CanvasScalerCustom>();
  }

  /// <summary>The canvas on the screen: width, height, and how far its middle is above that of the window.</summary>
  private (float, float, float) Place => (_canvas.Object.LocalScale.X * 960, _canvas.Object.LocalScale.Y * 540, _canvas.Object.At.Y);

  [Theory]
  [InlineData(1920, 1080, 1920, 1080)]
  [InlineData(1500, 1000, 1500, 1000)]
  [InlineData(2300, 1000, 2300, 1000)]
  [InlineData(1200, 900, 1200, 800)]
  [InlineData(2500, 1000, 2300, 1000)]
  public void Windows_are_filled_between_two_proportions(float width, float height, float canvasWidth, float canvasHeight) {
    World.ScreenSize = new(width, height);
    World.Update();
    // The canvas fills windows whose width is 1.5 to 2.3 times the height. Beyond that it stops at
    // the limit: 1200 by 900 gives a height of 1200 / 1.5 = 800, and 2500 by 1000 a width of 2300.
    Assert.Equal((canvasWidth, canvasHeight), (MathF.Round(Place.Item1, 2), MathF.Round(Place.Item2, 2)));
    World.ScreenSize = Vector2.Zero;
    World.Update();
    // A window of no size leaves the last scale as it was.
    Assert.Equal(canvasWidth, Place.Item1, .01f);
  }

  [Fact]
  public void A_band_at_the_bottom_opens_on_demand() {
    World.ScreenSize = new(1920, 1080);
    _canvas.AnimateShiftYBottomTo(100, .6f);
    for (int i = 0; i < 18; i++) World.Update();
    Assert.InRange(_canvas._ShiftYBottom, 40, 60);
    for (int i = 0; i < 20; i++) World.Update();
    Assert.Equal((1920, 980, 50), Place);

    // A band of the window that is empty anyway is used first.
    World.ScreenSize = new(1200, 900);
    World.Update();
    // At 1.5 the canvas needs 800 of the 900, so 100 are free already. The band takes just those:
    // the height stays 800 and the middle rises by 50.
    Assert.Equal((800, 50), (MathF.Round(Place.Item2, 2), MathF.Round(Place.Item3, 2)));
  }

  [Theory]
  [InlineData(false, 1200, 900, 0)]
  [InlineData(true, 1200, 800, 50)]
  public void A_backdrop_covers_the_window_with_its_bands(bool withoutBands, float width, float height, float y) {
    World.ScreenSize = new(1200, 900);
    _canvas.SetShiftYBottomAndRefresh(100);
    var backdrop = new SceneObject("Backdrop", _canvas.Object) { FillsParent = true };
    backdrop.Add<Image>();
    backdrop.Add<ScaleImageFullscreen>().EnabledCanvasShift = withoutBands;
    World.Update();
    var size = backdrop.Size * new Vector2(backdrop.WorldScale.X, backdrop.WorldScale.Y);
    Assert.Equal((width, height, y), (MathF.Round(size.X), MathF.Round(size.Y), MathF.Round(backdrop.Position.Y)));
  }
}
