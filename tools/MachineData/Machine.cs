using Morvane.Game.Foundation.Chance;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Tools.MachineData;

/// <summary>Makes all files of one machine.</summary>
sealed class Machine(MachineDefinition definition) {
  // The first grids of a list are read while the machine opens, so they are kept few; the rest follows for variety.
  private const int LosingGrids = 500, MoreLosingGrids = 2000;

  public void Write(string folder) {
    var (wins, moreWins) = Collect(WinningGrids());
    var (losses, moreLosses) = Collect(LosingGridWishes());
    Save(WinPrototypes.WinData, wins);
    Save(WinPrototypes.WinDataToLoad, moreWins);
    Save(WinPrototypes.LoseData, losses);
    Save(WinPrototypes.LoseDataToLoad, moreLosses);
    Save(WinPrototypes.PayTable, definition.Symbols.Select(symbol => symbol.PayTable()).ToList());
    Save(WinPrototypes.GraphicsData, new SlotGraphicsSo { Symbols = new() { Data = [.. definition.Symbols.Select(symbol => symbol.Symbol(definition.Reels))] } });
    Save(WinPrototypes.SlotSettings, new SlotSettings {
      Size = definition.Size, LineDefinition = definition.Lines, RemoveDuplicateWinLines = definition.DropInnerWins,
      WantedMulitpliers = [.. Multipliers().Select(entry => entry.Multiplier).Where(multiplier => multiplier > 0)],
    });
    if (definition.FeatureRecord() is { } feature) Save(WinPrototypes.FeatureGame, feature);
    if (definition.CollectingRecord() is { } collecting) Save(WinPrototypes.Collecting, collecting);
    Console.WriteLine($"{definition.DataId}: {wins.Count} + {moreWins.Count} winning, {losses.Count} + {moreLosses.Count} losing grids");

    void Save(string name, object record) => File.WriteAllBytes(Path.Combine(folder, name), RecordFile.Encode(record));
  }

  /// <summary>Every win that can be drawn, with its highest count among the tables, rising.</summary>
  private IEnumerable<(float Multiplier, int Count)> Multipliers() =>
    from table in WinPrototypes.GetWinExpectations()[definition.DataId]
    from row in table.MultiplierChanceList
    where row.Count > 0
    group row.Count by row.Multiplier into counts
    orderby counts.Key
    select (counts.Key, counts.Max());

  private IEnumerable<GridWish> WinningGrids() {
    foreach (var (multiplier, count) in Multipliers().Where(entry => entry.Multiplier > 0))
      yield return new() {
        Label = multiplier, Pays = (decimal)multiplier, MayBeRare = true, Place = FewTriggers,
        Count = count >= 1000 ? 40 : 20, More = count >= 1000 ? 80 : 20,
      };
  }

  private IEnumerable<GridWish> LosingGridWishes() {
    yield return Losing(FewTriggers, 4);
    yield return Losing(NearMiss, 1);

    GridWish Losing(Func<Placement> place, int fifths) =>
      new() { Label = 0, Pays = 0, Place = place, Count = LosingGrids * fifths / 5, More = MoreLosingGrids * fifths / 5 };
  }

  /// <summary>At most two trigger symbols, so that the player can trust the third.</summary>
  private Placement FewTriggers() =>
    definition.Trigger is { } trigger ? OnReels(trigger, Randomizer.Range(0, 10) switch { < 6 => 0, < 9 => 1, _ => 2 }) : [];

  /// <summary>One of the best symbols everywhere but on a late reel, or two triggers.</summary>
  private Placement NearMiss() {
    if (definition.Trigger is { } trigger && Randomizer.Range(0, 2) == 0) return OnReels(trigger, 2);
    var best = definition.Symbols.Where(symbol => !symbol.IsSpecial).OrderByDescending(symbol => symbol.PayTable().ClassicOccurances[^1].Win).Take(3).ToList();
    // Where every way through the grid is a line, only the third reel can save a grid from paying.
    bool allWaysPay = definition.Lines is ELinesDefinitions.Lines27 or ELinesDefinitions.Lines81;
    int missing = Randomizer.Range(2, allWaysPay ? 3 : definition.Reels);
    var placement = new Placement();
    int symbol = best[Randomizer.Range(0, best.Count)].Type;
    for (int reel = 0; reel < definition.Reels; reel++)
      if (reel != missing) placement[reel * definition.Rows + Randomizer.Range(0, definition.Rows)] = symbol;
    return placement;
  }

  /// <summary>So many of the symbol, each on a reel of its own as long as there are reels.</summary>
  private Placement OnReels(int symbol, int count) {
    var placement = new Placement();
    int[] reels = Randomizer.ShuffleArraySafe(Enumerable.Range(0, definition.Reels).ToArray());
    for (int i = 0; placement.Count < count; i++)
      placement[reels[i % reels.Length] * definition.Rows + Randomizer.Range(0, definition.Rows)] = symbol;
    return placement;
  }

  // Each wish has a seed of its own, so changing one leaves the grids of the others as they are.
  private (List<WinPrototypeVo> First, List<WinPrototypeVo> More) Collect(IEnumerable<GridWish> wishes) {
    var found = wishes.AsParallel().AsOrdered()
      .Select((wish, place) => (wish.Count, Grids: new GridSearch(definition).Find(wish, (ulong)place))).ToList();
    return ([.. found.SelectMany(wish => wish.Grids.Take(wish.Count))], [.. found.SelectMany(wish => wish.Grids.Skip(wish.Count))]);
  }
}
