using System.Numerics;
using Morvane.Engine.Scene;

namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Gives an object that stands beside the canvas the scale of the canvas, once.</summary>
public sealed class ScaleCustomByCanvas : Component {
  protected override void OnFirstFrame() => Object.LocalScale *= ScreenSizeHelper.GetCanvasScale();
}

public static class ScreenSizeHelper {
  /// <summary>Pixels of a canvas unit; 1 while there is no canvas.</summary>
  public static Vector3 GetCanvasScale() {
    CanvasScalerCustom canvas = CanvasScalerCustom.Instance;
    return canvas == null ? Vector3.One : new(canvas._CanvasScaleX, canvas._CanvasScaleY, canvas._CanvasScaleY);
  }
}
