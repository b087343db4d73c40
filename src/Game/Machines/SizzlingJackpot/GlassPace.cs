using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using static Morvane.Game.Bonus.Jackpots.JackpotManazer;

namespace Morvane.Game.Machines.SizzlingJackpot;

/// <summary>
/// How one glass fills at one bet. It is meant to be full once in 1 / rate spins: one that lags behind gets more symbols, one that
/// is well ahead gets none.
/// </summary>
/// <param name="Capacity">The level that wins.</param>
/// <param name="Scale">What a symbol adds.</param>
/// <param name="Shift">How much faster than on average an empty glass fills.</param>
public readonly record struct GlassPace(float Capacity, float Scale, float Rate, float Shift) {
  private const float NearlyAll = .999f;

  private static JackpotSlot Table => AllDefinitions.JackpotSlot;

  /// <param name="tier">The highest jackpot in play. A glass that isn't in play is as at the first bet that opens it.</param>
  public static GlassPace Of(int type, int tier) => (type, tier) switch {
    (TYPE_MINOR, TYPE_MINOR) => new(Table.SIZZLING_JACKPOT_MINOR_CAPACITY_MIN_BET, Table.SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MIN_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MIN_BET_MINOR, Table.SIZZLING_JACKPOT_FGR_SHIFT_MINOR),
    (TYPE_MINOR, TYPE_MAJOR) => new(Table.SIZZLING_JACKPOT_MINOR_CAPACITY_MID_BET, Table.SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MID_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MID_BET_MINOR, Table.SIZZLING_JACKPOT_FGR_SHIFT_MINOR),
    (TYPE_MINOR, _) => new(Table.SIZZLING_JACKPOT_MINOR_CAPACITY_MAX_BET, Table.SIZZLING_JACKPOT_MINOR_SYMBOL_ON_MAX_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MAX_BET_MINOR, Table.SIZZLING_JACKPOT_FGR_SHIFT_MINOR),
    (TYPE_MAJOR, TYPE_GRAND) => new(Table.SIZZLING_JACKPOT_MAJOR_CAPACITY_MAX_BET, Table.SIZZLING_JACKPOT_MAJOR_SYMBOL_ON_MAX_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MAX_BET_MAJOR, Table.SIZZLING_JACKPOT_FGR_SHIFT_MAJOR),
    (TYPE_MAJOR, _) => new(Table.SIZZLING_JACKPOT_MAJOR_CAPACITY_MID_BET, Table.SIZZLING_JACKPOT_MAJOR_SYMBOL_ON_MID_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MID_BET_MAJOR, Table.SIZZLING_JACKPOT_FGR_SHIFT_MAJOR),
    _ => new(Table.SIZZLING_JACKPOT_GRAND_CAPACITY_MAX_BET, Table.SIZZLING_JACKPOT_GRAND_SYMBOL_ON_MAX_BET_SCALE,
      Table.SIZZLING_JACKPOT_FGR_MAX_BET_GRAND, Table.SIZZLING_JACKPOT_FGR_SHIFT_GRAND),
  };

  /// <summary>The rate of this spin.</summary>
  public static float FGR2(float fgrDefined, float fgrShiftDefined, float currentCapacity, float maxCapacity, float currentSpinIndex) {
    float fill = Math.Min(currentCapacity / maxCapacity, NearlyAll), elapsed = Math.Min(currentSpinIndex / (1 / fgrDefined), NearlyAll);
    float lag = Math.Min((1 - fill) / (1 - elapsed), Table.SIZZLING_JACKPOT_BETA_NASOBIC_HORNA_HRANICA_MAX);
    return FGR(fgrShiftDefined, fill) * fgrDefined * (lag > Table.SIZZLING_JACKPOT_BETA_NASOBIC_DOLNA_HRANICA_MIN ? lag : 0);
  }

  public static float FGR(float fgrShiftDefined, float ratio) => fgrShiftDefined + (1 - fgrShiftDefined) * 2 * ratio;

  /// <summary>The number of spins after which a glass is meant to be this full.</summary>
  public static int RecountSpinIndex(float capacityCurrent, float capacityTotalNew, float spinsTotalNew) =>
    (int)MathF.Round(capacityCurrent / capacityTotalNew * spinsTotalNew);

  /// <summary>How many symbols this spin brings on average.</summary>
  public float GetJackpotSymbolProbability(SizzlingJackpotCollectingVo.Item glass) =>
    FGR2(Rate, Shift, glass.Counter, Capacity, glass.SpinIndexSiceLastJackpot) * Capacity / Scale;

  /// <summary>Draws a lot for each free cell.</summary>
  public int GetJackpotSymbolsToAddCount(SizzlingJackpotCollectingVo.Item glass, int freeSymbolsCount) {
    float chance = GetJackpotSymbolProbability(glass) / freeSymbolsCount;
    int count = 0;
    for (int i = 0; i < freeSymbolsCount; i++)
      if (Randomizer.Value() < chance) count++;
    return count;
  }
}
