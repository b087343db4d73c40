/*
 * Paints the stage and the stored splash at the same width and compares them byte by byte; if they
 * differ, the fresh painting is saved and the test fails with its path.
 */
using SkiaSharp;

namespace Morvane.Tests.Engine.Graphics;

public sealed class SplashTests {
  private const int Width = 640;

  [Fact]
  public void The_splash_shows_the_stage_as_it_is_drawn_today() {
    using SKBitmap stage = Pictures.PaintAlone("backgrounds/loading", Width)!, splash = Pictures.PaintAlone("splash", Width)!;
    // Heights are compared first because Zip stops at the shorter side. An average below 1 of 255
    // lets slight differences in painting pass.
    if (stage.Height == splash.Height && stage.Bytes.Zip(splash.Bytes, (one, other) => Math.Abs(one - other)).Average() < 1) return;
    string fresh = Path.Combine(Path.GetTempPath(), "splash.png");
    using (var file = File.Create(fresh)) stage.Encode(file, SKEncodedImageFormat.Png, quality: 100);
    Assert.Fail($"The stage has changed: copy {fresh} to content/art.");
  }
}
