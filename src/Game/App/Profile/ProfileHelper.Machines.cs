namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  /// <summary>What the profile knows of a machine; a new record on its first use.</summary>
  public static SlotsStatsVO GetSlotsStats(string slotId) {
    if (Profile.SlotsStats.Find(known => known.SlotId == slotId) is { } stats) return stats;
    Profile.SlotsStats.Add(stats = new() { SlotId = slotId });
    Profile.Save();
    return stats;
  }
}
