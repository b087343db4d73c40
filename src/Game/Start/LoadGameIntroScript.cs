using System.Collections;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Lobby.Menu;

namespace Morvane.Game.Start;

/// <summary>The first picture of the game: the stage, the name, and how far the loading has come.</summary>
[ScreenViewPath("LoadGame/LoadGameIntro")]
[Alone(Never = "it is a step of the start")]
public sealed class LoadGameIntroScript : ScreenView {
  private const double LandingTime = .6;

  public Image Stage;
  public SceneObject Lights;
  public SceneObject IntroLogo;
  public ParticleEmitter LogoSparks;
  public LoadGameLoading IntroLoading;

  /// <summary>Ends when the name has landed: from then on the loading may cost a frame.</summary>
  public IEnumerator Play() {
    // What would hold up the show is done while the stage stands still.
    var sound = SoundModelNew.Instance;
    MainMenuScreenView.LoadPictures();
    yield return Wait.Until(() => Stage.IsReady);
    Lights.FadeTo(1, .5);
    yield return Wait.Seconds(.2);
    sound.Play("logo");
    IntroLogo.Active = true;
    IntroLogo.ScaleFrom(.3f, LandingTime).Ease(Eases.OutBack);
    LogoSparks.Play();
    StartRoutine(ShowLoading());
    yield return Wait.Seconds(LandingTime);
  }

  private IEnumerator ShowLoading() {
    yield return Wait.Seconds(1.1);
    IntroLoading.Object.Active = true;
    IntroLoading.Object.Opacity = 0;
    IntroLoading.Object.FadeTo(1, .25);
  }
}
