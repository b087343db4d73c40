using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Machines.Devil;

/// <summary>The devil's sums: what he keeps of a bet, and what he asks when he has won.</summary>
public static class DevilHoard {
  private static DevilSlot Table => AllDefinitions.DevilSlot;

  /// <summary>3 % with all his lives, and less with each that he loses, down to 1 %.</summary>
  public static long GetCoinstoJackpotFromBet(long bet, int lives) {
    float share = Table.DEVIL_KOEF_Z_BETU_DO_JACKPOTU, peak = Table.DEVIL_KOEF_NELINEARNEHO_ZBIERANIA, all = Table.DEVIL_SLOT_DEVIL_HP_MAX;
    float factor = peak * share - share * (2 * (1 - peak) * all / (1 - all)) + 2 * share * (1 - peak) / (1 - all) * lives;
    return (long)Math.Round(factor * bet);
  }

  public static long ShareOfBankruptcy(long taken) => (long)(Table.DEVIL_KOEF_Z_BANKROTU_DO_JACKPOTU * taken);

  /// <summary>It grows with what was bet and shrinks with what was paid already; the more lives he has, the wider it scatters.</summary>
  public static long GetBankrotCreditsFromBet(DevilFeatureGameVo record, long bet, long minBet) {
    int all = Table.DEVIL_SLOT_DEVIL_HP_MAX;
    if (all <= 1)
      AnalyticsWrapper.TrackException(
        "DevilJackpotComponentScript/GetBankrotCreditsFromBetAllDefinitions.AllDefinitions.DEVIL_SLOT_DEVIL_HP_MAX <= 1", trackLegacy: true);
    float kept = Table.DEVIL_KOEF_Z_BANKROTU_DO_JACKPOTU;
    float middle = (Table.DEVIL_RTP_ROZDIEL - Table.DEVIL_KOEF_Z_BETU_DO_JACKPOTU) / (kept + 1) * record.TotalBetCoins
      - kept / (kept + 1) * record.TotalBankrotCoins;
    float step = (Table.DEVIL_ROZPTYL_BANKROTU - 1) / (all - 1), scatter = 1 - step + step * record.HPCurrent;
    long least = (long)(Table.DEVIL_MIN_BANKROT_BET_MULTIPLIER * bet), most = (long)(Table.DEVIL_MAX_BANKROT_BET_MULTIPLIER * bet);
    long drawn = Randomizer.LongRandom(
      Math.Clamp((long)(middle * (2 - scatter)), least, most), Math.Clamp((long)(middle * scatter), least, most));
    return (long)Math.Round((float)drawn / minBet) * minBet;
  }

  /// <summary>Where two spans begin to overlap; the end of the first when it lies below the second.</summary>
  public static long GetIntervalIntersectionMin(long s1, long e1, long s2, long e2) => e1 < s2 ? e1 : Math.Max(s1, s2);

  /// <summary>Where their overlap ends; the start of the first when it lies above the second.</summary>
  public static long GetIntervalIntersectionMax(long s1, long e1, long s2, long e2) => e2 < s1 ? s1 : Math.Min(e1, e2);
}
