using System.Collections;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Offers;
using Morvane.Game.Services.Rating;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Slots.Trials;

namespace Morvane.Game.Lobby;

// What may come between two spins.
public sealed partial class GameActionListenerManager {
  private const double PauseAfterSpin = 1, TestCloseSeconds = 2;

  /// <summary>
  /// A spin outside a feature is over. Shows one thing at most: a new level, the full piggy bank, what has waited for a pause, or
  /// the question for a rating. The routine ends when no popup is open.
  /// </summary>
  public IEnumerator ActionSpinEnd(bool isWin) {
    if (CanOpenLevelUp()) {
      yield return Wait.Seconds(PauseAfterSpin);
      ScreenHolder.Instance.ShowScreen<LevelUpPopupView>();
    } else if (!TryOpenPiggy() && !ScreenHolder.Instance.ShowWaiting() && CanOpenRateUs(isWin)) {
      yield return Wait.Seconds(PauseAfterSpin);
      RateUsMediator.Instance.TryShowRateDialog();
    }
    if (LevelEngineBoss.Instance.IS_AUTO_TEST_MODE) CloseForTheTester();
    // A popup may lead away from the machine: autoplay must not begin a spin that nobody would see.
    while (ScreenHolder.Instance._openedPopups.Count > 0 || ScreenHolder.Instance.IsLeaving) yield return null;
  }

  /// <summary>An unattended test says no to the piggy bank and to the rating; autoplay goes on behind them.</summary>
  private static void CloseForTheTester() {
    ScreenView? popup =
      ScreenHolder.Instance._openedPopups.Find(open => open.IsScreen<PigyFullPopupView>() || open.IsScreen<RateUsPopupView>())?.Screen;
    if (popup == null) return;
    CallBackManager.Instance.AddCallBack(TestCloseSeconds, () => {
      if (popup.IsOpened) ScreenHolder.Instance.NavigationBackClicked();
    });
  }

  /// <summary>Levels that come fast are rewarded in passing, except for the first of a run.</summary>
  private static bool CanOpenLevelUp() {
    LevelUpVo levelUp = ProfileHelper.LastLevelUpInfo;
    if (!levelUp.IsLevelUp) return false;
    levelUp.IsLevelUp = false;
    if (!levelUp.IsQuietLevelUp || levelUp.IsFirstLevelUpThisSession) return true;
    LevelNews.Keep(levelUp.FirstLevel);
    ListaTopScript.Instace.AnimateLevelUpReward();
    return false;
  }

  /// <summary>A spin has filled the piggy bank: the player hears of it once.</summary>
  private bool TryOpenPiggy() {
    if (!PiggyBankHelper._isWaitingToShowOffer || !ActionPigyFull()) return false;
    PiggyBankHelper._isWaitingToShowOffer = false;
    return true;
  }

  private static bool CanOpenRateUs(bool isWin) => isWin && RateUsMediator.Instance.CanRateUse();
}
