using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Tools.MachineData.Features;

/// <summary>
/// In the bonus games some tigers turn wild. Winning grids are noted with what they pay then, and losing ones that would win get an
/// empty list of notes, which keeps them out of the bonus games. Starts are noted too: one that is drawn as a win brings more spins.
/// </summary>
sealed class TigerGrids(MachineDefinition machine, TigersFeatureGameData data) : StartGrids(machine, [3]) {
  private readonly ThreadLocal<GridSearch> _search = new(() => new(machine));
  private readonly int _wild = machine.Symbols.First(symbol => symbol.Kind == ESymbolType.Wild).Type;

  public override IEnumerable<GridWish> Winning() {
    GridWish eyes = new() { Label = Markers.TigerEye, Pays = 0, Count = 100, Place = () => Placement.FewTriggers(Machine) };
    return [.. base.Winning(), eyes, .. data.GameTypes.SelectMany(game => new[] {
      BonusWins(game, game.WantedMultiplayerEachLowMin, game.WantedMultiplayerEachLowMax),
      BonusWins(game, game.WantedMultiplayerEachHeightMin, game.WantedMultiplayerEachHeightMax),
    })];
  }

  public override void Note(WinPrototypeVo grid) {
    if (grid.IsMarked(Markers.TigerEye)) return;
    for (int game = 0; game < data.GameTypes.Count; game++) {
      float pays = PaysIn(data.GameTypes[game], grid);
      if (grid.IsWin || grid.BetWinMultiplier < 0) grid.SetParameter(game, pays);
      else if (pays > 0) grid.EnsurePrametersInstance();
    }
  }

  /// <summary>Enough wins of the size that the bonus game is planned with.</summary>
  private GridWish BonusWins(TigersFeatureGameData.GameTypesData game, float least, float most) {
    float pays = MathF.Ceiling(least);
    return new() {
      Label = pays, Pays = (decimal)pays, Count = 60, Place = () => Placement.FewTriggers(Machine),
      Accept = grid => PaysIn(game, grid) >= least && PaysIn(game, grid) <= most,
    };
  }

  private float PaysIn(TigersFeatureGameData.GameTypesData game, WinPrototypeVo grid) =>
    (float)_search.Value!.Pays(
      new() { SymbolTypes = grid.SymbolTypes.ConvertAll(symbol => game.FeatureItems.Contains(symbol) ? _wild : symbol) });
}
