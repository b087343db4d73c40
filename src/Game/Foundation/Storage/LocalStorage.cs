using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Foundation.Storage;

/// <summary>Records that don't belong to the profile, each in a file of its own.</summary>
public static class LocalStorage {
  public static string PATH => Path.Combine(Folder, "LocalStorage");

  /// <summary>The one folder that the game may wipe.</summary>
  public static string Folder => Path.Combine(Application.DataFolder, "storage");

  public static void Save<T>(T obj, string saveId) {
    string path = GetFilePathFromId(saveId), text = RecordJson.Write(obj);
    DiskWriter.Post(path, () => {
      CreatePathIfNon(path);
      SafeFile.Write(path, text);
    });
  }

  /// <summary>The default of the type when there is no such record. A damaged one is put aside and counts as none.</summary>
  public static T? Load<T>(string saveId) {
    string path = GetFilePathFromId(saveId);
    DiskWriter.PostOnce(() => CreatePathIfNon(path));
    DiskWriter.Flush();
    if (!File.Exists(path)) return default;
    try {
      return RecordJson.Read<T>(File.ReadAllText(path));
    } catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) {
      Faults.Guard(path, () => SafeFile.PutAside(path, error));
      return default;
    }
  }

  public static void Clear(string saveId) {
    string path = GetFilePathFromId(saveId);
    DiskWriter.Post(path, () => {
      if (File.Exists(path)) SafeFile.Delete(path);
    });
  }

  /// <summary>Removes everything that was kept here. Links are removed, never followed; what can't be deleted is reported and stays.</summary>
  public static void ClearAllREFACTORING() {
    DiskWriter.Flush();
    if (Directory.Exists(Folder)) Faults.Guard("emptying the storage", () => Empty(new(Folder)));
  }

  /// <summary>Another player comes: what is kept here waits for its owner in a folder of its own, and what waits for the new one comes back.</summary>
  public static void ChangeOwner(string from, string to) {
    DiskWriter.Flush();
    string waiting = $"{Folder} of {from}", coming = $"{Folder} of {to}";
    Faults.Guard("changing the storage", () => {
      // A run that ended halfway has done a part of this.
      if (Directory.Exists(Folder) && !Directory.Exists(waiting)) SafeFile.MoveFolder(Folder, waiting);
      if (!Directory.Exists(coming)) return;
      ClearAllREFACTORING();
      if (Directory.Exists(Folder)) Directory.Delete(Folder);
      SafeFile.MoveFolder(coming, Folder);
    });
  }

  private static string GetFilePathFromId(string saveId) => Path.Combine(PATH, saveId + ".json");

  private static void CreatePathIfNon(string file) => Directory.CreateDirectory(Path.GetDirectoryName(file)!);

  private static void Empty(DirectoryInfo folder) {
    foreach (FileSystemInfo entry in folder.EnumerateFileSystemInfos()) {
      if (entry is DirectoryInfo { LinkTarget: null } inner) Empty(inner);
      try { entry.Delete(); }
      catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Faults.Report(error, "emptying the storage"); }
    }
  }
}
