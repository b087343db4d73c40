using Morvane.Engine.Window;

namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>Converts between pixels and lengths that look the same on every screen.</summary>
public static class DPIHelper {
  public const float DEFAULT_DPI = 160;

  private static Rect? ScreenSize;

  /// <summary>Stands for the screen's own.</summary>
  public static float? Dpi;

  public static float GetDPI() => (Dpi ?? Desktop.Dpi) is > 0 and var dpi ? dpi : DEFAULT_DPI;

  public static float GetScale() => GetDPI() / DEFAULT_DPI;

  public static int DpToPixel(float dp) => Whole(.5f + GetScale() * dp);

  public static int PixelToDp(float px) => Whole(px / GetScale() - .5f);

  public static Insets DpToPixel(Insets offset) =>
    new(DpToPixel(offset.Left), DpToPixel(offset.Top), DpToPixel(offset.Right), DpToPixel(offset.Bottom));

  /// <summary>As it was when this was first asked.</summary>
  public static Rect ScreenSizeDpUnit() => ScreenSize ??= new(0, 0, PixelToDp(World.ScreenSize.X), PixelToDp(World.ScreenSize.Y));

  private static int Whole(float value) => float.IsFinite(value) ? (int)value : int.MinValue;
}
