using Morvane.Game.Slots.Engine;
using Morvane.Game.Wheels.Turning;

namespace Morvane.Game.Machines.ChipRunner;

/// <summary>Stops at the field of the spin's plan.</summary>
public sealed class ChipWheel : GlowingWheel {
  public override int GetRandomId() => ((ChipWheelPlan)MasterEngine.Ins.Plan!).Field;
}
