using Morvane.Game.App.Currencies;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Outcome;

/// <summary>
/// All that a spin brings beyond its lines, decided before a reel moves. The machine owes it from that moment on, and its modules
/// only show it. A machine's own kind of plan adds what they need for that: a symbol, the field of a wheel.
/// </summary>
public class SpinPlan {
  /// <summary>The grids of the free spins, in their order.</summary>
  public readonly Queue<WinPrototypeVo> Spins = [];

  /// <summary>Coins that join the win of the spin, to be collected or gambled with it. All that the free spins pay belongs here.</summary>
  public long Win;

  /// <summary>Whether the lines of the spin itself are paid.</summary>
  public bool PaysLines = true;

  /// <summary>Coins that go straight to the balance, such as a jackpot; below 0 they are taken from it.</summary>
  public readonly List<Due> Prizes = [];

  /// <summary>Spins and wins of which the player will choose one.</summary>
  public readonly List<SpinPlan> Choices = [];

  /// <summary>The win, however the player chooses.</summary>
  public long SureWin => Win + (Choices.Count == 0 ? 0 : Choices.Min(choice => choice.Win));

  public Due AddPrize(long coins, string reason = CurrencyDispatcher.DEFAULT) {
    Prizes.Add(new() { Coins = coins, Reason = reason });
    return Prizes[^1];
  }

  /// <summary>Takes over the spins and the win of one choice and forgets the others.</summary>
  public virtual void Choose(int choice) {
    foreach (var grid in Choices[choice].Spins) Spins.Enqueue(grid);
    Win += Choices[choice].Win;
    Choices.Clear();
  }
}
