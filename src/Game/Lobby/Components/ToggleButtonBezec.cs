namespace Morvane.Game.Lobby.Components;

/// <summary>The knob of a switch, which slides between its two places.</summary>
public sealed class ToggleButtonBezec : Component {
  private const double SlideSeconds = .1;

  public SceneObject Bezec, BezecPositionOn, BezecPositionOff;

  /// <summary>Lies over the switch while it is on.</summary>
  public SceneObject Lit;

  public void SetState(bool state, bool animationEnabeld) {
    double seconds = animationEnabeld ? SlideSeconds : 0;
    Tweens.Kill(Bezec);
    Tweens.Kill(Lit);
    Bezec.MoveTo((state ? BezecPositionOn : BezecPositionOff).At, seconds);
    Lit.FadeTo(state ? 1 : 0, seconds);
  }
}
