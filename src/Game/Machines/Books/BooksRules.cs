using Morvane.Game.Slots.MachineData;
using Morvane.Game.Slots.MachineData.Features;
using Morvane.Game.Slots.Outcome;

namespace Morvane.Game.Machines.Books;

/// <summary>
/// Three books bring ten free spins, and the book chooses a symbol for them: where it stands on enough reels, it fills these and pays
/// on every line. All of it is one win, which is decided with the spin that brings the books.
/// </summary>
[RulesOf("Books", "Books6")]
public sealed class BooksRules : MachineRules {
  private readonly WinPrototypeVo expanded = new();
  private readonly List<WinLineVo> expandedWins = [];

  public override WinPrototypeVo? GetStartPrototype(float mulitiplier) => BooksFeatureGameUtils.DrawStart(Data, out _);

  /// <summary>Whether the grid shows enough books.</summary>
  public bool CheckPrototype(WinPrototypeVo prototype) {
    foreach (var book in ((BooksFeatureGameData)Data.FeatureGameData).FeatureSymbols)
      if (prototype.SymbolTypes.Count(type => type == book.Type) >= book.MinOccurance) return true;
    return false;
  }

  /// <summary>What the grid pays once the symbol fills its reels. The list is used again by the next question.</summary>
  public List<WinLineVo> GetWinLines(WinPrototypeVo prototype, int symbol) {
    BooksFeatureGameUtils.CreatePrototype(Data.SlotStettings.Size, prototype, symbol, expanded);
    BooksFeatureGameUtils.GetWinLines(Data.SlotStettings.Size, expanded, symbol, Lines, Data.SymbolPayTables, expandedWins);
    return expandedWins;
  }

  protected override SpinPlan? Plan(WinPrototypeVo grid) {
    if (!CheckPrototype(grid)) return null;
    var plan = new BooksFeaturePlan(Data, grid.GetParameter(PrototypeConsts.FeatureMultiplier) - grid.BetWinMultiplier, GetPrototypeByBrain);
    foreach (var spin in plan.Spins) plan.Win += WinOf(spin) + WinAmount.Coins(Bet, GetWinLines(spin, plan.FeatureSymbol));
    return plan;
  }
}
