/*
 * Turns one machine's definition into the packaged data files that the game reads. Write gathers
 * wishes for winning and losing grids, the general ones first and then those of the feature, and
 * Collect searches a grid for each and splits the results into a first and a later list. The
 * feature then notes on the grids what it reads there, before anything is saved. Pay table,
 * graphics, settings and feature records come straight from the definition.
 */
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Tools.MachineData.Features;

namespace Morvane.Tools.MachineData;

/// <summary>Makes all files of one machine.</summary>
sealed class Machine(MachineDefinition definition) {
  // The first grids of a list are read while the machine opens, so they are kept few; the rest follows for variety.
  private const int Losses = 500, MoreLosses = 2000;

  private readonly FeatureGrids _feature = FeatureGrids.For(definition);

  public void Write(string folder) {
    // Both searches end before the first Save, so a wish that can't be met throws while the files
    // in the folder are still untouched.
    var (wins, moreWins) = Collect(WinningGrids().Concat(_feature.Winning()));
    var (losses, moreLosses) = Collect(LosingGrids().Concat(_feature.Losing()));
    Save(WinPrototypes.WinData, wins);
    Save(WinPrototypes.WinDataToLoad, moreWins);
    Save(WinPrototypes.LoseData, losses);
    Save(WinPrototypes.LoseDataToLoad, moreLosses);
    Save(WinPrototypes.PayTable, definition.Symbols.Select(symbol => symbol.PayTable()).ToList());
    Save(WinPrototypes.GraphicsData,
      new SlotGraphicsSo { Symbols = new() { Data = [.. definition.Symbols.Select(symbol => symbol.Symbol(definition.Reels))] } });
    // The wanted multipliers come from the same rows as the winning grids, so each one listed here
    // has had a wish under its label.
    Save(WinPrototypes.SlotSettings, new SlotSettings {
      Size = definition.Size, LineDefinition = definition.Lines, RemoveDuplicateWinLines = definition.DropInnerWins,
      WantedMulitpliers = [.. Multipliers().Select(entry => entry.Multiplier).Where(multiplier => multiplier > 0)],
      FeatureGameType = definition.FeatureRecord()?.Type ?? EFeatureGameType.None,
    });
    // A machine without a feature still gets the file, with an empty record in it.
    Save(WinPrototypes.FeatureGame, definition.FeatureRecord() ?? new());
    Save(WinPrototypes.Collecting, definition.CollectingRecord() ?? new());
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

  /// <summary>
  /// A multiplier whose highest count is 1000 asks for 40 grids at once and 80 later, one with 999
  /// for 20 and 20.
  /// </summary>
  private IEnumerable<GridWish> WinningGrids() {
    foreach (var (multiplier, count) in Multipliers().Where(entry => entry.Multiplier > 0))
      yield return new() {
        Label = multiplier, Pays = (decimal)multiplier, MayBeRare = true, Place = () => Placement.FewTriggers(definition),
        Count = count >= 1000 ? 40 : 20, More = count >= 1000 ? 80 : 20,
      };
  }

  /// <summary>
  /// Four fifths are ordinary losses, 400 and 1600 later; one fifth are near misses, 100 and 400.
  /// </summary>
  private IEnumerable<GridWish> LosingGrids() {
    yield return Losing(Placement.FewTriggers, 4);
    yield return Losing(Placement.NearMiss, 1);

    GridWish Losing(Func<MachineDefinition, Placement> place, int fifths) =>
      new() { Label = 0, Pays = 0, Place = () => place(definition), Count = Losses * fifths / 5, More = MoreLosses * fifths / 5 };
  }

  // Each wish has a seed of its own, so changing one leaves the grids of the others as they are.
  private (List<WinPrototypeVo> First, List<WinPrototypeVo> More) Collect(IEnumerable<GridWish> wishes) {
    // A wish's place in the sequence is its seed, so the order must be kept, and a wish put in
    // between reseeds those after it. Each search has a GridSearch of its own because that reuses
    // its list of wins. ToList runs the searches once; the lines below go through the result
    // several times.
    var found = wishes.AsParallel().AsOrdered()
      .Select((wish, place) => (wish.Count, Grids: new GridSearch(definition).Find(wish, (ulong)place))).ToList();
    // Notes are made one grid after another, once the parallel work is over.
    foreach (var grid in found.SelectMany(wish => wish.Grids)) _feature.Note(grid);
    // The split is made wish by wish, so the first list has grids of every kind: 25 found for a
    // Count of 20 give 20 and 5.
    return ([.. found.SelectMany(wish => wish.Grids.Take(wish.Count))], [.. found.SelectMany(wish => wish.Grids.Skip(wish.Count))]);
  }
}
