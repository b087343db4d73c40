/*
 * Shows the lights and times their sound and their end with one named sequence, which pauses while
 * the object is disabled and dies with it.
 */
namespace Morvane.Game.Machines.ChipRunner;

/// <summary>The lights that announce the wheel. How they run is up to their clip.</summary>
public sealed class ChipRunnerLineSelector : Component {
  public const string TweenId = "ChipRunnerLineSelector";
  private const double SoundAt = 2.5, FinishAt = 7;

  public void ShowAnimation() {
    // Done before activation, so that OnEnable can't resume an earlier run that Finish had left
    // paused.
    Tweens.KillNamed(TweenId);
    Object.Active = true;
    Tweens.Sequence()
      .InsertCallback(SoundAt, () => SoundModelNew.Instance.Play(AudioConstants.Chip_Runner))
      .InsertCallback(FinishAt, Finish)
      .Named(TweenId);
  }

  public void Finish() => Object.Active = false;

  protected override void OnEnable() => Tweens.ResumeNamed(TweenId);

  protected override void OnDisable() => Tweens.PauseNamed(TweenId);

  protected override void OnDestroy() => Tweens.KillNamed(TweenId);
}
