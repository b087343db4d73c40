/*
 * Gives the turn to the machine's collection until that sets CanContinue, and ends at the first
 * update where there is none.
 */
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>The machine's collection takes what it wants of the grid.</summary>
public sealed class CollectingState(MasterEngine engine, Collecting? collecting) : SlotState(engine) {
  protected override void OnEnter() {
    if (collecting == null) return;
    // Cleared before OnEnter, so the collection may set it there already.
    collecting.CanContinue = false;
    collecting.OnEnter();
  }

  protected override void OnUpdate() => IsFinished = collecting == null || collecting.CanContinue;

  protected override void OnExit() {
    if (collecting != null) collecting.OnExit();
  }

  protected override void OnSpinPressed() => CheckDisableAutoSpin();
}
