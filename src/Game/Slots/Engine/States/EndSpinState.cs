using System.Collections;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.App.Profile;
using Morvane.Game.Lobby;
using Morvane.Game.Lobby.TopBar;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>Tells what the spin has won and saves the player's profile.</summary>
public sealed class EndSpinState(MasterEngine engine) : SlotState(engine) {
  // While a machine is open, the profile is written once a spin and not every second.
  protected override void OnInit() => UserModel.Instance.AutoSave = false;

  protected override void OnDeInit() => UserModel.Instance.AutoSave = true;

  protected override void OnEnter() {
    if (!engine.IsFeatureSpin) PayLevelUp();
    if (!engine.IsFeatureSpin && TryOpenPiggy()) engine.Coroutines.StartRoutine(WaitForDialog());
    else IsFinished = true;
  }

  protected override void OnSpinPressed() => CheckDisableAutoSpin();

  protected override void OnExit() {
    long win = engine.CurrentWin;
    engine.OnWin.Dispatch(new(win, engine.TotalWinMultiplier, engine.IsFeatureSpin ? WinInfo.Type.Feature : WinInfo.Type.Normal));
    bool forceCloud = win > 0 || engine.TotalWin > 0;
    if (!engine.IsFeatureSpin) engine.ForgetWin();
    engine.OnSpinEnd.Dispatch();
    UserModel.Instance.SaveUserProfile(forceCloud);
  }

  private IEnumerator WaitForDialog() {
    yield return PopupWait.UntilClosed();
    IsFinished = true;
  }

  private static void PayLevelUp() {
    var levelUp = ProfileHelper.LastLevelUpInfo;
    if (!levelUp.IsLevelUp) return;
    levelUp.IsLevelUp = false;
    ListaTopScript.Instace.AnimateLevelUpReward();
  }

  /// <summary>The spin has filled the piggy bank: the player hears of it once.</summary>
  private static bool TryOpenPiggy() {
    if (!PiggyBankHelper._isWaitingToShowOffer || !GameActionListenerManager.Instance.ActionPigyFull()) return false;
    PiggyBankHelper._isWaitingToShowOffer = false;
    return true;
  }
}
