/*
 * Animates a header's width and horizontal position together: Unroll opens it from zero width
 * after a delay, RollUp closes it, switches it off and only then calls back.
 */
namespace Morvane.Game.Hud.Components;

/// <summary>The sign that unrolls over a full experience bar, and leaves it empty.</summary>
public static class BarHeader {
  private const double Seconds = .5, Delay = .8;
  private const float ComesFrom = -36, GoesTo = -44;

  public static void Unroll(SceneObject header, Vector2 place) {
    Tweens.Kill(header);
    (header.Active, header.At, header.LocalScale) = (true, place with { X = ComesFrom }, new(0, 1, 1));
    header.ScaleXTo(1, Seconds).Delay(Delay).Ease(Eases.OutBack);
    header.MoveXTo(place.X, Seconds).Delay(Delay).Ease(Eases.OutBack);
  }

  public static void RollUp(SceneObject header, ExperienceBar bar, Action gone) {
    Tweens.Kill(header);
    // Emptied while the header still covers it, so that the shrinking header uncovers an empty
    // bar.
    bar.Empty();
    header.ScaleXTo(0, Seconds).Ease(Eases.InExpo);
    header.MoveXTo(GoesTo, Seconds).Ease(Eases.InExpo).OnComplete(() => {
      header.Active = false;
      gone();
    });
  }
}
