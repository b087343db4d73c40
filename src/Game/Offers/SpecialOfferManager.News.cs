using Morvane.Game.App.Device;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.LiveEvents;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Services.Updates;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.Trials;
using Morvane.Game.Wheels;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Game.Offers;

// What sells nothing, but takes its turn among the offers.
public sealed partial class SpecialOfferManager {
  private const int MostWelcomeBonuses = 5, LastWelcomeLevel = 15;
  private const double LiveOpsPause = 7_200;

  private bool tooMuchExtraCurViewShowed;

  /// <summary>Tells what new levels have opened: machines, or else that gems want spending, or else buildings.</summary>
  /// <returns>Whether something was shown.</returns>
  public bool ActionLevelUpComplete(int firstLevel, int lastLevel) {
    string openMachine = LevelScreenView.Instance._CurrentSlotsDefinition?._SlotId ?? SlotsFactory.SlotDefMultiplay;
    if (SlotsFactory.GetUnlockSlotByLevelAndSlot(openMachine, firstLevel, lastLevel) is { Count: > 0 } machines) {
      ScreenHolder.Instance.ShowScreen<LevelUpUnlockSlotView>(view => view.SetParams(machines));
      return true;
    }
    // It leads to the city by the hand, and an unattended test wouldn't find back.
    bool mayLeadAway = !Quiet.IsOn && !LevelEngineBoss.Instance.IS_AUTO_TEST_MODE;
    if (mayLeadAway && !tooMuchExtraCurViewShowed && Profile.PlayerLevel >= AllDefinitions.Onboarding.START_LEVEL_TOO_MUCH_EXTRA_CURRENCY
      && CityHelper.GetIsMostExpensCostExceeded()) {
      tooMuchExtraCurViewShowed = true;
      ScreenHolder.Instance.ShowScreen<LevelUpTooMuchExtraCurrencyView>();
      return true;
    }
    var buildings = BuildingFactory.GetUnlockedBuildings(firstLevel, lastLevel, filterCanPromo: true, filterShowInShop: true);
    if (buildings.Count == 0) return false;
    ScreenHolder.Instance.ShowScreen<LevelUpUnlockBuildingView>(view => view.SetParams(buildings));
    return true;
  }

  private bool TryShowNews(float showDelay, string id) => id switch {
    WELCOME_BONUS => IsWelcomeBonusDue && Show(typeof(WelcomeBonusPopupView), showDelay),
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
    ShowScreen(showDelay, () => {
      TimeManager.Instance.CreateTimer(timer, LiveOpsPause);
      LiveOpsController.Instance.EventStartPopupID = null;
      ScreenHolder.Instance.ShowScreen(popup);
    }, popup);
    return true;
  }

  private bool Show(Type popup, float showDelay) {
    ShowScreen(showDelay, () => ScreenHolder.Instance.ShowScreen(popup), popup);
    return true;
  }
}
