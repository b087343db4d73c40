namespace Morvane.Game.App.Profile;

// What the profile knows of each machine, and the free spins that wait there as a reward.
public static partial class ProfileHelper {
  // Machines that were opened in this run, and how often
  private static Dictionary<string, long>? _SessionOpens;

  /// <summary>What the profile knows of a machine; a new record on its first use.</summary>
  public static SlotsStatsVO GetSlotsStats(string slotId) {
    if (Profile.SlotsStats.Find(known => known.SlotId == slotId) is { } stats) return stats;
    Profile.SlotsStats.Add(stats = new() { SlotId = slotId });
    Profile.Save();
    return stats;
  }

  public static void ReportOpenSlot(string slotId) {
    SlotsStatsVO stats = GetSlotsStats(slotId);
    stats.OpenGame++;
    _SessionOpens ??= [];
    _SessionOpens[slotId] = GetSessionOpens(slotId) + 1;
    if (_SessionOpens[slotId] == 1) stats.OpenGameOnceInSession++;
    Profile.Save();
  }

  /// <summary>How often the machine was opened in this run.</summary>
  public static long GetSessionOpens(string slotId) => _SessionOpens?.GetValueOrDefault(slotId) ?? 0;

  public static void ReportSpin(string slotId) {
    GetSlotsStats(slotId).Spins++;
    if (Profile.SpinsAfterPurchaseCounter > 0) Profile.SpinsAfterPurchaseCounter--;
    Profile.Save();
  }

  /// <summary>All spins that the player ever made.</summary>
  public static long GetTotalSpins() => Profile.SlotsStats.Sum(stats => stats.Spins);

  public static int GetPlayerSession() => Profile.SessionCounter;

  public static bool FreeSpinsHasAny(string slotId) => GetSlotsStats(slotId).FreeSpinsData.Count > 0;

  /// <summary>Takes one of the free spins.</summary>
  public static void FreeSpinsSpinPress(string slotId) {
    FreeSpinsVo spins = GetSlotsStats(slotId).FreeSpinsData;
    spins.Count = Math.Max(spins.Count - 1, 0);
    Profile.Save();
  }

  public static void FreeSpinsSet(string slotId, int spinsToSet, long bet, long totalWin) {
    GetSlotsStats(slotId).FreeSpinsData = new() { Count = spinsToSet, Bet = bet, TotalWin = totalWin };
    Profile.Save();
  }

  /// <summary>Adds to what the free spins have won so far, and returns that.</summary>
  public static long FreeSpinsAddWin(string slotId, long win) {
    long total = GetSlotsStats(slotId).FreeSpinsData.TotalWin += win;
    Profile.Save();
    return total;
  }

  /// <summary>Ends the free spins. What they have won is for the caller to credit, at once.</summary>
  public static void FreeSpinsCollectWin(string slotId) => FreeSpinsSet(slotId, 0, 0, 0);
}
