using System.Collections;
using Morvane.Game.Lobby;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Slots.Trials;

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

  /// <summary>A popup is about to open; it only comes sooner.</summary>
  protected override bool OnSpinPressed() {
    engine.RefreshTimeScale(isFastMode: true);
    return true;
  }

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

  private IEnumerator TryShowDialog() {
    yield return GameActionListenerManager.Instance.ActionSpinEnd(isWin: engine.CurrentWin > 0);
    IsFinished = true;
  }
}
