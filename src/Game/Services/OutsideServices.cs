using Morvane.Game.App.Run;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Cloud;
using Morvane.Game.Services.Config;
using Morvane.Game.Services.Store;
using Morvane.Game.Services.Time;

namespace Morvane.Game.Services;

/// <summary>What the game asks of the world outside. Each has a stand-in that does its work on one PC.</summary>
public sealed record OutsideServices {
  public static OutsideServices Current = new();

  public ITimeSource? Time { get; init; }
  public ICloudStore? Cloud { get; init; }
  public IConfigSource? Config { get; init; }
  public IStore? Store { get; init; }
  public IAnalytics? Analytics { get; init; }
  public IAdRewardedVideo? Ads { get; init; }

  public static ITimeSource GetTime() => Current.Time
    ?? (GameSettings.Current.TimeSites is { Length: > 0 } sites ? new TimeSites(sites, TimeSpan.FromSeconds(8)) : new PcClock());

  public static ICloudStore GetCloud() => Current.Cloud ?? new CloudFolder(Path.Combine(GameRun.DataFolder, GameSettings.Current.CloudFolder));

  /// <summary>Nobody, unless a developer wants to read along.</summary>
  public static IAnalytics? GetAnalytics() => Current.Analytics ?? (GameSettings.Current.DeveloperOptions ? new EventFile() : null);

  public static IConfigSource GetConfig() => Current.Config ?? new ConfigFile(Path.Combine(GameRun.DataFolder, GameSettings.Current.ConfigFile));

  public static IStore GetStore() => Current.Store ?? new HouseStore();

  public static IAdRewardedVideo GetAds() => Current.Ads ?? new HouseAdvertisement();
}
