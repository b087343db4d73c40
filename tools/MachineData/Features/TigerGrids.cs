using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;

namespace Morvane.Tools.MachineData.Features;

/// <summary>
/// In the bonus games some tigers turn wild. Winning grids are noted with what they pay then, and losing ones that would win get an
/// empty list of notes, which keeps them out of the bonus games. A start that is drawn as a win brings more spins: each game has its own.
/// </summary>
sealed class TigerGrids(MachineDefinition machine, TigersFeatureGameData data) : StartGrids(machine, [3]) {
  /// <summary>How many starts bring more spins in each bonus game. In the first, where most spins win, few are met often enough.</summary>
  private static readonly int[] MoreSpins = [3, 15, 20];

  private readonly ThreadLocal<GridSearch> _search = new(() => new(machine));
  private readonly int _wild = machine.Symbols.First(symbol => symbol.Kind == ESymbolType.Wild).Type;

  public override IEnumerable<GridWish> Winning() {
    GridWish eyes = new() { Label = Markers.TigerEye, Pays = 0, Count = 100, Place = () => Placement.FewTriggers(Machine) };
    return [Starts(50, null), eyes, .. data.GameTypes.SelectMany((game, type) => new[] {
      BonusWins(game, game.WantedMultiplayerEachLowMin, game.WantedMultiplayerEachLowMax),
      BonusWins(game, game.WantedMultiplayerEachHeightMin, game.WantedMultiplayerEachHeightMax),
      Starts(MoreSpins[type], game) with { More = MoreSpins[type] },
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

  /// <summary>Starts that bring more spins in this bonus game and in no other.</summary>
  private GridWish Starts(int count, TigersFeatureGameData.GameTypesData? game) => Start(3, count) with {
    Accept = grid => data.GameTypes.TrueForAll(other =>
      Pays(other, grid, other.WantedMultiplayerEachLowMin, other.WantedMultiplayerEachLowMax) == (other == game)),
  };

  /// <summary>Enough wins of the size that the bonus game is planned with.</summary>
  private GridWish BonusWins(TigersFeatureGameData.GameTypesData game, float least, float most) {
    float pays = MathF.Ceiling(least);
    return new() {
      Label = pays, Pays = (decimal)pays, Count = 100, More = 100, Place = () => Placement.FewTriggers(Machine),
      Accept = grid => Pays(game, grid, least, most),
    };
  }

  private bool Pays(TigersFeatureGameData.GameTypesData game, WinPrototypeVo grid, float least, float most) =>
    PaysIn(game, grid) is var pays && pays >= least && pays <= most;

  private float PaysIn(TigersFeatureGameData.GameTypesData game, WinPrototypeVo grid) =>
    (float)_search.Value!.Pays(
      new() { SymbolTypes = grid.SymbolTypes.ConvertAll(symbol => game.FeatureItems.Contains(symbol) ? _wild : symbol) });
}
