namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  // Machines that were opened in this run, and how often
  private static Dictionary<string, long>? _SessionOpens;
  private static long _SessionTotalSpins;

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
    _SessionTotalSpins++;
    if (Profile.SpinsAfterPurchaseCounter > 0) Profile.SpinsAfterPurchaseCounter--;
    Profile.Save();
  }

  /// <summary>All spins that the player ever made.</summary>
  public static long GetTotalSpins() => Profile.SlotsStats.Sum(stats => stats.Spins);

  /// <summary>The spins of this run.</summary>
  public static long GetTotalSpinsOnSession() => _SessionTotalSpins;

  /// <summary>How often the player has started the game.</summary>
  public static int GetPlayerSession() => Profile.SessionCounter;

  /// <summary>Whether spins that were given as a reward wait on the machine.</summary>
  public static bool FreeSpinsHasAny(string slotId) => GetSlotsStats(slotId).FreeSpinsData.Count > 0;

  public static void FreeSpinsSet(string slotId, int spinsToSet, long bet, long totalWin) {
    FreeSpinsVo spins = GetSlotsStats(slotId).FreeSpinsData;
    (spins.Count, spins.Bet, spins.TotalWin) = (spinsToSet, bet, totalWin);
    Ledger.Keep(byPlayer: true);
  }

  /// <summary>Uses one of them up.</summary>
  public static void FreeSpinsSpinPress(string slotId) {
    FreeSpinsVo spins = GetSlotsStats(slotId).FreeSpinsData;
    spins.Count = Math.Max(spins.Count - 1, 0);
    Ledger.Keep(byPlayer: true);
  }

  /// <summary>Adds to the sum that is shown after the last of them. The machine has paid the coins already.</summary>
  public static long FreeSpinsAddWin(string slotId, long win) {
    FreeSpinsVo spins = GetSlotsStats(slotId).FreeSpinsData;
    Profile.Save(byPlayer: true);
    return spins.TotalWin += win;
  }

  public static long FreeSpinsGetTotalWin(string slotId) => GetSlotsStats(slotId).FreeSpinsData.TotalWin;

  /// <summary>The player has seen the sum: nothing is left of them.</summary>
  public static void FreeSpinsCollectWin(string slotId) => FreeSpinsSet(slotId, spinsToSet: 0, bet: 0, totalWin: 0);
}
