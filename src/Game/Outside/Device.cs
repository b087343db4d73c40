using System.Globalization;
using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Outside;

/// <summary>What the game may know of the PC.</summary>
public static class Device {
  /// <summary>The same at every start, and another for each user of the PC.</summary>
  public static string UniqueIdentifier {
    get {
      if (GameSettings.Current.DeviceId is { Length: > 0 } given) return given;
      const string file = "/etc/machine-id";
      return $"{(File.Exists(file) ? File.ReadAllText(file).Trim() : Environment.MachineName)}/{Environment.UserName}";
    }
  }

  /// <summary>The system's language by its English name, such as "German".</summary>
  public static string Language => CultureInfo.InstalledUICulture is { Name: not "" } culture ? culture.EnglishName.Split(" (")[0] : "English";

  /// <summary>A program that has been started on this PC has a folder of its name beside those of the others.</summary>
  public static bool IsInstalled(string packageName) =>
    packageName is [not '.', ..] && packageName.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-')
    && Directory.Exists(Path.Combine(Application.DataFolder, GameSettings.Current.ProgramsFolder, packageName));
}
