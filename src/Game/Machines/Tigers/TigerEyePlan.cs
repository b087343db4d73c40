using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Tigers;

/// <summary>The spin opens an eye.</summary>
public sealed class TigerEyePlan : SpinPlan {
  /// <summary>It is the last one, and pays this.</summary>
  public Due? Jackpot;
}
