using Morvane.Game.Services.Updates;

namespace Morvane.Game.Shop.Rewards;

/// <summary>Thanks the player for the new version. This reward waits in his profile until he collects it.</summary>
[ScreenViewPath("UpdateVersionRewardPopup")]
public sealed class UpdateRewardScreenView : RewardPopupView {
  public override void Init() {
    SetAmount(UpdateMediator.Reward);
    ClaimButton.Interactable = false;
    base.Init();
  }

  public override void NavigationBackClicked() {
    if (ClaimButton.Interactable) base.NavigationBackClicked();
  }

  protected override void Claim() {
    base.Claim();
    UpdateMediator.Instance.OnCollectRewardClick();
  }
}
