/*
 * Parses a copy's profile and gift and checks their values against fixed bounds, throwing
 * JsonException at the first condition that fails. Judge makes its checks through Demand, with
 * AreAmounts testing several amounts at once. It writes to the copy only after the last check, so
 * a refused one keeps the values it had.
 */
using System.Runtime.CompilerServices;
using System.Text.Json;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.App.Profile;

/// <summary>Judges a player's copy from outside before anything of it is used. One that no game can have written is damaged.</summary>
public static class SoundCopy {
  private const long MostChanges = 1L << 53;
  private const int MostSessions = 1 << 24;

  /// <summary>Far beyond the last level of the tables.</summary>
  private const int HighestLevel = 10_000;

  /// <summary>Also notes how far the player has come. It may run on any thread.</summary>
  /// <exception cref="JsonException">The copy is damaged.</exception>
  public static void Judge(CloudDatabase.UserData copy) {
    UserProfileVo profile = UserModel.ReadProfile(copy.Data);
    Demand(copy.Counter is >= 0 and <= MostChanges);
    Demand(profile.SessionCounter is > 0 and <= MostSessions);
    Demand(profile.PlayerLevel is > 0 and <= HighestLevel);
    Demand(profile.Account == "" || CloudDatabase.IsNode(profile.Account));
    Demand(AreAmounts(profile.SoftCurrency, profile.OwedWin, profile.OwedLevelUpReward, profile.CreditsInPiggyBank));
    Demand(AreAmounts(profile.ExtraCurrency1, profile.ExtraCurrency2, profile.ExtraCurrency1Spent, profile.ExtraCurrency2Spent));
    Demand(AreAmounts(profile.ExperienceTotal, profile.ExperienceCurrentLevel, profile.CreditBestDealMaxAchieved));
    // The level is clamped to the last defined one, so this bound is the same for all profiles,
    // whatever their level.
    Demand(profile.ExperienceCurrentLevel <= ProfileHelper.GetExperienceNeedForNextLevel(HighestLevel));
    Demand(profile.SlotsStats.TrueForAll(machine => machine.Spins is >= 0 and <= MostChanges));
    // A due may be negative, so its size is judged. The cast comes first because Math.Abs throws
    // OverflowException for the smallest long.
    Demand(profile.Dues.TrueForAll(due => AreAmounts(Math.Abs((double)due.Coins))));

    UserProfileAddDataVo gift = ReadGift(copy.AdditionalData);
    Demand(gift.s <= UserProfileVo.MostCoins && gift.@as <= UserProfileVo.MostCoins && gift.l <= HighestLevel);
    Demand(gift.h <= UserProfileVo.MostCoins && gift.ah <= UserProfileVo.MostCoins);

    (copy.p, copy.Experience, copy.LastDeed) = (profile.ProductsOwnedList.Count > 0, profile.ExperienceTotal, profile.LastDeed);
  }

  /// <summary>
  /// An empty text gives a new gift, but the JSON text null counts as damage.
  /// </summary>
  public static UserProfileAddDataVo ReadGift(string addData) =>
    addData == "" ? new() : RecordJson.Read<UserProfileAddDataVo>(addData) ?? throw new JsonException("the gift holds nothing");

  /// <summary>
  /// NaN fails both comparisons and so is refused too.
  /// </summary>
  private static bool AreAmounts(params ReadOnlySpan<double> amounts) {
    foreach (double amount in amounts)
      if (amount is not (>= 0 and <= UserProfileVo.MostCoins)) return false;
    return true;
  }

  /// <summary>
  /// The compiler fills in what with the text of the condition, so a session counter of 0 is
  /// reported with "profile.SessionCounter is &gt; 0 and &lt;= MostSessions".
  /// </summary>
  private static void Demand(bool isSo, [CallerArgumentExpression(nameof(isSo))] string what = "") {
    if (!isSo) throw new JsonException($"no game writes this: it isn't so that {what}");
  }
}
