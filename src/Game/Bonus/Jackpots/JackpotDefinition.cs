using Morvane.Game.App.Profile;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>How one jackpot grows, in bets, and what it pays where: machine by machine, for some of its bets.</summary>
public sealed class JackpotDefinition(string jackpotId, double seconds, params JackpotSlotBetMultiplier[] multipliers) {
  public const double _MinCurrentCredit = 72, _MaxCurrentCredit = 82, _MinEndCredit = 100, _MaxEndCredit = 146;

  public string _JackpotId => jackpotId;

  /// <summary>Bets a second.</summary>
  public double _UpdateValue { get; } = (_MaxEndCredit - _MinCurrentCredit) / seconds;

  /// <summary>How many times its value the jackpot pays at a bet. A bet that isn't listed counts as the highest one.</summary>
  public double GetMultiplier(string slotId, long bet) {
    JackpotSlotBetMultiplier? highest = null;
    foreach (JackpotSlotBetMultiplier row in multipliers) {
      if (row.SlotDefinitionId != slotId) continue;
      if (row.Bet == bet) return row.Multiplier;
      if (highest is null || row.Bet > highest.Bet) highest = row;
    }
    return highest?.Multiplier ?? 1;
  }
}

/// <param name="betIndex">The bet's place among all bets of the machine, the lowest first.</param>
public sealed class JackpotSlotBetMultiplier(string slotDefinitionId, int betIndex, double multiplier) {
  public string SlotDefinitionId => slotDefinitionId;
  public long Bet { get; } = ProfileHelper.GetBetListConfig(slotDefinitionId)[betIndex];
  public double Multiplier => multiplier;
}
