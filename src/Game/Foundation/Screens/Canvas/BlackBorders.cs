/*
 * Keeps up to four black images as children of the canvas, found again by name at each call and
 * destroyed when switched off or too thin. It reads the scales and offsets that Refresh must have
 * set before.
 */
namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Paints the bands around the canvas black, over whatever reaches into them.</summary>
internal static class BlackBorders {
  private const int AboveAll = 100;
  private const float Nothing = .0001f;

  public static void RenderBorder(CanvasScalerCustom canvas) {
    var (width, height) = (canvas._RefrenceWidth, canvas._RefrenceHeight);
    // Pixels become canvas units, as the canvas scales its children. A raised canvas narrows the
    // top band and widens the bottom one. Default sizes and ratios in a 1000 by 1000 window give
    // 135 units each.
    float top = (canvas._DefaultOffsetY - canvas._ShiftY) / canvas._CanvasScaleY,
      bottom = (canvas._DefaultOffsetY + canvas._ShiftY) / canvas._CanvasScaleY;
    float side = canvas._DefaultOffsetX / canvas._CanvasScaleX, across = width + 2 * side;
    Band("~Top", new(across, top), new(0, (height + top) / 2));
    Band("~Bottom", new(across, bottom), new(0, -(height + bottom) / 2));
    Band("~Left", new(side, height), new(-(width + side) / 2, 0));
    Band("~Right", new(side, height), new((width + side) / 2, 0));

    void Band(string name, Vector2 size, Vector2 at) {
      SceneObject? band = canvas.Object.Find(name);
      if (!canvas._BlackBorder || Math.Min(size.X, size.Y) <= Nothing) {
        band.DestroySave();
        return;
      }
      if (band == null) (band = new(name, canvas.Object) { Order = AboveAll }).Add<Image>().Color = Color.Black;
      (band.Size, band.At) = (size, at);
    }
  }
}
