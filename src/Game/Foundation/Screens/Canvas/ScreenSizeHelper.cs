namespace Morvane.Game.Foundation.Screens.Canvas;

public static class ScreenSizeHelper {
  /// <summary>Pixels of a canvas unit; 1 while there is no canvas.</summary>
  public static Vector3 GetCanvasScale() {
    CanvasScalerCustom canvas = CanvasScalerCustom.Instance;
    return canvas == null ? Vector3.One : new(canvas._CanvasScaleX, canvas._CanvasScaleY, canvas._CanvasScaleY);
  }
}
