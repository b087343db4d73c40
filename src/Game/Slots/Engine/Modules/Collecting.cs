using Morvane.Game.Slots.Engine.Reels;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Modules;

/// <summary>What a machine gathers from spin to spin. <see cref="MachineModule.CanContinue"/> is cleared before each entry.</summary>
public abstract class Collecting : MachineModule {
  /// <summary>A result that the collection asks for; none lets the brain decide.</summary>
  public virtual WinPrototypeVo? GetPrototype() => null;

  /// <summary>May exchange symbols of the strips, after the feature game did.</summary>
  public virtual CylinderSetup[] SolveCylinderSetup(CylinderSetup[] cylindersSetup) => cylindersSetup;
}
