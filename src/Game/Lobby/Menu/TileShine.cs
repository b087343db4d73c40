using System.Collections;

namespace Morvane.Game.Lobby.Menu;

/// <summary>Lets a band of light run over one machine after the other, as if they stood behind glass.</summary>
public sealed class TileShine : Component {
  private const float EdgeOfFrame = 12, BandWidth = 60;

  public SlotGamesScroller Lobby;
  public SceneObject Band;

  protected override void OnFirstFrame() => StartRoutine(Shine());

  private IEnumerator Shine() {
    Band.Active = false;
    for (;;) {
      yield return Wait.Seconds(1.6);
      var tile = Lobby.AnyOpenTileInSight();
      if (tile == null) continue;
      SceneObject face = tile.Face.Object;
      Object.SetParent(face, keepPlace: false);
      Object.Size = face.Size - new Vector2(EdgeOfFrame);
      float way = Object.Size.X / 2 + Object.Size.Y / 4 + BandWidth;
      Band.At = new(-way, 0);
      Band.Active = true;
      yield return Band.MoveXTo(way, .9).Ease(Eases.InOutSine);
      Band.Active = false;
    }
  }
}
