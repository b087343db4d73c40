using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Device;
using Morvane.Game.App.Popups;
using Morvane.Game.App.Profile;
using Morvane.Game.App.Sound;
using Morvane.Game.Data;
using Morvane.Game.Effects;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;

namespace Morvane.Game.Shop.Coins;

/// <summary>Coins for nothing, every 20 hours, and between the gifts coins for watching something.</summary>
public sealed class DailyShopBonusScript : Component {
  public const string DAILY_SHOP_BONUS_TIMER_ID = "DailyShopBonusTimerId";
  public const string AD_SHOP_BONUS_TIMER_ID = "AdShopBonusTimerId";

  private const double HasteSeconds = .8;

  private long _shownSeconds = -1;

  public Button CollectGiftButton;

  /// <summary>Stands where the gift's button was.</summary>
  public RewardedButtonWidget CollectButtonWidget;
  public AdButtonEnabler AdButtonEnabler;
  public SceneObject CollectContainer, AdContainer;
  public Label CoinsCollectText, NextGiftText;
  public CoinBalance Purse;
  public SceneObject CoinStartPosition;
  public ParticleEmitter Particle;

  public static bool IsFreeGiftReady() => !TimeManager.Instance.IsRunning(DAILY_SHOP_BONUS_TIMER_ID);

  public static long GetDailyBonusShopIncomeValue() => ProfileHelper.GetIncomecDailyBonussBasic();

  private static long VideoReward =>
    LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(ProfileHelper.GetPlayerLevel(), AllDefinitions.Economy.ShopAdBonusRewards);

  public void CollectButtonClick() {
    ButtonClick.Report(this);
    if (!IsFreeGiftReady()) return;
    SoundModelNew.Instance.Play("gift");
    long gift = GetDailyBonusShopIncomeValue();
    UserModel.Instance.UserProfileVo.ShopBonusCollected++;
    TimeManager.Instance.CreateTimer(DAILY_SHOP_BONUS_TIMER_ID, AllDefinitions.Economy.GetShopDailyBonusSeconds());
    Pay(gift);
    LetMachineChooseBet();
    Refresh();
    // A second press in haste is not meant for the button that comes now.
    CollectButtonWidget.SetInteractable(false);
    CallBackManager.Instance.AddCallBack(HasteSeconds, () => CollectButtonWidget.SetInteractable(true));
  }

  protected override void OnCreate() {
    CollectGiftButton.Click.Add(CollectButtonClick);
    CollectButtonWidget.Init(AD_SHOP_BONUS_TIMER_ID, false, 0);
    CollectButtonWidget.OnButtonClicked = WatchButtonClick;
  }

  protected override void OnEnable() => Refresh();

  protected override void OnFrame() {
    if (IsFreeGiftReady() != CollectContainer.Active) Refresh();
    if (!AdContainer.Active) return;
    long seconds = (long)TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(DAILY_SHOP_BONUS_TIMER_ID);
    if (seconds == _shownSeconds) return;
    _shownSeconds = seconds;
    NextGiftText.Text = $"Next gift in {DateTimeHelper.FormatDigital(seconds)}";
    AdButtonEnabler.Enable(AdsService.Instance.IsRewardedVideoInterstitialReady());
  }

  private void Refresh() {
    bool isReady = IsFreeGiftReady();
    CoinsCollectText.Text = StringHelper.FormatCurrency(isReady ? GetDailyBonusShopIncomeValue() : VideoReward, false);
    CollectContainer.Active = isReady;
    AdContainer.Active = !isReady;
  }

  private void WatchButtonClick() {
    ButtonClick.Report(this);
    if (TimeManager.Instance.IsRunning(AD_SHOP_BONUS_TIMER_ID)) return;
    if (AdsService.Instance.IsRewardedVideoInterstitialReady()) AdsService.Instance.ShowRewardedAdOrInterstitial(OnVideoReward, null, null);
    else ScreenHolder.Instance.ShowScreen<NoAdsPopupView>();
  }

  private void OnVideoReward() {
    TimeManager.Instance.CreateTimer(AD_SHOP_BONUS_TIMER_ID, ServerModel.Instance.CurrentServerConfig.AdCoinsShopTimer);
    Pay(VideoReward);
  }

  private void Pay(long coins) {
    Particle.Play();
    EffectHelper.Instance.AddSoftCurrencyAnimated(coins, CoinStartPosition.Position, Purse.GetCoinPosition(), CurrencyDispatcher.DEFAULT);
    UserModel.Instance.SaveUserProfile(true);
  }

  /// <summary>New players find a bet that suits their coins at the next machine.</summary>
  private static void LetMachineChooseBet() {
    if (ProfileHelper.GetPlayerLevel() > AllDefinitions.Onboarding.ONBOARDING_COLLECT) return;
    GameModel.Instance.GameState.CanAutoSetbetOnStart = true;
    GameModel.Instance.Save(false);
  }
}
