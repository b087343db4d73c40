/*
 * Scales its own object in answer to the three signals of Button, each through Grow; _over
 * remembers the hover, so that a release knows which size to go back to.
 */
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.Lobby.Menu;

/// <summary>Lets the face of a tile rise under the pointer and sink under a press.</summary>
public sealed class TileTouch : Component {
  private const float Risen = 1.025f, Sunk = .96f;

  private bool _over;

  public SaveMouseDown Button;

  protected override void OnCreate() {
    Button.DOWN.Add(() => Grow(Sunk, .06, Eases.OutQuad));
    Button.UP.Add(() => Grow(_over ? Risen : 1, .2, Eases.OutBack));
    Button.HOVER.Add(over => {
      _over = over;
      Grow(over ? Risen : 1, .15, Eases.OutQuad);
    });
  }

  /// <summary>
  /// Kills the tween before the size is set, or it would go on from there.
  /// </summary>
  protected override void OnDisable() {
    _over = false;
    Tweens.Kill(Object);
    Object.LocalScale = Vector3.One;
  }

  private void Grow(float scale, double seconds, Ease ease) {
    // The newest signal wins: two tweens would pull at one scale.
    Tweens.Kill(Object);
    Object.ScaleTo(scale, seconds).Ease(ease);
  }
}
