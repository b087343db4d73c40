using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Fills the room between a machine's foreground and the top of the canvas, unless the top bar covers that anyway.</summary>
public sealed class LevelBgScalerScript : Component {
  private const float Covered = 50;

  public Image Fg1Sprite;

  protected override void OnFirstFrame() {
    var size = Fg1Sprite.Object.Size;
    float top = Fg1Sprite.Object.At.Y + size.Y / 2, gap = CanvasScalerCustom.DEFAULT_HEIGHT / 2f - top;
    (Object.FillsParent, Object.Size, Object.At) = (false, new(size.X, gap), new(0, top + gap / 2));
    Object.Active = gap > Covered;
  }
}
