/*
 * Saves a tester's lines under a given name in the logs folder of the application's data, then
 * notes their number and the path in the log.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Game.Tester;

/// <summary>Where the tester's logs go.</summary>
public static class TesterFiles {
  public static string PathOf(string name) => Path.Combine(Application.DataFolder, "logs", name);

  public static void Save(string name, List<string> lines) {
    FileSaveHelper.Save(PathOf(name), lines);
    Log.Debug($"{lines.Count} lines", "in", PathOf(name));
  }
}
