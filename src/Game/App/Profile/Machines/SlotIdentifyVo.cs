namespace Morvane.Game.App.Profile.Machines;

/// <summary>What one machine remembers of the player; each of the profile's lists holds one entry a machine.</summary>
public abstract class SlotIdentifyVo {
  public string SlotId = "";
}

public static class MachineRecords {
  /// <summary>The machine's entry, made when it isn't there yet.</summary>
  public static T OfMachine<T>(this List<T> records, string slotId) where T : SlotIdentifyVo, new() {
    T? record = records.Find(candidate => candidate.SlotId == slotId);
    if (record is null) records.Add(record = new T { SlotId = slotId });
    return record;
  }
}
