using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Baskets;

/// <summary>
/// Three baskets on the reels bring 25 to pick from, and the third fruit of a kind wins. The grid names the prize; whichever baskets
/// the player opens, they lead to it.
/// </summary>
[RulesOf("RezaRuzezNew")]
public sealed class RezaRuzezRules : MachineRules {
  public const int Kinds = 5, FruitsToWin = 3;

  /// <summary>Two of every kind, and one more.</summary>
  public const int MostPicks = Kinds * (FruitsToWin - 1) + 1;

  private const int BetsPerKind = 10;

  /// <summary>How many of each kind lie in the baskets.</summary>
  private static readonly int[] Pool = [7, 6, 5, 4, 3];

  public static int MultiplierOf(WinPrototypeVo grid) => (int)grid.GetParameter(PrototypeConsts.FeatureMultiplier);

  /// <summary>The kind that pays so many bets, or else the cheapest.</summary>
  public static int PrepareWinSymbol(int multiplier) => multiplier is 20 or 30 or 40 or 50 ? multiplier / BetsPerKind : 1;

  public static long PrizeOf(int fruit, long bet) => bet * BetsPerKind * fruit;

  /// <summary>All fruits in the order in which they are shown: first the picks, of which the last wins, then the other baskets.</summary>
  public static List<int> PrepareSymbolList(int winner, int picks) {
    var kinds = Enumerable.Range(1, Kinds);
    List<int> decoys = [.. kinds.Where(kind => kind != winner).SelectMany(kind => Enumerable.Repeat(kind, FruitsToWin - 1))];
    List<int> picked = [.. Randomizer.RandomFromList(decoys, picks - FruitsToWin), winner, winner];
    Randomizer.ShuffleList(picked);
    picked.Add(winner);

    List<int> rest = [.. kinds.SelectMany(kind => Enumerable.Repeat(kind, Pool[kind - 1] - picked.Count(fruit => fruit == kind)))];
    Randomizer.ShuffleList(rest);
    return [.. picked, .. rest];
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) =>
    grid.IsMarked(Markers.FeatureStart) ? new() { Win = PrizeOf(PrepareWinSymbol(MultiplierOf(grid)), Bet) } : null;
}
