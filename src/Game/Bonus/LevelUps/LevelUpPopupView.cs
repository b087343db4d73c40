using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Motion;
using Morvane.Game.Hud;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Outcome;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Bonus.LevelUps;

/// <summary>Celebrates a new level and pays its reward, many times over to those who watch an advertisement.</summary>
[ScreenViewPath("LevelUpPopup"), KeepsPictures]
[Alone(Machine = SlotsFactory.SlotDefMultiplay)]
public sealed class LevelUpPopupView : PrizePopupView {
  /// <summary>It has left before the first coin reaches the balance.</summary>
  private const double LeaveSeconds = .45;
  private const double AutoCollectSeconds = 8, TestCollectSeconds = 2;

  /// <summary>After a video the badge flies to the reward first, which then grows and stands for a moment.</summary>
  private const double BadgeSeconds = .45, CountSeconds = 1.5, StandSeconds = .7;
  private const double HallSeconds = .25;
  private const float AboveWindow = 800;
  private static readonly Ease Leap = Eases.InBackBy(.8f);

  private bool _isWatching, _isLeaving;

  public SceneObject Hall, Panel;
  public AnimationBasic AnimationBasic;

  /// <summary>Opens once: a video in between leaves it open.</summary>
  public AnimationBasic Chest;
  public Button CloseButton, DoubleButton;
  public Label LevelText, MaxBetText, DoubleText, AdMultiplierText;
  public TextHelper CreditsText;
  public SceneObject Badge, HigherBet;

  /// <summary>Where the coins start to fly.</summary>
  public SceneObject PositionNormalCoin, PositionDoubleCoin;

  private static decimal Multiplier => (decimal)AllDefinitions.Advertisements.LEVEL_UP_DOUBLE;

  public override void Init() {
    base.Init();
    AnalyticsWrapper.TrackLevelUp();
    (_isWatching, _isLeaving) = (false, false);
    int level = ProfileHelper.GetPlayerLevel();
    long reward = ProfileHelper.TakeLevelUpReward();
    Award(reward);
    LevelText.Text = $"{level}";
    CreditsText.SetNumber(reward);
    DoubleText.Text = StringHelper.FormatCurrency((long)(Multiplier * reward), prefix: false);
    AdMultiplierText.Text = $"x{Multiplier}";
    string machine = LevelScreenView.Instance._CurrentSlotsDefinition._SlotId;
    long highestBet = ProfileHelper.GetMaxBetByPlayerLevel(level, machine);
    MaxBetText.Text = StringHelper.FormatCurrency(highestBet, prefix: false);
    HigherBet.Active = highestBet > ProfileHelper.GetMaxBetByPlayerLevel(ProfileHelper.LastLevelUpInfo.FirstLevel - 1, machine);
    DoubleButton.Object.Active = Badge.Active = AdsService.Instance.IsRewardedVideoInterstitialReady();
    RefreshButtons();
    AnimationBasic.PlayOnIndex(0, force: true);
    Chest.PlayOnIndex(0, force: true);
    if (LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) After(TestCollectSeconds, NormalButtonClick);
    else if (MasterEngine.Ins.IsAutoSpin) After(AutoCollectSeconds, NormalButtonClick);
  }

  public override void FadeIn() {
    PopupEntrance.ScaleIn(Panel, AudioConstants.Lvl_Up);
    Hall.Opacity = 0;
    Hall.FadeTo(1, HallSeconds);
  }

  public override void FadeOut() {
    base.FadeOut();
    Tweens.Kill(Panel);
    Tweens.Kill(Hall);
  }

  public override void NavigationBackClicked() => NormalButtonClick();

  protected override void OnCreate() {
    CloseButton.Click.Add(NormalButtonClick);
    DoubleButton.Click.Add(DoubleButtonClick);
  }

  private void NormalButtonClick() {
    if (_isWatching || _isLeaving) return;
    ButtonClick.Report(this);
    TakeReward();
    Pay(PositionNormalCoin, wasDoubled: false);
  }

  private void DoubleButtonClick() {
    if (_isWatching || _isLeaving) return;
    ButtonClick.Report(this);
    Forget(NormalButtonClick);
    _isWatching = true;
    RefreshButtons();
    AdsService.Instance.ShowRewardedAdOrInterstitial(OnAdReward, OnAdFailed, userCancelAction: StopWatching);
  }

  private void OnAdReward() {
    _isWatching = false;
    AnalyticsWrapper.VideoRewarded(nameof(LevelUpPopupView), (float)Multiplier);
    if (!IsOpened) return;
    TakeReward();
    Raise((long)(Multiplier * Prize));
    AnimationBasic.PlayOnIndex(1, force: true);
    CreditsText.SetNumberWithAnimation(Prize, CountSeconds, BadgeSeconds);
    After(BadgeSeconds, () => SoundModelNew.Instance.Play(AudioConstants.Coins_count));
    After(BadgeSeconds + CountSeconds, () => {
      SoundModelNew.Instance.StopSfx(AudioConstants.Coins_count);
      SoundModelNew.Instance.Play(AudioConstants.Coins_counted);
    });
    After(BadgeSeconds + CountSeconds + StandSeconds, () => Pay(PositionDoubleCoin, wasDoubled: true));
  }

  private void OnAdFailed() {
    StopWatching();
    DoubleButton.Interactable = false;
  }

  private void StopWatching() {
    _isWatching = false;
    RefreshButtons();
  }

  private void TakeReward() {
    Forget(NormalButtonClick);
    _isLeaving = true;
    RefreshButtons();
    BrainScript.TrackFreeAddCredit(Prize);
  }

  private void Pay(SceneObject coinStart, bool wasDoubled) {
    AnalyticsWrapper.ReportLevelUpReward(Prize);
    Collect(coinStart);
    var machine = LevelScreenView.Instance.CurrentLevelEngine;
    if (machine != null) machine.SetMaxBet();
    Hall.FadeTo(0, LeaveSeconds);
    Panel.MoveYTo(AboveWindow, LeaveSeconds).Ease(Leap).OnComplete(() => Leave(wasDoubled));
  }

  private void Leave(bool wasDoubled) {
    Close();
    if (!wasDoubled) AdsService.Instance.ShowInterstitial(AdsConfig.ZONE_DEFAULT);
    LevelUpVo levelUp = ProfileHelper.LastLevelUpInfo;
    GameActionListenerManager.Instance.ActionLevelUpComplete(levelUp.FirstLevel, levelUp.LastLevel);
  }

  private void RefreshButtons() => CloseButton.Interactable = DoubleButton.Interactable = !_isWatching && !_isLeaving;
}
