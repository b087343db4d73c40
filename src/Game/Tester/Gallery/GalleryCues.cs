/*
 * Runs one endless routine from the first frame that sets off the page's effects again every three
 * seconds. Even rounds play forth and odd rounds back, so effects with two ends return to where
 * they began. Each finds all components of one type below this object and hands them to a cue, so
 * a page without that type is simply passed over.
 */
using System.Collections;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Effects.Sequences;
using Morvane.Game.Effects.Shapes;
using Morvane.Game.Effects.Surfaces;

namespace Morvane.Game.Tester.Gallery;

/// <summary>Sets off those effects of a gallery page that wait to be called, forth and back in turns.</summary>
public sealed class GalleryCues : Component {
  private const float Seconds = 2, Rest = 1;

  public WaterFxOld? Glowing;

  protected override void OnFirstFrame() => StartRoutine(Cue());

  private IEnumerator Cue() {
    for (int round = 0; ; round++) {
      bool forth = round % 2 == 0;
      Each<DissolveEdgeFxOld>(burn => burn.AnimateProgress(forth ? 1 : 0, forth ? 0 : 1, Seconds, delay: 0));
      if (Glowing != null) Glowing.SetBrightnesAnimation(forth ? 1.5f : 0, Seconds);
      // The first round turns each die to its own number, later ones to the next face. With six
      // faces, 5 gives 5 % 6 + 1 = 6, and 6 gives 1.
      Each<DiceMicroEngine>(die => die.RotateNow(round == 0 ? die.Number : die.Number % die.Faces.Length + 1, Seconds));
      Each<CustomLineRenderer>(line => {
        line.Animate();
        (line.Debug1.Y, line.Debug2.Y) = (line.Debug2.Y, line.Debug1.Y);
      });
      Each<CustomLineRendererDebug>(line => line.Refresh());
      Each<CoinShowAnimation>(pile => pile.Show());
      Each<ParticleSea>(sea => sea.DOPlay(forth, noise: .2f, height: 3, Seconds));
      Each<RendererSortingLayer>(layer => layer.SetOrderLayer());
      // FindAll makes its own list before anything is copied, so copies made in this round are not
      // walked in it.
      foreach (var template in Object.AllInChildren<Effects.Moves.Missile>(inactive: true).FindAll(missile => missile.Object.IsTemplate))
        Layouts.Copy(template);
      // Two seconds for the effects and one of rest, so a turn of that length is over before the
      // next begins.
      yield return Wait.Seconds(Seconds + Rest);
    }
  }

  private void Each<T>(Action<T> cue) where T : class => Object.AllInChildren<T>().ForEach(cue);
}
