namespace Morvane.Game.Slots.Engine.States;

/// <summary>Tells what the spin has won.</summary>
public sealed class EndSpinState(MasterEngine engine) : SlotState(engine) {
  protected override void OnEnter() => IsFinished = true;

  protected override void OnSpinPressed() => CheckDisableAutoSpin();

  protected override void OnExit() {
    long win = engine.CurrentWin;
    engine.OnWin.Dispatch(new(win, engine.TotalWinMultiplier, engine.IsFeatureSpin ? WinInfo.Type.Feature : WinInfo.Type.Normal));
    if (!engine.IsFeatureSpin) engine.ForgetWin();
    engine.OnSpinEnd.Dispatch();
  }
}
