using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>What a machine gathers from spin to spin. Its turn comes when the reels have stopped, before the lines are counted.</summary>
public abstract class Collecting : MachineModule {
  public sealed override void Enter() {
    CanContinue = false;
    base.Enter();
  }

  /// <summary>A result that the collection asks for; none lets the brain decide.</summary>
  public virtual WinPrototypeVo? GetPrototype() => engine.Rules.GetPrototype();

  /// <summary>May exchange symbols of the strips, after the feature game did.</summary>
  public virtual CylinderSetup[] SolveCylinderSetup(CylinderSetup[] cylindersSetup) => cylindersSetup;
}
