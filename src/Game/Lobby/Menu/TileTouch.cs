using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.Lobby.Menu;

/// <summary>Lets the face of a tile rise under the pointer, sink under a press and shake its head at a press that leads nowhere.</summary>
public sealed class TileTouch : Component {
  private const float Risen = 1.025f, Sunk = .96f;

  private bool _over;

  public SaveMouseDown Button;

  public void Refuse() {
    Tweens.Kill(this);
    Tweens.Value(0, 1, .4, t => Object.LocalTurn = 2.5f * (1 - t) * MathF.Sin(t * 6 * MathF.PI), this).Ease(Eases.Linear);
  }

  protected override void OnCreate() {
    Button.DOWN.Add(() => Grow(Sunk, .06, Eases.OutQuad));
    Button.UP.Add(() => Grow(_over ? Risen : 1, .2, Eases.OutBack));
    Button.HOVER.Add(over => {
      _over = over;
      Grow(over ? Risen : 1, .15, Eases.OutQuad);
    });
  }

  protected override void OnDisable() {
    _over = false;
    Tweens.Kill(Object);
    Object.LocalScale = System.Numerics.Vector3.One;
  }

  private void Grow(float scale, double seconds, Ease ease) {
    Tweens.Kill(Object);
    Object.ScaleTo(scale, seconds).Ease(ease);
  }
}
