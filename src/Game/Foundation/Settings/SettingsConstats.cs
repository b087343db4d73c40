namespace Morvane.Game.Foundation.Settings;

/// <summary>What the game knows about itself.</summary>
public static class SettingsConstats {
  public const string BaseCurrency = "EUR";

  /// <summary>The version as a number: 1.02.03 is 10203.</summary>
  public static int APP_VERSION => int.TryParse(GameSettings.Current.Version.Replace(".", ""), out int version) ? version : 0;
}
