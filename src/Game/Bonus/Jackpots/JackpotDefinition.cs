using Morvane.Game.Foundation.Debugging;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;
using static Morvane.Game.Data.Machines.SlotsFactory;

namespace Morvane.Game.Bonus.Jackpots;

/// <summary>How one jackpot grows, in bets, and what it pays where: machine by machine, for some of its bets.</summary>
/// <param name="seconds">From the lowest start to the highest end.</param>
public sealed class JackpotDefinition(string jackpotId, int type, double seconds, params JackpotSlotBetMultiplier[] multipliers) {
  public const double _MinCurrentCredit = 72, _MaxCurrentCredit = 82, _MinEndCredit = 100, _MaxEndCredit = 146;

  /// <summary>Seconds of one step of growth.</summary>
  public const double _UpdateTime = 1;

  public string _JackpotId => jackpotId;

  /// <summary>Whose look it has: that of the minor, the major or the grand jackpot.</summary>
  public int _JackpotType => type;

  /// <summary>Bets a step.</summary>
  public double _UpdateValue { get; } = (_MaxEndCredit - _MinCurrentCredit) / seconds;

  public ReadOnlySpan<JackpotSlotBetMultiplier> _JackpotSlotBetMultiplierList => multipliers;

  public static JackpotDefinition[] CreateAll() => [
    new(JACKPOT_MINOR, TYPE_MINOR, 540, Sizzling((0, 3), (1, 2), (2, 1.1))),
    new(JACKPOT_MAJOR, TYPE_MAJOR, 2160, Sizzling((1, 5), (2, 2.5))),
    new(JACKPOT_GRAND, TYPE_GRAND, 28_800, Sizzling((2, 14))),
    new(JackpotAphrodite, TYPE_GRAND, 28_800, Rows([SlotDefAphrodite, SlotDefAphroditeMega, SlotDefAphroditeHuge], [(3, 3)])),
  ];

  /// <summary>How many times its value the jackpot pays at a bet. A bet that isn't listed counts as the highest one.</summary>
  public double GetMultiplier(string slotId, long bet) {
    JackpotSlotBetMultiplier? highest = null;
    foreach (JackpotSlotBetMultiplier row in _JackpotSlotBetMultiplierList) {
      if (row.SlotDefinitionId != slotId) continue;
      if (row.Bet == bet) return row.Multiplier;
      if (highest is null || row.Bet > highest.Bet) highest = row;
    }
    if (highest is null) return 1;
    Log.Debug($"no multiplier for this bet, taking the largest found: {bet}");
    return highest.Multiplier;
  }

  public static double DrawStart() => Randomizer.DoubleRandom(_MinCurrentCredit, _MaxCurrentCredit);

  public static double DrawEnd() => Randomizer.DoubleRandom(_MinEndCredit, _MaxEndCredit);

  private static JackpotSlotBetMultiplier[] Sizzling(params (int BetIndex, double Multiplier)[] bets) =>
    Rows([SlotDefSizzlingJackpotSmallNew, SlotDefSizzlingJackpotBigNew], bets);

  private static JackpotSlotBetMultiplier[] Rows(string[] machines, (int BetIndex, double Multiplier)[] bets) =>
    [.. from machine in machines from bet in bets select new JackpotSlotBetMultiplier(machine, bet.BetIndex, bet.Multiplier)];
}

/// <param name="betIndex">The bet's place among all bets of the machine, the lowest first.</param>
public sealed class JackpotSlotBetMultiplier(string slotDefinitionId, int betIndex, double multiplier) {
  public string SlotDefinitionId => slotDefinitionId;
  public long Bet { get; } = ProfileHelper.GetBetListConfig(slotDefinitionId)[betIndex];
  public double Multiplier => multiplier;
}
