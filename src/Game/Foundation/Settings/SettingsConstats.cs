/*
 * Derives the version number and page addresses from GameSettings.Current at each call, so they
 * follow whatever settings are current then.
 */
namespace Morvane.Game.Foundation.Settings;

/// <summary>What the game knows about itself.</summary>
public static class SettingsConstats {
  public const string BaseCurrency = "EUR", DEFAULT_SERVER_CONFIG_KEY = "server_config";

  /// <summary>The version as a number: 1.02.03 and v1.02.03-beta are 10203.</summary>
  public static int APP_VERSION {
    get {
      // The dots go first, since TakeWhile would otherwise stop at the first one and make 1.02.03
      // a mere 1.
      string digits = string.Concat(GameSettings.Current.Version.Replace(".", "").SkipWhile(IsNoDigit).TakeWhile(char.IsAsciiDigit));
      // Only ASCII digits get here, so parsing fails just on overflow: 3000000000 becomes
      // int.MaxValue.
      return digits == "" ? 0 : int.TryParse(digits, out int version) ? version : int.MaxValue;

      static bool IsNoDigit(char letter) => !char.IsAsciiDigit(letter);
    }
  }

  public static string StoreUrl => GameSettings.Current.StoreUrl;
  public static string PrivacyPolicyUrl => GameSettings.Current.PrivacyPolicyUrl;
  public static string TermsAndCondtionUrl => PrivacyPolicyUrl;
  public static string TermsOfServiceUrl => GameSettings.Current.TermsOfServiceUrl;
  public static string GDPRUrl => GameSettings.Current.GDPRUrl;
}
