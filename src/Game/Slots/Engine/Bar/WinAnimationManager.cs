using System.Collections;
using Morvane.Game.Effects.Materials;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Foundation.Motion.TransformAnimator;

namespace Morvane.Game.Slots.Engine.Bar;

/// <summary>Lets the win panel pulse with each line; after a strong win it burns.</summary>
public sealed class WinAnimationManager : Component {
  public TransformAnimatorUltimate NormalAnimationTransform, BetterAnimationTransform;
  public float NormalAnimationDuration = .8f, BetterlAnimationDuration = 2;

  /// <summary>Flashes the panel as long as it moves.</summary>
  public DynamicMaterialAnimator BgImageDynamicAnimator;
  public ParticleEmitter FireLeft, FireRight;

  public void SetDefaultStates() {
    StopAllRoutines();
    NormalAnimationTransform.Enabled = BetterAnimationTransform.Enabled = BgImageDynamicAnimator.Enabled = false;
    Object.LocalScale = Vector3.One;
    FireLeft.Stop();
    FireRight.Stop();
  }

  public void PlayNormalAnimation() => Play(NormalAnimationTransform, NormalAnimationDuration);

  public void PlayBetterAnimation() {
    Play(BetterAnimationTransform, BetterlAnimationDuration);
    FireLeft.Play();
    FireRight.Play();
  }

  protected override void OnFirstFrame() => SetDefaultStates();

  private void Play(TransformAnimatorUltimate motion, float seconds) {
    SetDefaultStates();
    motion.Enabled = BgImageDynamicAnimator.Enabled = true;
    StartRoutine(ResetTimer(seconds));
  }

  private IEnumerator ResetTimer(float seconds) {
    yield return Wait.Seconds(seconds);
    SetDefaultStates();
  }
}
