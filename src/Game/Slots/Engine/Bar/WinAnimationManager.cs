using System.Collections;
using Morvane.Engine.Scene;
using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Lets the win panel pulse with each line; after a strong win it burns.</summary>
public sealed class WinAnimationManager : Component {
  public TransformAnimator2 NormalAnimationTransform, BetterAnimationTransform;
  public float NormalAnimationDuration = .8f, BetterlAnimationDuration = 2;

  /// <summary>Lights up behind the panel as long as it moves.</summary>
  public SceneObject Glow;
  public ParticleEmitter FireLeft, FireRight;

  public void SetDefaultStates() {
    StopAllRoutines();
    NormalAnimationTransform.Enabled = BetterAnimationTransform.Enabled = Glow.Active = false;
    FireLeft.Stop();
    FireRight.Stop();
  }

  public void PlayNormalAnimation() => Play(NormalAnimationTransform, NormalAnimationDuration);

  public void PlayBetterAnimation() {
    Play(BetterAnimationTransform, BetterlAnimationDuration);
    FireLeft.Play();
    FireRight.Play();
  }

  protected override void OnCreate() => SetDefaultStates();

  private void Play(TransformAnimator2 motion, float seconds) {
    SetDefaultStates();
    motion.Enabled = Glow.Active = true;
    StartRoutine(ResetTimer(seconds));
  }

  private IEnumerator ResetTimer(float seconds) {
    yield return Wait.Seconds(seconds);
    SetDefaultStates();
  }
}
