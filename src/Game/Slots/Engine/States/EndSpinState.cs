using System.Collections;
using Morvane.Engine.Scene;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.App.Profile;
using Morvane.Game.Bonus.LevelUps;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Rating;
using Morvane.Game.Slots.Outcome.Tools;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Tells what the spin has won and saves the player's profile.</summary>
public sealed class EndSpinState(MasterEngine engine) : SlotState(engine) {
  // While a machine is open, the profile is written once a spin and not every second.
  protected override void OnInit() => UserModel.Instance.AutoSave = false;

  protected override void OnDeInit() => UserModel.Instance.AutoSave = true;

  protected override void OnEnter() {
    if (engine.IsFeatureSpin) IsFinished = true;
    else engine.Coroutines.StartRoutine(TryShowDialog());
  }

  protected override void OnSpinPressed() => CheckDisableAutoSpin();

  protected override void OnExit() {
    long win = engine.CurrentWin;
    engine.OnWin.Dispatch(new(win, engine.TotalWinMultiplier, engine.IsFeatureSpin ? WinInfo.Type.Feature : WinInfo.Type.Normal));
    AnalyticsWrapper.ReportSpinEnd(ProfileHelper.GetSoftCurrency(), win, engine.TotalWinMultiplier, engine.IsFeatureSpin);
    bool forceCloud = win > 0 || engine.TotalWin > 0;
    if (!engine.IsFeatureSpin) {
      LevelEngineBoss.Instance.AddSpinLog(engine.SpinBet, win);
      engine.CloseAccounts();
    }
    engine.OnSpinEnd.Dispatch();
    UserModel.Instance.SaveUserProfile(forceCloud);
  }

  /// <summary>One thing at most between two spins.</summary>
  private IEnumerator TryShowDialog() {
    if (CanOpenLevelUp()) {
      yield return Wait.Seconds(1);
      yield return PopupWait.ShowAndWait(typeof(LevelUpPopupView));
    } else if (TryOpenPiggy()) {
      yield return PopupWait.UntilClosed();
    } else if (engine.CurrentWin > 0 && RateUsMediator.Instance.CanRateUse()) {
      yield return Wait.Seconds(1);
      yield return PopupWait.ShowAndWait(typeof(RateUsPopupView));
    }
    IsFinished = true;
  }

  /// <summary>Levels that come fast are rewarded in passing, except for the first of a run.</summary>
  private static bool CanOpenLevelUp() {
    LevelUpVo levelUp = ProfileHelper.LastLevelUpInfo;
    if (!levelUp.IsLevelUp) return false;
    levelUp.IsLevelUp = false;
    if (!levelUp.IsQuietLevelUp || levelUp.IsFirstLevelUpThisSession) return true;
    ListaTopScript.Instace.AnimateLevelUpReward();
    return false;
  }

  /// <summary>The spin has filled the piggy bank: the player hears of it once.</summary>
  private static bool TryOpenPiggy() {
    if (!PiggyBankHelper._isWaitingToShowOffer || !GameActionListenerManager.Instance.ActionPigyFull()) return false;
    PiggyBankHelper._isWaitingToShowOffer = false;
    return true;
  }
}
