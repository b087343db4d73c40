using System.Text.Json;

namespace Morvane.Game.Slots.MachineData;

/// <summary>Deep copies for machine modules that rewrite a grid: loaded grids are shared and stay as they are.</summary>
public static class ObjectCopier {
  public static T? CloneBinary<T>(T? source) where T : class, IMachineRecord =>
    source == null ? null : (T)RecordFile.Decode(RecordFile.Encode(source));

  /// <summary>For any record; slower.</summary>
  public static T CloneJson<T>(T source) =>
    JsonSerializer.SerializeToElement(source, WinPrototypeJsonConverter.Options).Deserialize<T>(WinPrototypeJsonConverter.Options)!;
}
