/*
 * Starts the show of the grid's wins on entry and lasts until WinShow stops running, or ends at
 * once when no lines pay.
 */
namespace Morvane.Game.Slots.Engine.States;

/// <summary>Counts what the grid pays and shows it line by line.</summary>
public sealed class ProccessWinState(MasterEngine engine) : SlotState(engine) {
  protected override void OnEnter() {
    if (engine.CanProccessWinState && engine.PaysLines) engine.ShowGrid();
    else IsFinished = true;
  }

  protected override void OnUpdate() {
    if (engine.WinShow.IsRunning) return;
    // No update follows once this is set, so the signal below goes out once.
    IsFinished = true;
    if (engine.TotalWin >= 1) engine.OnWinAnimEnd.Dispatch();
  }

  protected override void OnExit() => engine.WinShow.Stop();

  protected override bool OnSpinPressed() => engine.WinShow.Hurry();
}
