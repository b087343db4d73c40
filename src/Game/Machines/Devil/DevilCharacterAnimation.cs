/*
 * Switches the devil between poses that exclude each other, all through Take. A hit plays by
 * itself: OnFrame leads from the hit to sulking and back to calm by a single timer, while the
 * other poses stay until another call.
 */
using Morvane.Game.Effects.Materials;

namespace Morvane.Game.Machines.Devil;

/// <summary>The devil beside the reels. He follows the spins until he is hit, or has coins to rake in.</summary>
public sealed class DevilCharacterAnimation : Component {
  private const float HitSeconds = 2.3f, SulkSeconds = 4, FlareScale = 5;

  /// <summary>
  /// Runs on below zero: set to 2.3 by a hit, it ends the hit at 0 and the sulking at -4, 6.3
  /// seconds after the hit.
  /// </summary>
  private float m_TimeToHide;

  /// <summary>All of him, and his poses within it.</summary>
  public SceneObject DevilFace;
  public SceneObject Calm, HitAnimation, Sulks;
  public SceneObject? DevilGetCoins;
  public DynamicMaterialAnimator HitBlickAnimation;
  public SceneObject FinalFlare;

  /// <summary>
  /// Without a coin pose he stays calm.
  /// </summary>
  public void ShowDevil() => Take(DevilGetCoins == null ? Calm : DevilGetCoins);

  public void HideDevil() => Take(Calm);

  public void ShowHitAnimation() {
    Take(HitAnimation);
    m_TimeToHide = HitSeconds;
  }

  public void HideFinalFlare() => FinalFlare.Active = false;

  public Tween ShowFinalAnimation() {
    Object.MoveToLast();
    FinalFlare.Active = true;
    FinalFlare.LocalScale = Vector3.One;
    return FinalFlare.ScaleTo(FlareScale, 1).Ease(Eases.InQuad);
  }

  protected override void OnFrame() {
    m_TimeToHide -= (float)Clock.Delta;
    if (HitAnimation.Active && m_TimeToHide <= 0) Take(Sulks);
    else if (Sulks.Active && m_TimeToHide <= -SulkSeconds) Take(Calm);
  }

  /// <summary>
  /// Another pose taken during a hit also ends its course, since OnFrame acts only while the hit or
  /// the sulking is active.
  /// </summary>
  private void Take(SceneObject pose) {
    Object.MoveToLast();
    Calm.Active = pose == Calm;
    Sulks.Active = pose == Sulks;
    HitAnimation.Active = HitBlickAnimation.Enabled = pose == HitAnimation;
    if (DevilGetCoins != null) DevilGetCoins.Active = pose == DevilGetCoins;
  }
}
