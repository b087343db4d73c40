using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Angel;

/// <summary>The symbols that a spin completes.</summary>
public sealed class AngelPlan : SpinPlan {
  public readonly List<MiniJackpot> MiniWins = [];

  /// <summary>The mystic box, if this spin opens it.</summary>
  public Due? Box;
}

/// <param name="Collected">The symbols that the player has with this one.</param>
public sealed record MiniJackpot(int Symbol, Due Prize, int[] Collected);
