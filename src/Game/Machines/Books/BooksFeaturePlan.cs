using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Books;

/// <summary>
/// Free spins, decided before the first of them: which symbol expands, and the grid of every spin. Some let the symbol expand, some
/// pay ordinary lines, most lose, and while much is left to win there are ten more, until all of it is used up.
/// </summary>
public sealed class BooksFeaturePlan : SpinPlan {
  /// <summary>The spins that three books bring.</summary>
  public const int FreeSpins = 10;

  private readonly SlotData data;
  private readonly List<WinPrototypeVo> small = [], big = [], classic = [], losing = [], starts = [], expanding = [], moreSpins = [];
  private readonly List<WinPrototypeVo?> spins = [];
  private float remaining;

  /// <param name="desiredMultiplier">What the spins are to pay together, in bets.</param>
  /// <param name="ordinary">Decides the spins that are left when all of it is used up.</param>
  public BooksFeaturePlan(SlotData data, float desiredMultiplier, Func<WinPrototypeVo> ordinary) {
    (this.data, remaining) = (data, desiredMultiplier);
    FeatureSymbol = GetBestSymbol(desiredMultiplier);
    ComputeWinPrototypes();
    foreach (var grid in PlayThrough(ordinary)) Spins.Enqueue(grid);
  }

  /// <summary>The symbol that expands.</summary>
  public int FeatureSymbol { get; }

  private int Lines => (int)data.SlotStettings.LineDefinition;

  /// <summary>What the grid pays in these spins, in bets.</summary>
  public decimal Worth(WinPrototypeVo grid) => (decimal)grid.BetWinMultiplier + (decimal)Math.Max(0, grid.GetParameter(FeatureSymbol));

  /// <summary>The symbol whose nearly full screen comes closest to the win that is to be reached; for a small one, any of the cheapest.</summary>
  private int GetBestSymbol(float desiredMultiplier) {
    var symbols = data.SymbolPayTables.FindAll(row => row.IsType(ESymbolType.Classic));
    var reachable = symbols.FindAll(row => High(row) <= desiredMultiplier);
    var best = reachable.Count > 0
      ? reachable.FindAll(row => High(row) == reachable.Max(High))
      : symbols.FindAll(row => row.ClassicOccurances[0].Win == symbols.Min(other => other.ClassicOccurances[0].Win));
    return Randomizer.RandomFromList(best).ItemType;
  }

  private float High(SymbolPayTable row) => row.ClassicOccurances[^2].Win * Lines;

  private void ComputeWinPrototypes() {
    float bigWin = High(data.SymbolPayTables.Find(row => row.ItemType == FeatureSymbol)!);
    foreach (var grid in data.WinPrototypes.Concat(data.LosePrototypes)) {
      float expansion = grid.GetParameter(FeatureSymbol);
      var kind = data.IsStartingPrototype(grid) ? expansion > 0 ? null : starts
        : expansion < 0 ? null
        : expansion >= bigWin ? big
        : expansion > 0 ? small
        : grid.BetWinMultiplier > 0 ? classic : losing;
      kind?.Add(grid);
    }
    RemoveTooBigPrototypes();
    while (CanWinMore()) PlanTenSpins();

    Randomizer.ShuffleList(spins);
    // Each comes while the spins that were won before it still run.
    for (int k = 0, at = -1; k < moreSpins.Count; k++) spins.Insert(at = Randomizer.Range(at + 1, FreeSpins * (k + 1)), moreSpins[k]);
    Randomizer.ShuffleList(expanding);
    for (int i = 0, next = 0; i < spins.Count; i++) spins[i] ??= expanding[next++];
  }

  private void PlanTenSpins() {
    int expansions = Randomizer.Range(2, 5), ordinaryWins = Randomizer.Range(0, 3);
    for (int spin = 1; spin <= FreeSpins; spin++) {
      if (expansions > 0 && CanWinMore()) {
        expanding.Add(Use(big.Count > 0 ? big : small));
        spins.Add(null);   // one of them, when all are known
        expansions--;
      } else if (spin == FreeSpins) {
        if (CanWinMore() && starts.Count > 0) moreSpins.Add(Use(starts));
        else spins.Add(Randomizer.RandomFromList(losing));
      } else if ((ordinaryWins > 0 || remaining > 0 && !CanWinMore()) && classic.Count > 0) {
        spins.Add(Use(classic));
        ordinaryWins--;
      } else spins.Add(Randomizer.RandomFromList(losing));
    }
  }

  private bool CanWinMore() => remaining > 0 && (small.Count > 0 || big.Count > 0);

  private WinPrototypeVo Use(List<WinPrototypeVo> grids) {
    var grid = Randomizer.RandomFromList(grids);
    remaining -= (float)Worth(grid);
    RemoveTooBigPrototypes();
    return grid;
  }

  private void RemoveTooBigPrototypes() {
    foreach (var grids in new[] { small, big, classic, starts }) grids.RemoveAll(grid => (float)Worth(grid) > remaining);
  }

  /// <summary>The spins that will really be played.</summary>
  private IEnumerable<WinPrototypeVo> PlayThrough(Func<WinPrototypeVo> ordinary) {
    int left = FreeSpins;
    for (int i = 0; left > 0; i++, left--) {
      var grid = i < spins.Count ? spins[i]! : ordinary();
      if (data.IsStartingPrototype(grid)) left += FreeSpins;
      yield return grid;
    }
  }
}
