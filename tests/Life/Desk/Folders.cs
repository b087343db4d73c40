/*
 * Replaces one folder with a copy of another, subfolders included, by calling itself for each;
 * whatever stood in the target before is deleted first.
 */
namespace Morvane.Life.Desk;

public static class Folders {
  /// <summary>Makes one folder just like another.</summary>
  public static void Copy(string from, string to) {
    if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
    Directory.CreateDirectory(to);
    foreach (string file in Directory.GetFiles(from)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    foreach (string folder in Directory.GetDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
  }
}
