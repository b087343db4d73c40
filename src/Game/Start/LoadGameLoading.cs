using System.Collections;

namespace Morvane.Game.Start;

/// <summary>Fills while the game gets ready, and then opens the view on it.</summary>
public sealed class LoadGameLoading : Component {
  /// <summary>Bars a second at most: it is seen to fill even when there is nothing to wait for.</summary>
  private const float Speed = 2;

  /// <summary>What is left to the painting of the first screen.</summary>
  private const float ShareOfPictures = .3f;

  public Image Bar;
  public SceneObject Head;

  private float _shown;

  /// <summary>How much of the work before the first screen is done, 0 to 1.</summary>
  public float Progress { get; set; }

  /// <summary>Waits until the screen beneath is painted, and shows it.</summary>
  public IEnumerator Open(SceneObject curtain) {
    Progress = 1;
    yield return null;
    yield return Wait.Until(() => Pictures.AllReady);
    Progress = 1 / (1 - ShareOfPictures);
    yield return Wait.Until(() => _shown >= 1);
    SoundModelNew.Instance.Play(AudioConstants.GameStart);
    SoundModelNew.Instance.LoadEffects();
    curtain.ScaleTo(1.15f, .4).Ease(Eases.InQuad);
    yield return curtain.FadeTo(0, .4);
    curtain.Destroy();
  }

  protected override void OnFrame() {
    _shown = Math.Min(_shown + Speed * (float)Clock.UnscaledDelta, Progress * (1 - ShareOfPictures));
    Bar.FillAmount = _shown;
    Head.At = new(Bar.Object.Size.X * (_shown - .5f), 0);
  }
}
