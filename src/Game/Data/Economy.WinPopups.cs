namespace Morvane.Game.Data;

// The celebration that a win deserves.
public partial class Economy {
  /// <summary>The first holds for every machine that has none of its own.</summary>
  public readonly List<SlotWinDialogType> SlotWinDialogTypeVar = [
    new(Slot: null, [new(0, EWinPopup.None), new(10, EWinPopup.Big), new(20, EWinPopup.Mega), new(40, EWinPopup.Huge)]),
  ];

  /// <summary>The celebration of a win of so many bets.</summary>
  public EWinPopup GetWinPopup(Type? slot, int multiplier) =>
    IntervalHelper.GetBaseValue(multiplier, (SlotWinDialogTypeVar.Find(entry => entry.Slot == slot) ?? SlotWinDialogTypeVar[0]).WinTypes);

  /// <param name="Slot">The class of a machine's rules.</param>
  /// <param name="WinTypes">From how many bets on each celebration comes.</param>
  public sealed record SlotWinDialogType(Type? Slot, ProbabilityItem<EWinPopup>[] WinTypes);
}

public enum EWinPopup {
  None,
  Big,
  Mega,
  Huge,
}
