using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>The machine's feature game has its turn.</summary>
public sealed class FeatureGameState(MasterEngine engine, FeatureGame? featureGame) : SlotState(engine) {
  protected override void OnEnter() => featureGame?.OnEnter();

  protected override void OnUpdate() => IsFinished = featureGame is null or { CanContinue: true };

  protected override void OnExit() => featureGame?.OnExit();

  protected override void OnSpinPressed() {
    if (!CheckDisableAutoSpin()) featureGame?.OnSpinPressed();
  }
}
