using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Bonus.JackpotWheels;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>
/// Flasks drop into cells that win nothing and fill the glass of their jackpot; a full glass turns its wheel. Free spins from a
/// wheel wait in the player's record, with the bet that has won them.
/// </summary>
[RulesOf("SizzlingJackpotNew")]
public sealed class SizzlingJackpotRules : MachineRules {
  private readonly List<WinLineVo> winLines = [];
  private readonly List<int> freeIndexes = [];
  private int[]? _symbols;

  /// <summary>A tester's wish for the next full glass: which one, if not the highest in play, and the field of its wheel.</summary>
  public (int Type, int FieldId)? Wish;

  public SizzlingJackpotCollectingVo dataSave => Player.SizzlingJackpotCollectings.OfMachine(Machine._SlotId);
  public JackpotBets Bets => new(Machine._SlotId);

  public override bool HasStoredSpins => dataSave.FreeSpins > 0;
  public override bool NeedsOfferedBet => true;

  /// <summary>The symbol of each jackpot, by its type. Without sound data there are none, and only the lines are played.</summary>
  public int[] Symbols => _symbols ??= ReadSymbols();

  /// <summary>A record that doesn't tell at which bet its free spins were won gets the lowest.</summary>
  public long FreeSpinsBet => Bets[Bets.TierOf(dataSave.LastBet)] == dataSave.LastBet ? dataSave.LastBet : Bets[TYPE_MINOR];

  private int Tier => Bets.TierOf(Bet);
  private int Wished => Math.Min(Wish?.Type ?? TYPE_GRAND, Tier);

  /// <summary>The highest jackpot that a bet brings into play.</summary>
  public string GetJackpotIdByBet(long bet) => JackpotBets.IdOf(Bets.TierOf(bet));

  public SizzlingJackpotCollectingVo.Item GetSaveItem(int type) {
    var glasses = dataSave.Jackpots;
    string id = JackpotBets.IdOf(type);
    foreach (var glass in glasses)
      if (glass.JackpotId == id) return glass;
    glasses.Add(new() { JackpotId = id });
    return glasses[^1];
  }

  /// <summary>At another bet the glasses hold other amounts; each is then taken to be exactly on time.</summary>
  public void RefreshSpinIndex(long bet) {
    if (HasStoredSpins) return;
    int before = Bets.TierOf(dataSave.LastBet), tier = Bets.TierOf(bet);
    dataSave.LastBet = bet;
    if (before == tier) return;
    for (int type = TYPE_MINOR; type <= (Math.Max(before, tier) == TYPE_GRAND ? TYPE_MAJOR : TYPE_MINOR); type++) {
      var (glass, pace) = (GetSaveItem(type), GlassPace.Of(type, tier));
      glass.SpinIndexSiceLastJackpot = GlassPace.RecountSpinIndex(glass.Counter, pace.Capacity, 1 / pace.Rate);
    }
  }

  public override WinPrototypeVo? GetPrototype() {
    if (HasStoredSpins || Symbols.Length == 0) return null;
    RefreshSpinIndex(Bet);
    var prototype = ObjectCopier.CloneBinary(MustCollect ? GridFor(multiplier: 0, start: null) : GetPrototypeByBrain())!;
    FindFreeCells(prototype);
    int freeSymbolsCount = freeIndexes.Count, tier = Tier;
    for (int type = TYPE_MINOR; type <= tier; type++) {
      var (glass, pace) = (GetSaveItem(type), GlassPace.Of(type, tier));
      glass.SpinIndexSiceLastJackpot++;
      // Each symbol slows the next one, so the count is drawn anew.
      for (int i = 0; i < (MustCollect ? type == Wished ? 1 : 0 : pace.GetJackpotSymbolsToAddCount(glass, freeSymbolsCount)); i++)
        if (DoplnJackpotSymbol(prototype, Symbols[type])) glass.Counter += pace.Scale;
    }
    return prototype;
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    if (IsFeatureSpin && HasStoredSpins) dataSave.FreeSpins--;
    FlaskPlan? plan = null;
    int rows = Data.SlotStettings.Size.y;
    for (int index = 0; index < Data.SlotStettings.Size.x * rows; index++) {
      if (Array.IndexOf(Symbols, grid.SymbolTypes[index]) is not (>= 0 and int type)) continue;
      var wheel = IsJackpotReady(type) ? Burst(type) : null;
      (plan ??= new()).Flasks.Add(new(new(index / rows, index % rows), type, wheel));
      if (wheel is { Prize.Coins: > 0 }) plan.Prizes.Add(wheel.Prize);
    }
    return plan;
  }

  protected override bool FillMeter() {
    var pace = GlassPace.Of(Wished, Tier);
    GetSaveItem(Wished).Counter = pace.Capacity - pace.Scale;
    return true;
  }

  private bool IsJackpotReady(int type) => type <= Tier && GetSaveItem(type).Counter >= GlassPace.Of(type, Tier).Capacity;

  private JackpotWheelTurn Burst(int type) {
    var (glass, pace) = (GetSaveItem(type), GlassPace.Of(type, Tier));
    // Only the grand glass keeps what has run over, up to one symbol.
    glass.Counter = type == TYPE_GRAND ? Math.Min(pace.Scale, glass.Counter - pace.Capacity) : 0;
    glass.SpinIndexSiceLastJackpot = 0;
    var wheel = JackpotWheelTurn.Draw(type, isFirst: ++glass.TotalCollectedCount < 2, Machine._SlotId, Bet, IsSimulated, Wish?.FieldId);
    Wish = null;
    dataSave.LastBet = Bet;
    dataSave.FreeSpins += wheel.Drawn._FreeSpin;
    return wheel;
  }

  private void FindFreeCells(WinPrototypeVo prototype) {
    var size = Data.SlotStettings.Size;
    CountWin(prototype, winLines);
    freeIndexes.Clear();
    for (int index = 0; index < size.x * size.y; index++) freeIndexes.Add(index);
    foreach (var line in winLines)
      foreach (var cell in line._winningPositions) freeIndexes.Remove(WinPrototypeUtils.GetPrototypeItemIndex(cell, size));
  }

  private bool DoplnJackpotSymbol(WinPrototypeVo prototype, int jackpotSymbolType) {
    if (freeIndexes.Count == 0) return false;
    prototype.SymbolTypes[Randomizer.PickRandom(freeIndexes)] = jackpotSymbolType;
    return true;
  }

  private int[] ReadSymbols() {
    int[] symbols = Data.CollectingData is SizzlingJackpotCollectingData data ? [data.MinorSymbol, data.MajorSymbol, data.GrandSymbol] : [];
    var known = Data.Graphics.Symbols.Data;
    if (symbols.Distinct().Count(symbol => known.Exists(each => each.Type == symbol)) > TYPE_GRAND) return symbols;
    ReportOnce("the symbols of the jackpots are missing");
    return [];
  }
}
