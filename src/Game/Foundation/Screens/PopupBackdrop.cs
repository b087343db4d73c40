using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Images;

namespace Morvane.Game.Foundation.Screens;

/// <summary>What covers the game behind a popup.</summary>
public static class PopupBackdrop {
  /// <summary>The game as it is at this moment, small and soft. Null without a window.</summary>
  public static Picture? Blurred() => ScreenHolder.Instance.Afterimage.LookBeneath(
    () => ScreenshotHelper.TakeScreenshot(widthSize: 200, blurRadius: 2, blurIterations: 2));

  /// <summary>The game as it is at this moment. Null without a window.</summary>
  public static Picture? Sharp() => ScreenHolder.Instance.Afterimage.LookBeneath(ScreenshotHelper.TakeScreenshotFullScreen);

  /// <summary>Lays an image over the whole window, below all else that the popup holds.</summary>
  public static Image Create(SceneObject popup) {
    var backdrop = new SceneObject("~DynamicBackground", popup);
    backdrop.MoveToFirst();
    var image = backdrop.Add<Image>();
    backdrop.Add<ScaleImageFullscreen>();
    return image;
  }
}
