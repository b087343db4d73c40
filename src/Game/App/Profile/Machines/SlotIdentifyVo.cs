namespace Morvane.Game.App.Profile.Machines;

/// <summary>What one machine remembers of the player; each of the profile's lists holds one entry a machine.</summary>
public abstract class SlotIdentifyVo {
  public string SlotId = "";
}

public static class MachineRecords {
  /// <summary>The machine's entry, made when it isn't there yet.</summary>
  public static T OfMachine<T>(this List<T> records, string slotId) where T : SlotIdentifyVo, new() {
    foreach (T record in records)
      if (record.SlotId == slotId) return record;
    records.Add(new() { SlotId = slotId });
    return records[^1];
  }
}
