using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Images;

namespace Morvane.Game.Foundation.Screens;

/// <summary>
/// Popups come and go without a cut: a picture of what was seen until now fades away above what is there instead. It takes no presses, so
/// nobody has to wait for it.
/// </summary>
public sealed class Afterimage : Component {
  private const double FadeSeconds = .1;

  /// <summary>It stands whole until what has come is painted, letters too: two or three frames, and on a slow PC never longer than this.</summary>
  private const double LongestStand = .15;

  /// <summary>Of the updates that a long frame has held up, only the last is seen, so they count as one such frame.</summary>
  private const double LongestFrame = .05;

  private Image _image;
  private ScaleImageFullscreen _fit;
  private double _stands, _seenAt;
  private long _leftIn = -1;

  /// <summary>To be called just before a popup comes or goes.</summary>
  public void Leave() {
    // Of several changes in one update only the last is seen.
    if (_leftIn != Clock.Frame) {
      if (ScreenshotHelper.TakeScreenshotFullScreen() is not { } seen) return;
      (_image.Picture, _leftIn, _stands, _seenAt) = (seen, Clock.Frame, LongestStand, Clock.RealNow);
      (Object.Opacity, Object.Active) = (1, true);
      _fit.Refresh();
    }
    Object.MoveToLast();
  }

  /// <summary>Something else covers the window, and it must not be seen when that is gone.</summary>
  public void End() {
    Object.Active = false;
    _image.Picture = null;
    _leftIn = -1;
  }

  /// <summary>A picture of the game without it.</summary>
  public Picture? LookBeneath(Func<Picture?> takePicture) {
    float opacity = Object.Opacity;
    Object.Opacity = 0;
    var picture = takePicture();
    Object.Opacity = opacity;
    return picture;
  }

  protected override void OnCreate() {
    _image = Object.Add<Image>();
    _fit = Object.Add<ScaleImageFullscreen>();
  }

  protected override void OnFrame() {
    double passed = Math.Min(Clock.RealNow - _seenAt, LongestFrame);
    _seenAt = Clock.RealNow;
    if (Object.Opacity == 1 && !Pictures.AllSeenReady && (_stands -= passed) > 0) return;
    Object.Opacity -= (float)(passed / FadeSeconds);
    if (Object.Opacity <= 0) End();
  }
}
