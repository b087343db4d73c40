/*
 * Decides which spins bring a symbol to collect, keeps the bars in the player's saved data and
 * starts the free spins. GetPrototype plants the symbol in a copy of a losing grid and leaves both
 * in itemToDrop. Plan then collects it if it is given that very grid, and pays the bar if it is
 * full. Only afterwards does it look whether all bars are complete and call PlanFreeSpins, so one
 * spin can bring both. The saved progress is thus ahead of what the screen shows, and the views
 * read the plan instead.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Aphrodite;

/// <summary>
/// Now and then a wreathed symbol lands on a reel that the bet has opened, and goes to its bar. A full bar pays and starts over; when
/// each has been full once, the goddess gives free spins for a share of her jackpot.
/// </summary>
[RulesOf("Aphrodite")]
public sealed partial class AphroditeRules : MachineRules {
  private const int Attempts = 5;

  private readonly List<WinLineVo> winLines = [];
  private List<long>? actualbets;
  /// <summary>
  /// Carries the planted symbol from GetPrototype to Plan, and is emptied by both so that no drop
  /// outlives its spin.
  /// </summary>
  private (WinPrototypeVo Grid, DropSymbolInfo Drop)? itemToDrop;

  public AphroditeCollectingData DataInfo => field ??= Data.CollectingData as AphroditeCollectingData ?? new();
  public AphroditeCollectingVo DataSave => Player.AphroditeCollectings.OfMachine(Machine._SlotId);
  public override bool NeedsOfferedBet => true;

  /// <summary>The lowest bet opens the first reel, each higher one a further. None for a bet that the machine doesn't know.</summary>
  public int OpenReels(long bet) {
    actualbets ??= ProfileHelper.GetAcutalBetListWithoutSuperBet(Player.PlayerLevel, Machine._SlotId);
    // An unknown bet has the index -1 and so opens 0 reels. With bets of 10, 20 and 50, a bet of
    // 20 opens 2.
    return Math.Min(actualbets.IndexOf(bet) + 1, Data.SlotStettings.Size.x);
  }

  /// <summary>
  /// The fraction is cut off: 2.5 bets of 25 pay 62.
  /// </summary>
  public static long BarPrize(double bets, long bet) => (long)(bets * bet);

  public AphroditeCollectingVo.Item? Progress(int symbolType) => DataSave.ItemsCollected.Find(item => item.ItemType == symbolType);

  /// <summary>A grid that loses, with a symbol to collect planted in it.</summary>
  public override WinPrototypeVo? GetPrototype() {
    itemToDrop = null;
    int open = OpenReels(Bet);
    // MustCollect skips only the draw, not the first two conditions. The chance grows with the
    // reels: .02 for each and three open make .06.
    if (IsFeatureSpin || !CanCollect() || !MustCollect && Randomizer.Value() > DataInfo.ChanceToDropPerCylinder * open) return null;
    // Planting writes into the grid, so it works on a copy and leaves the one in Data as it is.
    var grid = ObjectCopier.CloneBinary(Randomizer.RandomFromList(Data.LosePrototypes))!;
    List<int> losing = grid.SymbolTypes;
    for (int attempt = 0; attempt < Attempts; attempt++) {
      grid.SymbolTypes = [.. losing];
      var drop = AddSymbolType(grid.SymbolTypes, GetSymbolToDrop(), cylinder: Randomizer.Range(0, open));
      CountWin(grid, winLines);
      // The planted symbol may have completed a line. Such a grid no longer loses, so the next
      // attempt plants anew in the symbols it began with.
      if (winLines.Exists(win => win._betWinMultiplier > 0)) continue;
      itemToDrop = (grid, drop);
      return grid;
    }
    // After the last attempt an ordinary spin goes without a drop, while a forced one tries
    // another losing grid.
    return MustCollect ? GetPrototype() : null;
  }

  public void ResetProgressVo(int symbolType, bool completed) => SetProgressVo(currentCount: 0, symbolType, completed);

  public void SetAllSymbolsRemainOneToCollect() {
    foreach (var bar in DataInfo.SymbolDropChance) SetProgressVo(DataInfo.NumberOfCollectsPerItem - 1, bar.SymbolType, completed: false);
  }

  public override bool FreeSpinsPayLines => false;

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    var plan = new AphroditePlan();
    // Compares the object and not its content: a grid from elsewhere with the same symbols
    // collects nothing.
    if (itemToDrop is var (planted, drop) && ReferenceEquals(planted, grid)) Collect(drop, plan);
    itemToDrop = null;
    // The marks are cleared only when PlanFreeSpins has succeeded; otherwise a later spin finds
    // the bars still complete and tries again.
    if (CanCollect() && DataInfo.SymbolDropChance.TrueForAll(bar => Progress(bar.SymbolType) is { Completed: true }) && PlanFreeSpins(plan))
      foreach (var item in DataSave.ItemsCollected) item.Completed = false;
    return plan is { Drop: null, Jackpot: null } ? null : plan;
  }

  /// <summary>All bars have been full but the last one, which lacks one symbol.</summary>
  protected override bool FillMeter() {
    if (!CanCollect()) return false;
    foreach (var bar in DataInfo.SymbolDropChance) ResetProgressVo(bar.SymbolType, completed: true);
    // GetSymbolToDrop takes this same last row when MustCollect is set, so the next drop fills the
    // bar and completes the set.
    SetProgressVo(DataInfo.NumberOfCollectsPerItem - 1, DataInfo.SymbolDropChance[^1].SymbolType, completed: false);
    return true;
  }

  private int GetSymbolToDrop() =>
    (MustCollect ? DataInfo.SymbolDropChance[^1] : Draw(DataInfo.SymbolDropChance, bar => bar.Chance)!).SymbolType;

  private DropSymbolInfo AddSymbolType(List<int> symbolTypes, int symbolType, int cylinder) {
    // The grid is stored reel by reel: with three rows, row 1 of cylinder 2 is place 1 + 2 * 3 =
    // 7.
    int rows = Data.SlotStettings.Size.y, row = Randomizer.Range(0, rows), place = row + cylinder * rows;
    symbolTypes[place] = symbolType;
    return new(symbolType, place, cylinder, row,
      DataInfo.SymbolDropChance.Find(bar => bar.SymbolType == symbolType)!.BetMultiplierSymbolCollected);
  }

  private void Collect(DropSymbolInfo drop, AphroditePlan plan) {
    (plan.Drop, plan.Count) = (drop, AddProgressVo(drop.SymbolType));
    if (plan.Count < DataInfo.NumberOfCollectsPerItem) return;
    plan.BarPrize = plan.AddPrize(BarPrize(drop.BetMultiplierSymbolCollected, Bet));
    // The plan keeps the full count for the view while the saved one returns to zero. The
    // completed mark stays as the bar fills again, since AddProgressVo touches only the count.
    ResetProgressVo(drop.SymbolType, completed: true);
  }

  private int AddProgressVo(int symbolType) => ++ItemOf(symbolType).CurrentCount;

  private void SetProgressVo(int currentCount, int symbolType, bool completed) {
    var item = ItemOf(symbolType);
    (item.CurrentCount, item.Completed) = (currentCount, completed);
  }

  private AphroditeCollectingVo.Item ItemOf(int symbolType) {
    // An item is created at the first write, so readers of Progress must expect null before that.
    if (Progress(symbolType) is null) DataSave.ItemsCollected.Add(new() { ItemType = symbolType });
    return Progress(symbolType)!;
  }

  private bool CanCollect() {
    // One row whose symbol has no graphic is enough to stop the collecting for all bars.
    bool can = DataInfo.NumberOfCollectsPerItem > 0 && DataInfo.SymbolDropChance.Exists(bar => bar.Chance > 0)
      && DataInfo.SymbolDropChance.TrueForAll(bar => Data.Graphics.Symbols.Data.Exists(symbol => symbol.Type == bar.SymbolType));
    if (!can) ReportOnce("the data has nothing to collect");
    return can;
  }
}
