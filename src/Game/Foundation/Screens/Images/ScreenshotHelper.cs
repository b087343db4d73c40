namespace Morvane.Game.Foundation.Screens.Images;

/// <summary>Pictures of the game as it is at this moment. Without a window there are none.</summary>
public static class ScreenshotHelper {
  public static Picture? TakeScreenshotFullScreen() => World.Snapshot((int)World.ScreenSize.X, blur: default);

  /// <param name="widthSize">In pixels: the smaller, the softer and the cheaper.</param>
  public static Picture? TakeScreenshot(int widthSize, int blurRadius, int blurIterations) =>
    World.Snapshot(widthSize, new(blurRadius, blurIterations));
}
