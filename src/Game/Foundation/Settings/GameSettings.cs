using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Morvane.Game.Foundation.Settings;

/// <summary>What can be set without a new build: `content/settings.json`, and over it single keys of the player's own file.</summary>
public sealed class GameSettings {
  private static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };
  private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter() } };

  public static GameSettings Current = new();

  public string Title { get; init; } = "Morvane Slots";

  /// <summary>Parts of equal width, such as 1.02.03, so that newer versions count higher.</summary>
  public string Version { get; init; } = "1.00.00";
  public string Culture { get; init; } = "en-US";
  public bool DeveloperOptions { get; init; }

  /// <summary>Addresses whose answers give the time; without any, the PC's own clock does.</summary>
  public string[] TimeSites { get; init; } = [];

  /// <summary>Where the copies of the profile go; seen from the data folder unless it is a full path.</summary>
  public string CloudFolder { get; init; } = "cloud";

  /// <summary>Part of the names under which players' copies are kept: with another one they aren't found again.</summary>
  public string CloudSalt { get; init; } = "";

  /// <summary>Enciphers the records of persistent components. Empty: each is enciphered with its own name.</summary>
  public string CipherKey { get; init; } = "";

  /// <summary>Stands in every enciphered record and shows that it was read with the right key.</summary>
  public string CipherMarker { get; init; } = "";

  /// <summary>Tells this PC from others in the cloud. Empty: the system's own name for it.</summary>
  public string DeviceId { get; init; } = "";

  /// <summary>What is tuned without a new version; seen from the data folder unless it is a full path.</summary>
  public string ConfigFile { get; init; } = "server_config.json";
  public string StoreUrl { get; init; } = "";
  public string PrivacyPolicyUrl { get; init; } = "";
  public string TermsOfServiceUrl { get; init; } = "";
  public string GDPRUrl { get; init; } = "";

  /// <summary>The page of another program in the store; its package name is added as `id`.</summary>
  public string AppPageUrl { get; init; } = "";

  /// <summary>Who can log in on this PC. Without any, the player is a guest.</summary>
  public string[] Accounts { get; init; } = [];

  /// <summary>The game's own name among programs, and those of the other games of the house.</summary>
  public string PackageName { get; init; } = "";
  public string[] SiblingApps { get; init; } = [];

  /// <summary>Where installed programs have their folders; seen from the data folder unless it is a full path.</summary>
  public string ProgramsFolder { get; init; } = "..";

  /// <summary>A PC has none, unless its owner gives it one.</summary>
  public string AdvertisingId { get; init; } = "";
  public AttributionSettings? Attribution { get; init; }
  public AdsSettings Ads { get; init; } = new();

  /// <summary>Has stand-ins misbehave: Cloud, Config, Social, Notifications, Analytics, Attribution, Ads.</summary>
  public Dictionary<string, Trouble> Troubles { get; init; } = [];

  /// <summary>A system that knows no cultures writes numbers as English does.</summary>
  /// <exception cref="StartException">There is no such culture.</exception>
  public CultureInfo GetCulture() {
    try {
      return CultureInfo.GetCultureInfo(Culture);
    } catch (CultureNotFoundException) {
      return CultureInfo.GetCultures(CultureTypes.SpecificCultures).Length <= 1 ? CultureInfo.InvariantCulture
        : throw new StartException($"The game can't start with the Culture '{Culture}' of its settings.json: write one such as en-US.");
    }
  }

  /// <exception cref="StartException">A file holds a mistake: to go on without it might mean another cloud, or another player.</exception>
  public static GameSettings Load(string dataFolder) {
    var all = new JsonObject();
    var settings = new GameSettings();
    foreach (string file in new[] { ContentFolder.Path("settings.json"), Path.Combine(dataFolder, "settings.json") }.Where(File.Exists)) {
      try {
        var keys = JsonNode.Parse(File.ReadAllText(file), documentOptions: Lenient) as JsonObject
          ?? throw new JsonException("it holds no keys");
        foreach (var (key, value) in keys)
          if (value is not null) all[key] = value.DeepClone();
        settings = all.Deserialize<GameSettings>(Options)!;
      } catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException or ArgumentException) {
        string problem = error is JsonException { Path: ['$', '.', .. var key] } ? $"{key} has a wrong value" : error.Message.TrimEnd('.');
        throw new StartException($"The game can't start with {file} ({problem}): mend or remove it.");
      }
    }
    return settings;
  }
}
