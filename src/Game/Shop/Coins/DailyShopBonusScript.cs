/*
 * Hands out the shop's free gift and, while that is being waited for, coins for a rewarded video.
 * The gift's timer decides which of the two containers is active: OnFrame notices when it runs out
 * and lets Refresh swap them. Both ways end in Pay, which gives the coins and saves the profile.
 * The video has a timer of its own, so watching one doesn't move the gift's countdown.
 */
using Morvane.Engine.Input;
using Morvane.Game.App.Currencies;
using Morvane.Game.Effects.Particles;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Shop.Coins;

/// <summary>Coins for nothing, every 20 hours, and between the gifts coins for watching something.</summary>
public sealed class DailyShopBonusScript : Component {
  public const string DAILY_SHOP_BONUS_TIMER_ID = "DailyShopBonusTimerId";
  public const string AD_SHOP_BONUS_TIMER_ID = "AdShopBonusTimerId";

  /// <summary>
  /// No countdown of 0 or more equals -1, so the first one is written at once.
  /// </summary>
  private long _shownSeconds = -1;

  /// <summary>Both collect the gift: the button, and the gift itself.</summary>
  public Button CollectButton, CollectGiftButton;

  /// <summary>Stands where the gift's button was.</summary>
  public RewardedButtonWidget CollectButtonWidget;
  public AdButtonEnabler AdButtonEnabler;
  public SceneObject CollectContainer, AdContainer;

  /// <summary>Shown from the first gift on.</summary>
  public SceneObject[] ObjectsToEnableDisable = [];
  public Label CoinsCollectText, NextGiftText;
  public CoinBalance Purse;
  public SceneObject CoinStartPosition;
  public ParticleEmitter Particle;

  public static bool IsFreeGiftReady() => !TimeManager.Instance.IsRunning(DAILY_SHOP_BONUS_TIMER_ID);

  public static long GetDailyBonusShopIncomeValue() => ProfileHelper.GetIncomecDailyBonussBasic();

  public static string GetDailyIncome() => StringHelper.FormatCurrency(GetDailyBonusShopIncomeValue(), prefix: false);

  private static long VideoReward =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(ProfileHelper.GetPlayerLevel(), AllDefinitions.Economy.ShopAdBonusRewards);

  /// <summary>Where the coins start to fly, in the world.</summary>
  public Vector3 GetCoinPosition() => CoinStartPosition.Position;

  /// <summary>A new player's first gift is ready at once.</summary>
  public static void RefreshOnTimeManagerInit() {
    // Leaves a wait that has already begun alone; without this line it would be cut short here.
    if (TimeManager.Instance.IsExist(DAILY_SHOP_BONUS_TIMER_ID)) return;
    // Created, then expired at once: the timer now exists but doesn't run, so the gift is ready
    // and a later call stops at the check above.
    StartWaiting();
    TimeManager.Instance.SetExpiredIfRunning(DAILY_SHOP_BONUS_TIMER_ID);
  }

  /// <summary>Takes the gift; while there is none, shows the video.</summary>
  public void CollectButtonClick() {
    if (!IsFreeGiftReady()) {
      // Collecting starts the timer, so a quick second press lands in this branch; Haste.IsSecond
      // keeps it from going on to a video.
      if (!Haste.IsSecond) WatchButtonClick();
      return;
    }
    ButtonClick.Report(this);
    SoundModelNew.Instance.Play("gift");
    long gift = GetDailyBonusShopIncomeValue();
    // Counted before Pay, whose save then takes the new count along.
    UserModel.Instance.UserProfileVo.ShopBonusCollected++;
    StartWaiting();
    Pay(gift);
    ProfileHelper.LetMachineChooseBeginnersBet();
    AnalyticsWrapper.TrackShopBonus();
    Refresh();
  }

  protected override void OnCreate() {
    RefreshOnTimeManagerInit();
    CollectButton.Click.Add(CollectButtonClick);
    CollectGiftButton.Click.Add(CollectButtonClick);
    CollectButtonWidget.Init(AD_SHOP_BONUS_TIMER_ID, showAmount: false, amount: 0);
    CollectButtonWidget.OnButtonClicked = WatchButtonClick;
  }

  protected override void OnEnable() => Refresh();

  protected override void OnFrame() {
    // The two differ when the timer has run out with the shop open; Refresh makes them equal
    // again, so it runs once for each change.
    if (IsFreeGiftReady() != CollectContainer.Active) Refresh();
    if (!AdContainer.Active) return;
    // The cast drops the fraction, 59.9 becoming 59, so the text and the ad button are renewed
    // when the whole second changes, not in each frame.
    long seconds = (long)TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(DAILY_SHOP_BONUS_TIMER_ID);
    if (seconds == _shownSeconds) return;
    _shownSeconds = seconds;
    NextGiftText.Text = $"Next gift in {DateTimeHelper.FormatDigital(seconds)}";
    AdButtonEnabler.Enable(AdsService.Instance.IsRewardedVideoInterstitialReady());
  }

  private static void StartWaiting() =>
    TimeManager.Instance.CreateTimer(DAILY_SHOP_BONUS_TIMER_ID, AllDefinitions.Economy.GetShopDailyBonusSeconds());

  private void Refresh() {
    bool isReady = IsFreeGiftReady();
    CoinsCollectText.Text = isReady ? GetDailyIncome() : StringHelper.FormatCurrency(VideoReward, prefix: false);
    CollectContainer.Active = isReady;
    AdContainer.Active = !isReady;
    // Only ever switches on: what is active stays so when the gift is gone.
    foreach (SceneObject thing in ObjectsToEnableDisable) thing.Active |= isReady;
  }

  private void WatchButtonClick() {
    ButtonClick.Report(this);
    if (TimeManager.Instance.IsRunning(AD_SHOP_BONUS_TIMER_ID)) return;
    AdsService.Instance.ShowRewardedOrSayNone(OnVideoReward);
  }

  /// <summary>
  /// The pause begins with the reward, not with the press: as long as this isn't called, the button
  /// can be tried again.
  /// </summary>
  private void OnVideoReward() {
    ButtonClick.Report(this);
    TimeManager.Instance.CreateTimer(AD_SHOP_BONUS_TIMER_ID, ServerModel.Instance.CurrentServerConfig.AdCoinsShopTimer);
    Pay(VideoReward);
  }

  private void Pay(long coins) {
    Particle.Play();
    EffectHelper.Instance.AddSoftCurrencyAnimated(coins, GetCoinPosition(), Purse.GetCoinPosition(), CurrencyDispatcher.DEFAULT);
    BrainScript.TrackFreeAddCredit(coins);
    UserModel.Instance.SaveUserProfile(forceCloud: true);
  }
}
