using Morvane.Game.Slots.Engine.Modules;

namespace Morvane.Game.Slots.Engine.States;

/// <summary>One of the machine's modules has its turn, for as long as it likes.</summary>
public abstract class ModuleState(MasterEngine engine) : SlotState(engine) {
  protected abstract MachineModule? Module { get; }

  protected override void OnEnter() {
    if (Module != null) Module.Enter();
  }

  protected override void OnUpdate() => IsFinished = Module == null || Module.CanContinue;

  protected override void OnExit() {
    if (Module == null) return;
    Module.Exit();
    engine.WinShow.Stop();
  }

  protected override bool OnSpinPressed() => Module != null && Module.SpinPressed();
}

/// <summary>The machine's collection takes what it wants of the grid.</summary>
public sealed class CollectingState(MasterEngine engine) : ModuleState(engine) {
  protected override MachineModule? Module => engine.collecting;
}

/// <summary>The machine's feature game starts, goes on or ends.</summary>
public sealed class FeatureGameState(MasterEngine engine) : ModuleState(engine) {
  protected override MachineModule? Module => engine.featureGame;
}
