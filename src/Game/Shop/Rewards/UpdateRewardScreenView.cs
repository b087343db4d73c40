using Morvane.Engine.Motion;
using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Sound;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Services.Updates;

namespace Morvane.Game.Shop.Rewards;

/// <summary>Thanks the player for the new version. The reward waits in his profile until he collects it.</summary>
[ScreenViewPath("UpdateVersionRewardPopup")]
public sealed class UpdateRewardScreenView : ScreenView {
  private const double CountSeconds = 2;

  private long totalReward;

  public SceneObject Panel;
  public TextHelper RewardCreditsText;
  public Button ClaimButton;

  public override void Init() {
    RewardCreditsText.SetNumber(0);
    totalReward = UpdateMediator.Reward;
    ClaimButton.Interactable = false;
    base.Init();
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel, AudioConstants.Lvl_Up).OnComplete(CountUp);

  public override bool CanClose() => false;

  public override void NavigationBackClicked() {
    if (ClaimButton.Interactable) ClaimButtonClick();
  }

  protected override void OnCreate() => ClaimButton.Click.Add(ClaimButtonClick);

  private void CountUp() {
    Tweens.Pause(CountSeconds, Panel).OnComplete(() => ClaimButton.Interactable = true);
    if (totalReward <= 0) return;
    RewardCreditsText.SetNumberWithAnimation(totalReward, CountSeconds);
    EffectHelper.Instance.ShowParticlesCoinsFall();
  }

  private void ClaimButtonClick() {
    ButtonClick.Report(this);
    ScreenHolder.Instance.CloseAllPopups();
    UpdateMediator.Instance.OnCollectRewardClick();
  }
}
