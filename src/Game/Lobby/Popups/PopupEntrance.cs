using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;

namespace Morvane.Game.Lobby.Popups;

/// <summary>The ways in which popups come in.</summary>
public static class PopupEntrance {
  private const double Seconds = .5;

  /// <summary>Grows out of the middle.</summary>
  public static void ScaleIn(SceneObject panel) {
    Settle(panel);
    panel.ScaleFrom(0, Seconds).Ease(Eases.OutBack);
  }

  /// <summary>Rises from below the window.</summary>
  public static void SlideIn(SceneObject panel) {
    Settle(panel);
    panel.MoveYFrom(-800, Seconds).Ease(Eases.OutBack);
  }

  // A popup that was closed on its way in must not start from there.
  private static void Settle(SceneObject panel) {
    Tweens.Kill(panel);
    panel.LocalPosition = Vector3.Zero;
    panel.LocalScale = Vector3.One;
  }
}
