using Morvane.Game.Machines.Aphrodite;
using Morvane.Game.Machines.BonusSpins;
using Morvane.Game.Machines.Books;
using Morvane.Game.Machines.Lucky;
using Morvane.Game.Machines.Tigers;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Life.Accounts;

/// <summary>What the symbols that stand on a machine's reels are worth, in bets. It never looks at what was planned.</summary>
public static class Reels {
  public static decimal Lines(MasterEngine machine) {
    var lines = new List<WinLineVo>();
    machine.Rules.CountWin(new() { SymbolTypes = [.. Symbols(machine).SelectMany(reel => reel)] }, lines);
    return lines.Sum(line => (decimal)line._betWinMultiplier);
  }

  /// <summary>As the reels stop. Aphrodite's only gather symbols; pots and tigers are counted later.</summary>
  public static decimal FreeSpin(MasterEngine machine) => machine.featureGame switch {
    DeepSeaFeatureGame => 2 * Lines(machine),
    BooksFeatureGame book => Lines(machine) + Grown(machine, book),
    AphroditeFeatureGame or LuckyFeatureGame or TigersFeatureGame => 0,
    _ => Lines(machine),
  };

  /// <summary>After the last free spin, when all pots that were caught are standing.</summary>
  public static decimal Pots(MasterEngine machine) => machine.SlotData.FeatureGameData is LuckyFeatureGameData pot
    ? (decimal)pot.WinPerBonusFromCurrentBetMultiplier * Symbols(machine).Sum(reel => reel.Count(type => type == pot.BonusSymbolType))
    : 0;

  /// <summary>The symbol beside the counter of free spins pays on every line, for as many reels as show it.</summary>
  private static decimal Grown(MasterEngine machine, BooksFeatureGame book) {
    var pays = machine.SlotData.SymbolPayTables
      .Single(row => machine.CylinderPrefab.GetDefaultSprite(row.ItemType) == book._freeSpinsUI.Image.Picture);
    int reels = Symbols(machine).Count(reel => reel.Contains(pays.ItemType));
    return machine.Rules.Lines.Count * (decimal)(pays.ClassicOccurances.Find(pay => pay.Count == reels)?.Win ?? 0);
  }

  private static IEnumerable<IEnumerable<int>> Symbols(MasterEngine machine) {
    var size = machine.SlotData.SlotStettings.Size;
    return Enumerable.Range(0, size.x)
      .Select(reel => Enumerable.Range(0, size.y).Select(row => machine.GetValecItemScript(new(reel, row)).Type));
  }
}
