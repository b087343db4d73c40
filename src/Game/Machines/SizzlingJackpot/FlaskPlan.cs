using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>The flasks of one spin, reel by reel.</summary>
public sealed class FlaskPlan : SpinPlan {
  /// <param name="Wheel">It found its glass full, and has burst it.</param>
  public sealed record Flask(Vector2IntSer Cell, int Type, JackpotWheelTurn? Wheel);

  public readonly List<Flask> Flasks = [];
}
