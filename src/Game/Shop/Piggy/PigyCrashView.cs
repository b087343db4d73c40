using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Shop.Rewards;

namespace Morvane.Game.Shop.Piggy;

/// <summary>The piggy bank breaks, and its coins fly. They are the player's already.</summary>
[ScreenViewPath("PiggyCrashPopup")]
public sealed class PigyCrashView : ScreenView {
  private long m_Credits;

  /// <summary>When the clips let it burst.</summary>
  public float BurstSeconds;

  /// <summary>One for each of the four piggies; it plays when it appears.</summary>
  public List<AnimationBasic> _PiggyListSprites = [];

  /// <param name="index">Which piggy was broken, 0 to 3.</param>
  public void SetParams(long credits, int index) {
    m_Credits = credits;
    for (int i = 0; i < _PiggyListSprites.Count; i++) _PiggyListSprites[i].Object.Active = i == Math.Min(index, _PiggyListSprites.Count - 1);
  }

  public override void SetSampleParams() => SetParams(50_000_000, index: 0);

  public override void FadeIn() {
    SoundModelNew.Instance.Play(AudioConstants.Piggy_break);
    After(BurstSeconds, () => SoundModelNew.Instance.Play("piggy_burst"));
  }

  /// <summary>Closed by force, before the coins could be shown.</summary>
  public override void FadeOut() {
    base.FadeOut();
    if (Once.Take(ref m_Credits) is > 0 and long credits) EffectHelper.Instance.FlyCoins(credits, Object.Position, CoinBalance.Goal);
  }

  public override bool CanClose() => false;

  protected override void OnCreate() {
    foreach (AnimationBasic piggy in _PiggyListSprites) piggy.SIGNAL_ANIMATION_COMPLETED.Add(AnimationCompleted);
  }

  private void AnimationCompleted(AnimationBasic piggy) {
    long credits = Once.Take(ref m_Credits);
    ScreenHolder.Instance.CloseAllPopups();
    PurchaseRewardPopupView.Show(credits);
  }
}
