using Morvane.Game.App.Device;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Rules;
using Morvane.Game.LiveEvents;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Wheels;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Game.Offers;

// What sells nothing, but takes its turn among the offers.
public sealed partial class SpecialOfferManager {
  private const int MostWelcomeBonuses = 5, LastWelcomeLevel = 15;
  private const double LiveOpsPause = 7_200;

  private readonly LevelNews _levelNews = new();

  /// <summary>The reward for new levels was collected. True when something was shown.</summary>
  public bool ActionLevelUpComplete(int firstLevel, int lastLevel) => _levelNews.Tell(firstLevel, lastLevel);

  private bool TryShowNews(float showDelay, string id) => id switch {
    WELCOME_BONUS => IsWelcomeBonusDue && Show(typeof(WelcomeBonusPopupView), showDelay),
    NEW_MACHINES => LevelNews.IsWaiting && Show(typeof(LevelUpUnlockSlotView), showDelay, OnlyHere(() => LevelNews.TellOfMachines())),
    LIVE_OPS => TryShowLiveOps(showDelay),
    CROSS_PROMO_REWARD => CrossPromo.Instance.TryToGetReward(out _),
    UPDATE_NEW_VERSION => UpdateMediator.Instance.TryToShowUpdateVersionWindow() && Show(typeof(UpdateVersionPopupView), showDelay),
    UPDATE_NEW_VERSION_REWARD => UpdateMediator.Instance.TryToShowRewardFromUpdate() && Show(typeof(UpdateRewardScreenView), showDelay),
    _ => false,
  };

  private static bool IsWelcomeBonusDue =>
    !LuckyWheelButtonScript.IsReady() && Profile.WelcomeBonusCollected <= MostWelcomeBonuses && Profile.PlayerLevel <= LastWelcomeLevel;

  /// <summary>An event is announced only to a player who has nothing to collect, and the coins to play it.</summary>
  private bool TryShowLiveOps(float showDelay) {
    if (LiveOpsController.Instance.EventStartPopupID is not { } popup) return false;
    string machine = GameModel.Instance.GameState.LiveOps.SlotID, timer = $"liveOp_timer_{machine}";
    if (TimeManager.Instance.IsRunning(timer) || LuckyWheelButtonScript.IsReady() || CityHelper.GetCityReadyForRewardTime() <= 0
      || ProfileHelper.GetSoftCurrency() < CityHelper.GetCityInfo().DailySoftCurrencyIncomeTotal) return false;
    // A tournament's popup shows a prize pool, and the first is there after one step of the opponents.
    if (machine == LiveOpsConfig.Tournaments) showDelay += AllDefinitions.Social.JACKPOT_SOCIAL_PLAYER_UPDATE;
    return Show(popup, showDelay, OnlyHere(() => {
      TimeManager.Instance.CreateTimer(timer, LiveOpsPause);
      LiveOpsController.Instance.EventStartPopupID = null;
      ScreenHolder.Instance.ShowScreen(popup);
    }));
  }

  /// <summary>For what the lobby tells at every return until it was heard: it doesn't follow a player who has chosen a machine meanwhile.</summary>
  private static Action OnlyHere(Action show) {
    ScreenItem? screen = ScreenHolder.Instance._currentScreenItem;
    return () => {
      if (ScreenHolder.Instance._currentScreenItem == screen) show();
    };
  }

  private bool Show(Type popup, float showDelay, Action? show = null) {
    ShowScreen(showDelay, show ?? (() => ScreenHolder.Instance.ShowScreen(popup)), popup);
    return true;
  }
}
