using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>The spin brings a symbol for its bar, the free spins, or both.</summary>
public sealed class AphroditePlan : SpinPlan {
  public DropSymbolInfo? Drop;

  /// <summary>How many of that symbol its bar holds with this one.</summary>
  public int Count;

  /// <summary>What the bar pays, if it is full now.</summary>
  public Due? BarPrize;

  /// <summary>The share of the jackpot that the free spins end with; none when they don't start.</summary>
  public Due? Jackpot;

  /// <summary>The whole jackpot, in the moment in which they were won.</summary>
  public long JackpotValue;

  /// <summary>The spins that the player is told of. With the last wild they end, also sooner.</summary>
  public int SpinsCount;

  /// <summary>How many wilds have come in all, after each of the spins.</summary>
  public readonly Queue<int> WildCounts = [];
}

/// <summary>A symbol to collect, and where it lands.</summary>
/// <param name="DesiredIndexSymbolTypes">Its place in the grid.</param>
/// <param name="DesiredIndexInCylinder">Its row, the lowest first.</param>
/// <param name="BetMultiplierSymbolCollected">What its full bar pays, in bets.</param>
public sealed record DropSymbolInfo(
  int SymbolType, int DesiredIndexSymbolTypes, int CylinderIndex, int DesiredIndexInCylinder, double BetMultiplierSymbolCollected);
