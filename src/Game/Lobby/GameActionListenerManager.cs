using Morvane.Game.Bonus.Celebrations;
using Morvane.Game.City.Screen;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Offers;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Products;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Tutorial;

namespace Morvane.Game.Lobby;

/// <summary>Every floor tells here of the moments at which something may be shown. The tutorial has the first word, then the offers.</summary>
public sealed partial class GameActionListenerManager {
  private readonly SpecialOfferManager _specialOfferManager = SpecialOfferManager.Instance;
  private readonly TutorialManager _tutorialManager = TutorialManager.Instance;
  private bool _hasStarted;

  private GameActionListenerManager() {
    ScreenHolder.Instance.SIGNAL_SCREEN_CHANGED.Add(OnScreenChange);
    ScreenHolder.Instance.SIGNAL_CLOSE_POPUP.Add(OnPopupClosed);
  }

  public static GameActionListenerManager Instance { get; private set; }

  /// <summary>A step of the start: after the player's city is there, before the main menu is shown.</summary>
  public static void Init() => Instance = new();

  public void ActionStartApplication() =>
    TutorialFirst(_tutorialManager.ActionStartApplication(), _specialOfferManager.ActionStartApplication);

  /// <summary>The player is back after so long that it counts as a new start.</summary>
  public void ActionStartApplicationVirtual() {
    AnalyticsWrapper.TrackSessionStartVirtual();
    ActionStartApplication();
  }

  public void ActionEnterToMainScreen() =>
    TutorialFirst(_tutorialManager.ActionEnterToMainScreen(), _specialOfferManager.ActionEnterToMainScreen);

  public void ActionEnterToCityScreen() =>
    TutorialFirst(_tutorialManager.ActionEnterToCityScreen(), _specialOfferManager.ActionEnterToCityScreen);

  /// <summary>No offer greets a player at a machine.</summary>
  public void ActionEnterToSlotScreen() => TutorialFirst(_tutorialManager.ActionEnterToSlotScreen(), offers: null);

  /// <summary>The coins don't cover the bet.</summary>
  public void ActionNoCredits() {
    AnalyticsWrapper.TrackActionNoCredits();
    AnalyticsWrapper.TrackSpinEnd("action_no_credit");
    TutorialFirst(_tutorialManager.ActionNoCredit(), _specialOfferManager.ActionNoCredits);
  }

  /// <summary>The shop has opened on a gift that a new player is to be shown. True when the tutorial does.</summary>
  public bool ActionShopGift() => _tutorialManager.ActionShopGift();

  public void ActionShopClose() {
    if (!IsTutorialRunning()) _specialOfferManager.ActionShopClose();
  }

  public void ActionRespinButttonClick() {
    if (!IsTutorialRunning()) _specialOfferManager.ActionRespinButttonClick();
  }

  public void ActionFocusedApplication() {
    if (!IsTutorialRunning()) _specialOfferManager.ActionFocusedApplication();
  }

  /// <summary>A bet has filled the piggy bank. True when something was shown.</summary>
  public bool ActionPigyFull() => !IsTutorialRunning() && _specialOfferManager.ActionPigyFull();

  /// <summary>The reward for new levels was collected. True when something was shown.</summary>
  public bool ActionLevelUpComplete(int firstLevel, int lastLevel) =>
    !IsTutorialRunning() && _specialOfferManager.ActionLevelUpComplete(firstLevel, lastLevel);

  private void TutorialFirst(bool tutorialActed, Action? offers) {
    if (tutorialActed) _specialOfferManager.ClearAllWaitActions();
    else offers?.Invoke();
  }

  /// <summary>While it runs, the offers that wait are dropped as well.</summary>
  private bool IsTutorialRunning() {
    if (TutorialController.IsRunning) _specialOfferManager.ClearAllWaitActions();
    return TutorialController.IsRunning;
  }

  private void OnScreenChange(ScreenItem screenItem) {
    if (screenItem.IsScreen<CityBuilderScreenView>()) ActionEnterToCityScreen();
    else if (screenItem.IsScreen<MainMenuScreenView>()) MainMenuShown();
    else if (screenItem.IsScreen<LevelScreenView>()) ActionEnterToSlotScreen();
  }

  /// <summary>Its first showing is the start, and no more than that: a second action would drop the offers of the first.</summary>
  private void MainMenuShown() {
    if (_hasStarted) ActionEnterToMainScreen();
    else ActionStartApplication();
    _hasStarted = true;
  }

  private void OnPopupClosed(ScreenItem screenItem, bool actionCloseAll) {
    Action? offer =
      screenItem.IsScreen<HugeWinPopupView>() ? _specialOfferManager.ActionHugeWinCollected :
      screenItem.IsScreen<MegaWinPopupView>() ? _specialOfferManager.ActionMegaWinCollected :
      screenItem.IsScreen<BigWinPopupView>() ? _specialOfferManager.ActionBigWinCollected : null;
    if (offer is not null && PurchaseHelper.GetActualOfferBestDealProducts().Count > 0 && !IsTutorialRunning()) offer();
  }
}
