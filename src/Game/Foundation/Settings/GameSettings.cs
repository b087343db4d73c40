using System.Text.Json;
using System.Text.Json.Nodes;
using Morvane.Engine;
using Morvane.Engine.Content;

namespace Morvane.Game.Foundation.Settings;

/// <summary>What can be set without a new build: the shipped `content/settings.json`, and over it single keys of the player's own settings.json.</summary>
public sealed class GameSettings {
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

  public static GameSettings Load(string dataFolder) {
    var settings = Read(ContentFolder.Path("settings.json"));
    foreach (var (key, value) in Read(Path.Combine(dataFolder, "settings.json"))) settings[key] = value?.DeepClone();
    try {
      return settings.Deserialize<GameSettings>() ?? new();
    } catch (JsonException error) {
      Faults.Report(error, "settings.json");
      return new();
    }
  }

  private static JsonObject Read(string file) {
    try {
      return File.Exists(file) ? JsonNode.Parse(File.ReadAllText(file), documentOptions: new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true })!.AsObject() : [];
    } catch (Exception error) when (error is JsonException or IOException or InvalidOperationException or UnauthorizedAccessException) {
      Faults.Report(ContentException.In(file, error), "settings");
      return [];
    }
  }
}
