using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData;

/// <summary>Cells whose symbol is settled before the others are searched.</summary>
sealed class Placement : Dictionary<int, int> {
  /// <summary>So many of the symbol, each on a reel of its own as long as there are reels.</summary>
  public static Placement OnReels(MachineDefinition machine, int symbol, int count) {
    var placement = new Placement();
    int[] reels = Randomizer.ShuffleArraySafe(Enumerable.Range(0, machine.Reels).ToArray());
    for (int i = 0; placement.Count < count; i++)
      placement[reels[i % reels.Length] * machine.Rows + Randomizer.Range(0, machine.Rows)] = symbol;
    return placement;
  }

  /// <summary>The symbol all along one of the lines.</summary>
  public static Placement OnLine(MachineDefinition machine, int symbol, List<LineDefinitionVo> lines) {
    var path = Randomizer.RandomFromList(lines).Path;
    var placement = new Placement();
    for (int reel = 0; reel < machine.Reels; reel++) placement[reel * machine.Rows + path[reel]] = symbol;
    return placement;
  }

  /// <summary>At most two trigger symbols, so that the player can trust the third.</summary>
  public static Placement FewTriggers(MachineDefinition machine) =>
    machine.Trigger is { } trigger ? OnReels(machine, trigger, Randomizer.Range(0, 10) switch { < 6 => 0, < 9 => 1, _ => 2 }) : [];

  /// <summary>One of the best symbols everywhere but on a late reel, or two triggers.</summary>
  public static Placement NearMiss(MachineDefinition machine) {
    if (machine.Trigger is { } trigger && Randomizer.Range(0, 2) == 0) return OnReels(machine, trigger, 2);
    var best = machine.Symbols.Where(symbol => !symbol.IsSpecial).OrderByDescending(symbol => symbol.PayTable().ClassicOccurances[^1].Win)
      .Take(3).ToList();
    // Where every way through the grid is a line, only the third reel can save a grid from paying.
    int missing = Randomizer.Range(2, machine.EveryWayIsALine ? 3 : machine.Reels);
    int symbol = Randomizer.RandomFromList(best).Type;
    var placement = new Placement();
    for (int reel = 0; reel < machine.Reels; reel++)
      if (reel != missing) placement[reel * machine.Rows + Randomizer.Range(0, machine.Rows)] = symbol;
    return placement;
  }
}
