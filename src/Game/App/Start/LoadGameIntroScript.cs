using System.Collections;
using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Sound;
using Morvane.Game.Effects;
using Morvane.Game.Foundation.Screens;

namespace Morvane.Game.App.Start;

/// <summary>The first picture of the game: the stage, the name, and how far the loading has come.</summary>
[ScreenViewPath("LoadGame/LoadGameIntro")]
public sealed class LoadGameIntroScript : ScreenView {
  public Image Stage;
  public SceneObject Night;
  public SceneObject IntroLogo;
  public ParticleEmitter LogoSparks;
  public LoadGameLoading Loading;

  /// <summary>Ends when the loading may show.</summary>
  public IEnumerator Play() {
    yield return Wait.Until(() => Stage.IsReady);
    Night.FadeTo(0, .5);
    yield return Wait.Seconds(.2);
    SoundModelNew.Instance.Play("logo");
    IntroLogo.Active = true;
    IntroLogo.ScaleFrom(.3f, .6).Ease(Eases.OutBack);
    LogoSparks.Play();
    yield return Wait.Seconds(1.1);
    Loading.Object.Active = true;
  }
}
