/*
 * Counts frames in OnFrame and, at each half of the cycle, swaps the canvas for a snapshot or
 * back.
 */
namespace Morvane.Game.Foundation.Screens.Images;

/// <summary>Shows what a blur does: in turns the live canvas, and a blurred picture in its place.</summary>
public sealed class SShot : Component {
  private const int FramesEach = 250;

  private int iterator;

  public int WidthSize = 64, BlurRadius = 1, BlurIterations = 1;
  public Image sriteRenderer;
  public SceneObject canvas;

  public void CreateScreen() {
    sriteRenderer.Picture = ScreenshotHelper.TakeScreenshot(WidthSize, BlurRadius, BlurIterations);
    sriteRenderer.Enabled = true;
  }

  public void DisposeScreen() => (sriteRenderer.Picture, sriteRenderer.Enabled) = (null, false);

  protected override void OnCreate() => DisposeScreen();

  protected override void OnFrame() {
    // Runs from 0 to 499: at 250 the picture comes, at 0 the canvas returns.
    iterator = (iterator + 1) % (2 * FramesEach);
    if (iterator % FramesEach != 0) return;
    DisposeScreen();
    // Taken while the canvas is still active; hidden first, it would be missing from the picture.
    if (iterator != 0) CreateScreen();
    canvas.Active = iterator == 0;
  }
}
