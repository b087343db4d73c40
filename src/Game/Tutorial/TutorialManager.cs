using Morvane.Game.City;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Status;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Shop.Coins;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Wheels;
using static Morvane.Game.Tutorial.TutorialSteps;

namespace Morvane.Game.Tutorial;

/// <summary>Is asked before any offer whether a new player is to be shown something. Each answer tells whether it has.</summary>
public sealed class TutorialManager {
  private static TutorialManager? _instance;

  /// <summary>A machine has sent the player to one of the later ruins, and he hasn't been there yet.</summary>
  private bool _repairBuildingPopupDisplayed;

  private TutorialManager() {
    // A new status makes the wheel ready. Its banner is seen to the end first.
    CityStatusProgressSingleton.NewStatusShown.Add(() => RecallWhenFree(CityStatusProgress.BannerSeconds));
    UserModel.SignalProfileReplaced.Add(MeetPlayer);
  }

  public static TutorialManager Instance => _instance ??= new();

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  private static bool IsYoung => Profile.PlayerLevel <= AllDefinitions.Onboarding.ONBOARDING_COLLECT;

  public static bool IsTutorialSpinAvaiable() => Profile.TutorialFirstSpin && LuckyWheelButtonScript.IsReady() && IsYoung;

  public static bool IsTutorialReady() => IsTutorialSpinAvaiable() || !Profile.TutorialFirstSpin;

  public bool IsTutorialBankCollect() => IsYoung && !LuckyWheelButtonScript.IsReady() && IsBankIncomeReady();

  public bool ActionStartApplication() => ActionEnterToMainScreen();

  public bool ActionEnterToMainScreen() => IsFreeOn<MainMenuScreenView>() && ProcessMainScreen();

  public bool ActionEnterToCityScreen() =>
    IsFreeOn<CityBuilderScreenView>() && !CityBuilderGameLogic.Instance.IsPreviewMode() && ProcessCityScreen();

  public bool ActionEnterToSlotScreen() => IsFreeOn<LevelScreenView>() && ProcessSlotScreen();

  public bool ActionNoCredit() => IsFreeOn<LevelScreenView>() && ActionNoCreditsSlotScreen();

  /// <summary>The shop has arrived with a gift that is new to the player.</summary>
  public bool ActionShopGift() => !Quiet.IsOn && Show(CollectShopBonus);

  public bool RecallCurrentScreen() => ActionEnterToCityScreen() || ActionEnterToMainScreen() || ActionEnterToSlotScreen();

  private void RecallWhenFree(double delay) => ScreenHolder.Instance.ShowWhenFree(delay, () => RecallCurrentScreen());

  /// <summary>Who logs in may be new to the game.</summary>
  private void MeetPlayer() {
    _repairBuildingPopupDisplayed = false;
    RecallWhenFree(delay: 0);
  }

  /// <summary>A player who comes back after a long pause starts anew on whatever screen he has left.</summary>
  private static bool IsFreeOn<T>() where T : ScreenView =>
    !Quiet.IsOn && !TutorialController.IsRunning && ScreenHolder.Instance._currentScreenItem?.IsScreen<T>() == true;

  private static bool IsBankIncomeReady() => Bank.UniqId is { } bank && !Bank.IsDestroyed && CityHelper.IsRewardReady(bank);

  /// <summary>Whether the city has come to the repair of a ruin, by its place in <see cref="Ruins"/>.</summary>
  private static ref bool WasLedTo(int ruin) {
    switch (ruin) {
      case 0: return ref Profile.TutorialShowRepair;
      case 1: return ref Profile.TutorialShowRepairSaloon;
      case 2: return ref Profile.TutorialShowRepairChurch;
      default: return ref Profile.TutorialShowRepairStore;
    }
  }

  private static bool ProcessMainScreen() => !Profile.TutorialFirstSpin ? Show(SelectGame) : IsTutorialSpinAvaiable() && Show(GoToCity);

  private static bool ProcessSlotScreen() => !Profile.TutorialFirstSpin && Show(FirstSpin);

  private bool ProcessCityScreen() {
    LevelUpVo levels = ProfileHelper.LastLevelUpInfo;
    if (!Profile.TutorialBuyBuilding
      && BuildingFactory.GetUnlockedBuildings(levels.FirstLevel, levels.LastLevel, filterCanPromo: true, filterShowInShop: true).Count > 0)
      return FirstTime(ref Profile.TutorialBuyBuilding) && Show(BuyBuildingButton);
    if (IsTutorialSpinAvaiable()) return Show(SpinWheel);
    if (FirstTime(ref WasLedTo(0)) && Bank.IsDestroyed) return ShowAt(Bank, Bank.SceneStep);
    for (int i = 1; i < Ruins.Length && _repairBuildingPopupDisplayed; i++) {
      if (!FirstTime(ref WasLedTo(i))) continue;
      _repairBuildingPopupDisplayed = false;
      if (Ruins[i].IsDestroyed) return ShowAt(Ruins[i], Ruins[i].SceneStep);
    }
    return IsBankIncomeReady() && FirstTime(ref Profile.TutorialCollectBuildingCoins) && ShowAt(Bank, FirstCollectBankScene);
  }

  private bool ActionNoCreditsSlotScreen() {
    if (IsTutorialSpinAvaiable()) return Prompt<CollectFreeCoinsView>();
    for (int i = 0; i < Ruins.Length; i++) {
      if (WasLedTo(i) || !Ruins[i].IsDestroyed) continue;
      _repairBuildingPopupDisplayed |= Ruins[i] != Bank;
      return Prompt<RepairBuildingCityPopup>(prompt => prompt.SetParams(i));
    }
    if (IsTutorialBankCollect()) return Prompt<CollectFreeCoinsCityView>();
    return DailyShopBonusScript.IsFreeGiftReady() && Profile.ShopBonusCollected == 0 && Profile.SessionCounter >= 2
      && Show(FirstCollectShopBonus);
  }

  /// <summary>Sets a flag of the profile, and tells whether it was clear.</summary>
  private static bool FirstTime(ref bool flag) {
    if (flag) return false;
    flag = true;
    Profile.Save();
    return true;
  }

  private static bool Show(string step) {
    TutorialController.Instance.ShowTutorialSceneObject(step);
    return TutorialController.IsRunning;
  }

  private static bool ShowAt(Ruin ruin, string step) {
    var scene = CityBuilderGameLogic.Instance.CityBuilderScene;
    // A house that is still chosen from the last visit would collect before the player does.
    scene.UnSelectCurrentBuilding();
    scene.ShowBuilding(ruin.Building!, defaultView: true, isTutorial: true);
    return Show(step);
  }

  private static bool Prompt<T>(Action<T>? afterInit = null) where T : ScreenView {
    ScreenHolder.Instance.ShowScreen(afterInit);
    return true;
  }
}
