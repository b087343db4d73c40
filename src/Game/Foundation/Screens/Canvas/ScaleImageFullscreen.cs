namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Lets the object's picture cover the whole window, beyond the canvas too, whatever the window's shape.</summary>
public sealed class ScaleImageFullscreen : Component {
  /// <summary>Leaves the bands free that are kept free at the top and the bottom.</summary>
  public bool EnabledCanvasShift;

  /// <summary>Follows the window; otherwise it fits once, and again when it is asked to.</summary>
  public bool AutoUpdate = true;

  public void Refresh() {
    CanvasScalerCustom canvas = CanvasScalerCustom.Instance;
    if (canvas == null) return;
    float height = World.ScreenSize.Y, y = -canvas._ShiftY;
    if (EnabledCanvasShift) {
      height -= canvas._ShiftYBottom + canvas._ShiftYTop;
      y += (canvas._ShiftYBottom - canvas._ShiftYTop) / 2;
    }
    Object.SetSizeDelta(new(World.ScreenSize.X / canvas._CanvasScaleX, height / canvas._CanvasScaleY));
    Object.At = new(0, y / canvas._CanvasScaleY);
  }

  protected override void OnCreate() {
    if (Get<Image>() is { } image) image.Cover = true;
    Refresh();
  }

  protected override void OnFrame() {
    if (AutoUpdate) Refresh();
  }
}
