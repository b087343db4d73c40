namespace Morvane.Game.App.Profile;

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
}
