using Morvane.Game.Hud;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Shop.Rewards;

/// <summary>A gift for a young player who has come back.</summary>
[ScreenViewPath("WelcomeBonusPopup")]
public sealed class WelcomeBonusPopupView : PrizePopupView {
  public SceneObject Panel;
  public Button _Collect;
  public Label _WinText;

  public override void Init() {
    Award(AllDefinitions.Onboarding.WELCOME_BONUS);
    // Counted in the write that owes it: else every kill before the press would bring one more.
    UserModel.Instance.UserProfileVo.WelcomeBonusCollected++;
    AnalyticsWrapper.TrackImpression(nameof(WelcomeBonusPopupView));
    _WinText.Text = StringHelper.FormatCurrency(Prize, prefix: true);
    base.Init();
  }

  public override void RenderBackground(bool normal, uint color) => base.RenderBackground(normal: false, 0x5A3838CE);

  public override void FadeIn() => PopupEntrance.SpringIn(Panel, AudioConstants.Prize);

  protected override void OnCreate() {
    base.OnCreate();
    _Collect.Click.Add(CollectButtonClick);
  }

  protected override void OnCollected(long coins) {
    ProfileHelper.LetMachineChooseBeginnersBet();
    BrainScript.TrackFreeAddCredit(coins);
  }
}
