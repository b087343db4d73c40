/*
 * Shows an untitled amount of gems through the base popup, and as it fades out lets gems fly from
 * where the amount stands.
 */
using Morvane.Game.Hud.TopBar;

namespace Morvane.Game.Shop.Rewards;

/// <summary>Gems that were bought or earned.</summary>
[ScreenViewPath("PurchaseExtraCurrencyRewardPopup")]
public sealed class PurchaseExtraCurrencyRewardPopupView : RewardPopupView {
  public void SetParams(long creditsPurchased) => SetAmount(creditsPurchased);

  public override void FadeOut() {
    base.FadeOut();
    EffectHelper.Instance.FlyGems(RewardCreditsText.Object.Position);
  }

  public override void SetSampleParams() => SetParams(120_000);
}
