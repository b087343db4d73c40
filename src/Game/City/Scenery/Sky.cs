namespace Morvane.Game.City.Scenery;

/// <summary>Draws the object's picture only down to the horizon: the land covers the rest.</summary>
public sealed class Sky : Component {
  /// <summary>The horizon may have moved on by the time of drawing.</summary>
  private const float Spare = .12f;

  public SceneObject Horizon;

  protected override void OnFrame() {
    var image = Get<Image>()!;
    image.FillWay = FillWay.FromTop;
    float below = -Horizon.Position.Y / World.ScreenSize.Y;
    // The picture is at least as high as the window, about the same middle.
    image.FillAmount = Math.Min(1, .5f + Spare + (below > 0 ? below : below / 2));
  }
}
