/*
 * Adds sound and a rim glow to WheelEngine's spin. Spin and SpinCompleted only set the alpha to
 * reach, and OnFrame moves the four fires towards it.
 */
using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Wheels.Turning;

/// <summary>A wheel that is heard, and glows around its rim while it turns.</summary>
public abstract class GlowingWheel : WheelEngine {
  public DynamicMaterial? _Fire1, _Fire2, _Fire3, _Fire4;

  private float m_GoalAlpha, m_CurrentAlpha;

  public override void Spin() {
    // The base calls Halt, which clears both alphas, so the glow's goal can be set only after it.
    base.Spin();
    SoundModelNew.Instance.Play(AudioConstants.Wheel_Spin);
    (m_CurrentAlpha, m_GoalAlpha) = (0, 1);
  }

  public override void Halt() {
    // Asked before base.Halt, which clears m_isSpining.
    if (m_isSpining) SoundModelNew.Instance.StopSfx(AudioConstants.Wheel_Spin);
    base.Halt();
    m_CurrentAlpha = m_GoalAlpha = 0;
  }

  protected override void SpinCompleted() {
    m_GoalAlpha = 0;
    base.SpinCompleted();
  }

  protected override void OnEnable() => ShowGlow();

  protected override void OnFrame() {
    // Covers a tenth of the gap each frame: 0, .1, .19, .271 on the way to 1.
    m_CurrentAlpha += (m_GoalAlpha - m_CurrentAlpha) / 10;
    ShowGlow();
  }

  private void ShowGlow() {
    foreach (var fire in (ReadOnlySpan<DynamicMaterial?>)[_Fire1, _Fire2, _Fire3, _Fire4]) {
      if (fire == null) continue;
      fire.SetAlpha(m_CurrentAlpha);
      fire.Object.Active = m_CurrentAlpha > .01f;
    }
  }
}
