using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Lucky;

/// <summary>Free spins in which pots of gold land and stay.</summary>
public sealed class LuckyPlan : SpinPlan {
  /// <summary>What the new pots of each spin pay, in the order of the spins.</summary>
  public readonly Queue<long> Wins = [];
}
