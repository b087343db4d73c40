/*
 * Plans the outcome of one spin and keeps the progress in the player's saved Record. Plan first
 * raises the jackpot by a share of the bet, then has CountWin find the winning lines and notes
 * each line number once under its symbol. CollectniPlneLajny empties the entries that are full,
 * pays their mini jackpots and marks their symbols as collected. The collected symbols are counted
 * only after that, so the spin that completes the last symbol also pays the box.
 */
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Angel;

/// <summary>
/// Each winning line is noted for its symbol. All five lines pay the symbol's mini jackpot, and all eight symbols the mystic box,
/// which every bet has been filling.
/// </summary>
[RulesOf("AngelNew")]
public sealed class AngelRules : MachineRules {
  /// <summary>In bets, by symbol.</summary>
  private static readonly int[] MiniJackpots = [5, 10, 15, 20, 25, 40, 60, 125];

  private readonly List<WinLineVo> _wins = [];

  public AngelCollectingVo Record => Player.AngelCollectings.OfMachine(Machine._SlotId);
  public override bool NeedsOfferedBet => true;

  private static AngelSlot Table => AllDefinitions.AngelSlot;

  public static long GetCoinsToJackpotFromBet(long bet) => (long)Math.Round(bet * Table.ANGEL_SLOT_KOEF_Z_BETU_DO_JACKPOTU);

  public AngelCollectingVo.AngelLineVo GetAngelLineBySymbolType(int symbolType) {
    var entries = Record.AngelCollectedLines;
    if (entries.Find(known => known.SymbolType == symbolType) is not { } entry) entries.Add(entry = new(symbolType, []));
    return entry;
  }

  /// <summary>A tester's full meter wants a whole screen of the first symbol.</summary>
  public override WinPrototypeVo? GetPrototype() => MustCollect ? FullOf(AngelSymbols.Symbol1) : null;

  public WinPrototypeVo FullOf(int symbol) => new() {
    IsWin = true, BetWinMultiplier = MiniJackpots[symbol - 1], SymbolTypes = [.. Data.WinPrototypes[0].SymbolTypes.Select(_ => symbol)],
  };

  protected override SpinPlan Plan(WinPrototypeVo grid) {
    var plan = new AngelPlan();
    Record.AngelJackpot += GetCoinsToJackpotFromBet(Bet);
    CountWin(grid, _wins);
    foreach (var win in _wins) {
      var lines = GetAngelLineBySymbolType(win._symbolType).CollectedLines;
      if (!lines.Contains(win._lineNumber)) lines.Add(win._lineNumber);
    }
    CollectniPlneLajny(plan);
    if (CanCollectJackpot()) CollectJackpot(plan);
    return plan;
  }

  protected override bool FillMeter() {
    // Takes one symbol fewer than the maximum, beginning with the second, so that the full screen
    // from GetPrototype can bring the missing one.
    Record.AngelJackpotCollectedSymbols = [.. Enumerable.Range(AngelSymbols.Symbol2, Table.ANGEL_SYMBOLS_MAX - 1)];
    Record.AngelJackpot = Math.Max(Record.AngelJackpot, Bet * 100);
    return true;
  }

  private void CollectniPlneLajny(AngelPlan plan) {
    var collected = Record.AngelJackpotCollectedSymbols;
    foreach (var entry in Record.AngelCollectedLines) {
      // The symbol minus one is the index into MiniJackpots, so an entry outside that range is
      // passed over.
      if (entry.CollectedLines.Count < Lines.Count || entry.SymbolType < 1 || entry.SymbolType > MiniJackpots.Length) continue;
      if (!collected.Contains(entry.SymbolType)) collected.Add(entry.SymbolType);
      entry.CollectedLines = [];
      // The list is copied because later entries in this loop may still add to it. Symbol 3 at a
      // bet of 200 pays 200 * 15 = 3000.
      plan.MiniWins.Add(new(entry.SymbolType, plan.AddPrize(Bet * MiniJackpots[entry.SymbolType - 1]), [.. collected]));
    }
  }

  private bool CanCollectJackpot() => Record.AngelJackpotCollectedSymbols.Count >= Table.ANGEL_SYMBOLS_MAX;

  private void CollectJackpot(AngelPlan plan) {
    long minBet = ProfileHelper.GetMinBetByPlayerLevel(Player.PlayerLevel, Machine._SlotId);
    // Rounds to whole minimum bets: 1260 with a minimum of 100 gives 12.6, so 13, and pays 1300.
    plan.Box = plan.AddPrize((long)Math.Round((float)Record.AngelJackpot / minBet) * minBet);
    (Record.AngelJackpot, Record.AngelJackpotCollectedSymbols) = (0, []);
  }
}
