using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Outside.Attribution;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Outside.Config;
using Morvane.Game.Outside.Notifications;
using Morvane.Game.Outside.Social;
using Morvane.Game.Outside.Store;
using Morvane.Game.Outside.Time;

namespace Morvane.Game.Outside;

/// <summary>
/// What the game asks of the world outside. Each has a stand-in that does its work on one PC;
/// those that show something (store, advertisements, accounts, notifications) stand beside their callers.
/// </summary>
public sealed record OutsideServices {
  public static OutsideServices Current = new();

  public ITimeSource? Time { get; init; }
  public ICloudStore? Cloud { get; init; }
  public IConfigSource? Config { get; init; }
  public ISocialNetwork? Social { get; init; }
  public IStore? Store { get; init; }
  public IAnalytics? Analytics { get; init; }
  public IAttribution? Attribution { get; init; }
  public INotificationProvider? Notifications { get; init; }
  public IAdMediation? Ads { get; init; }

  public static ITimeSource GetTime() => Current.Time
    ?? (GameSettings.Current.TimeSites is { Length: > 0 } sites
      ? new TimeSites(sites, TimeSpan.FromSeconds(InternetChecker.REQUEST_TIMEOUT_SECONDS))
      : new PcClock());

  public static ICloudStore GetCloud() =>
    Current.Cloud ?? new CloudFolder(Path.Combine(Application.DataFolder, GameSettings.Current.CloudFolder));

  public static IAnalytics GetAnalytics() => Current.Analytics ?? new EventFile();

  public static IAttribution GetAttribution() => Current.Attribution ?? new AttributionFile();

  public static IConfigSource GetConfig() =>
    Current.Config ?? new ConfigFile(Path.Combine(Application.DataFolder, GameSettings.Current.ConfigFile));
}
