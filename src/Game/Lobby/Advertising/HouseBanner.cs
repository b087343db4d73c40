using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Lobby.Advertising;

/// <summary>Fills the band that the canvas leaves free at the foot of the window with one attraction after another.</summary>
public sealed class HouseBanner : Component {
  private const double Seconds = 8, TurnSeconds = .4;

  private double _next;

  public AttractionCard Card;
  public SceneObject Band;

  protected override void OnFrame() {
    float pixels = CanvasScalerCustom.Instance._ShiftYBottom, scale = Math.Max(pixels, 1) / Band.Size.Y;
    Object.At = new(0, (pixels - World.ScreenSize.Y) / 2);
    // Nothing stretches it out here, so what is taken off to keep its shape is given back.
    Object.LocalScale = new(scale * World.Stretch, 1);
    Band.Size = Band.Size with { X = World.ScreenSize.X / scale };
    if (Clock.UnscaledNow < _next) return;
    _next = Clock.UnscaledNow + Seconds;
    Card.Show(Attraction.Next());
    Card.Object.MoveYFrom(-Band.Size.Y, TurnSeconds);
  }
}
