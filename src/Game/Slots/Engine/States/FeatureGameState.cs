/*
 * Gives the turn to the feature game until its CanContinue is true, and ends at the first update
 * where there is none.
 */
using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>The machine's feature game has its turn.</summary>
public sealed class FeatureGameState(MasterEngine engine, FeatureGame? featureGame) : SlotState(engine) {
  protected override void OnEnter() {
    if (featureGame != null) featureGame.OnEnter();
  }

  protected override void OnUpdate() => IsFinished = featureGame == null || featureGame.CanContinue;

  protected override void OnExit() {
    if (featureGame != null) featureGame.OnExit();
  }

  protected override void OnSpinPressed() {
    // When CheckDisableAutoSpin returns true, the press is used up and the feature game doesn't
    // hear of it.
    if (!CheckDisableAutoSpin() && featureGame != null) featureGame.OnSpinPressed();
  }
}
