using Morvane.Game.Data.Machines;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Bonus.Celebrations;

/// <summary>
/// Celebrates what the running spin has won. The first press goes to the end of the count, the second one closes it; for watching
/// a video the win is doubled. The machine pays, not this popup.
/// </summary>
[Alone(Machine = SlotsFactory.SlotDefMultiplay)]
public abstract class WinPopupView : ScreenView {
  private const double AutoCollectSeconds = 13, TestSkipSeconds = 2, TestCollectSeconds = 3.5, EnterSeconds = .4;
  private const double DoublingSeconds = 1.5, StandSeconds = 1.2;

  private enum CloseStep { SKIP, COLLECT, DONE }

  private CloseStep m_CanCloseStep;
  private bool _isDoubled;

  public CelebrationPanel Panel;
  public Button SkipButton, CollectButton, DoubleButton;
  public Label DoubleButtonText;

  /// <summary>Holds the buttons that come when the count has ended.</summary>
  public SceneObject Buttons;

  /// <summary>Coins rain when the count has ended.</summary>
  public bool CoinsFall;

  public override void SetSampleParams() => Panel.StartAnimation(40 * MasterEngine.Ins.Bet);

  public override void Init() {
    (m_CanCloseStep, _isDoubled) = (CloseStep.SKIP, false);
    base.Init();
    CollectButton.Interactable = true;
    ShowButtons(isOver: false);
    Panel.StartAnimation(MasterEngine.Ins.TotalWin);
    if (LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) {
      After(TestSkipSeconds, Skip);
      After(TestCollectSeconds, Collect);
    } else if (GoesOnByItself) {
      After(AutoCollectSeconds, Collect);
    }
  }

  public override void FadeIn() => PopupEntrance.ScaleIn(Panel.Object, sound: "", EnterSeconds);

  public override void FadeOut() {
    base.FadeOut();
    m_CanCloseStep = CloseStep.DONE;
    var bar = MasterEngine.Ins.ListaBot;
    bar.Gather(Panel.CoinsText).OnComplete(() => bar.RefreshWin(withAnimation: false, timeAnim: 0));
  }

  public override bool AnswersItself => true;

  public override bool CanClose() => m_CanCloseStep == CloseStep.DONE;

  public override void NavigationBackClicked() {
    if (SkipButton.Object.Active) Skip();
    else if (CollectButton.Interactable) Collect();
  }

  /// <summary>What one video makes of the win.</summary>
  protected abstract float DoubleMultiplier { get; }

  protected virtual bool OffersDouble => AdsService.Instance.IsRewardedVideoInterstitialReady();

  /// <summary>In autoplay, also when a tournament's horn has ended it.</summary>
  private static bool GoesOnByItself => MasterEngine.Ins.IsAutoSpin || MasterEngine.Ins.TakesNoSpins;

  protected override void OnCreate() {
    SkipButton.Click.Add(Skip);
    CollectButton.Click.Add(Collect);
    DoubleButton.Click.Add(Double);
    Panel.Completed.Add(AnimationCompleted);
  }

  private void AnimationCompleted() {
    m_CanCloseStep = CloseStep.COLLECT;
    if (_isDoubled) {
      After(StandSeconds, Leave);
      return;
    }
    DoubleButton.Object.Active = OffersDouble;
    DoubleButtonText.Text = StringHelper.FormatCurrency(GetDoubleReward(), prefix: false);
    ShowButtons(isOver: true);
    if (CoinsFall) EffectHelper.Instance.RainCoinsIn(Panel.Rain);
  }

  private void Skip() {
    if (m_CanCloseStep == CloseStep.COLLECT) {
      Leave();
      return;
    }
    ButtonClick.Report(this);
    if (!LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) Forget(Collect);
    if (GoesOnByItself) After(AutoCollectSeconds, Collect);   // whoever has hurried it may have left
    Panel.Skip();
  }

  private void Double() {
    ButtonClick.Report(this);
    Forget(Collect);
    DoubleButton.Object.Active = CollectButton.Interactable = false;
    AnalyticsWrapper.VideoRewarded(GetType().Name, DoubleMultiplier);
    AdsService.Instance.ShowRewardedAdOrInterstitial(OnAddVideoReward, KeepWin, KeepWin);
  }

  /// <summary>Counts on to the doubled win, shows it for a moment and leaves.</summary>
  private void OnAddVideoReward() {
    if (m_CanCloseStep != CloseStep.COLLECT) return;
    MasterEngine.Ins.CurrentWin = MasterEngine.Ins.TotalWin = GetDoubleReward();
    (m_CanCloseStep, _isDoubled) = (CloseStep.SKIP, true);
    ShowButtons(isOver: false);
    Panel.CountOn(MasterEngine.Ins.TotalWin, DoublingSeconds);
  }

  private void KeepWin() => CollectButton.Interactable = true;

  private long GetDoubleReward() => (long)MathHelper.RoundToSignificantDigits((double)DoubleMultiplier * MasterEngine.Ins.TotalWin, 2);

  private void Collect() {
    Leave();
    AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_DEFAULT);
  }

  private void Leave() => ButtonClick.Close(this, nameof(Collect));

  private void ShowButtons(bool isOver) {
    SkipButton.Object.Active = !isOver;
    Buttons.Active = isOver;
  }
}

[ScreenViewPath("BigWinPopup")]
public sealed class BigWinPopupView : WinPopupView {
  protected override float DoubleMultiplier => AllDefinitions.Advertisements.BIG_WIN_DOUBLE;
}

[ScreenViewPath("MegaWinPopup")]
public sealed class MegaWinPopupView : WinPopupView {
  protected override float DoubleMultiplier => AllDefinitions.Advertisements.MEGA_WIN_DOUBLE;
}

[ScreenViewPath("HugeWinPopup")]
public sealed class HugeWinPopupView : WinPopupView {
  protected override bool OffersDouble => true;
  protected override float DoubleMultiplier => AllDefinitions.Advertisements.MEGA_WIN_DOUBLE;
}
