using System.Numerics;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Game.App.Sound;

namespace Morvane.Game.Lobby.Popups;

/// <summary>The ways in which popups come in.</summary>
public static class PopupEntrance {
  private const double Seconds = .5;

  /// <summary>Grows out of the middle.</summary>
  public static void ScaleIn(SceneObject panel) {
    Enter(panel);
    panel.ScaleFrom(0, Seconds).Ease(Eases.OutBack);
  }

  /// <summary>Rises from below the window.</summary>
  public static void SlideIn(SceneObject panel) {
    Enter(panel);
    panel.MoveYFrom(-800, Seconds).Ease(Eases.OutBack);
  }

  private static void Enter(SceneObject panel) {
    SoundModelNew.Instance.Play("popup_open");
    // A popup that was closed on its way in must not start from there.
    Tweens.Kill(panel);
    panel.LocalPosition = Vector3.Zero;
    panel.LocalScale = Vector3.One;
  }
}
