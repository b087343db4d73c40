namespace Morvane.Game.App.Popups;

/// <summary>The ways in which popups come in, each with a sound. What follows the entrance is told by the motion that they return.</summary>
public static class PopupEntrance {
  private const float Below = -800, Above = 800;
  private const string Opening = AudioConstants.Popup_open;

  /// <summary>So small on the long way that the buttons at the edge stay in the window.</summary>
  private static readonly Ease Sliding = Eases.OutBackBy(.8f);

  /// <summary>Grows out of the middle.</summary>
  public static Tween ScaleIn(SceneObject panel, string sound = Opening, double seconds = .5) {
    Enter(panel, sound);
    return panel.ScaleFrom(0, seconds).Ease(Eases.OutBack);
  }

  /// <summary>Springs out of the middle and wobbles, as a gift does.</summary>
  public static Tween SpringIn(SceneObject panel, string sound = Opening) {
    Enter(panel, sound);
    // From nothing it would swing far out of the window.
    panel.LocalScale = new(.7f, .7f, 1);
    panel.ScaleYTo(1, 1).Ease(Eases.OutElastic);
    return panel.ScaleXTo(1, 1.35).Ease(Eases.OutElastic);
  }

  /// <summary>Rises from below the window.</summary>
  public static Tween SlideIn(SceneObject panel, string sound = Opening) {
    Enter(panel, sound);
    return panel.MoveYFrom(Below, .4).Ease(Sliding);
  }

  /// <summary>Drops from above the window while the game goes dark.</summary>
  public static Tween DropIn(SceneObject panel, string sound = Opening) {
    Enter(panel, sound);
    return panel.MoveYFrom(Above, .4).Ease(Sliding).Delay(.05);
  }

  private static void Enter(SceneObject panel, string sound) {
    SoundModelNew.Instance.Play(sound);
    // A popup that was closed on its way in must not start from there.
    Tweens.Kill(panel);
    panel.LocalPosition = Vector3.Zero;
    panel.LocalScale = Vector3.One;
  }
}
