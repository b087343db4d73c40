using Morvane.Engine.Scene;
using Morvane.Engine.UI;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Effects;
using Morvane.Game.Foundation.Numbers;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Lobby;
using Morvane.Game.Lobby.TopBar;

namespace Morvane.Game.Shop.Coins;

/// <summary>Coins for nothing, every 20 hours.</summary>
public sealed class DailyShopBonusScript : Component {
  public const string DAILY_SHOP_BONUS_TIMER_ID = "DailyShopBonusTimerId";

  private long _shownSeconds = -1;

  public Button CollectGiftButton;
  public SceneObject CollectContainer, AdContainer;
  public Label CoinsCollectText, NextGiftText;
  public CoinBalance Purse;
  public SceneObject CoinStartPosition;
  public ParticleEmitter Particle;

  public static bool IsFreeGiftReady() => !TimeManager.Instance.IsRunning(DAILY_SHOP_BONUS_TIMER_ID);

  public static long GetDailyBonusShopIncomeValue() => ProfileHelper.GetIncomecDailyBonussBasic();

  public void CollectButtonClick() {
    ButtonClick.Report(this);
    if (!IsFreeGiftReady()) return;
    long gift = GetDailyBonusShopIncomeValue();
    UserModel.Instance.UserProfileVo.ShopBonusCollected++;
    TimeManager.Instance.CreateTimer(DAILY_SHOP_BONUS_TIMER_ID, AllDefinitions.Economy.GetShopDailyBonusSeconds());
    Pay(gift);
    LetMachineChooseBet();
    Refresh();
  }

  protected override void OnCreate() => CollectGiftButton.Click.Add(CollectButtonClick);

  protected override void OnEnable() => Refresh();

  protected override void OnFrame() {
    if (IsFreeGiftReady() != CollectContainer.Active) Refresh();
    if (!AdContainer.Active) return;
    long seconds = (long)TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(DAILY_SHOP_BONUS_TIMER_ID);
    if (seconds == _shownSeconds) return;
    _shownSeconds = seconds;
    NextGiftText.Text = DateTimeHelper.FormatDigital(seconds);
  }

  private void Refresh() {
    bool isReady = IsFreeGiftReady();
    CoinsCollectText.Text = StringHelper.FormatCurrency(GetDailyBonusShopIncomeValue(), false);
    CollectContainer.Active = isReady;
    AdContainer.Active = !isReady;
  }

  private void Pay(long coins) {
    Particle.Play();
    EffectHelper.Instance.AddSoftCurrencyAnimated(coins, CoinStartPosition.Position, Purse.GetCoinPosition(), CurrencyDispatcher.DEFAULT);
  }

  /// <summary>New players find a bet that suits their coins at the next machine.</summary>
  private static void LetMachineChooseBet() {
    if (ProfileHelper.GetPlayerLevel() > AllDefinitions.Onboarding.ONBOARDING_COLLECT) return;
    GameModel.Instance.GameState.CanAutoSetbetOnStart = true;
    GameModel.Instance.Save(false);
  }
}
