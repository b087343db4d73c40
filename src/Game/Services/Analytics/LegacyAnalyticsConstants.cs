namespace Morvane.Game.Services.Analytics;

/// <summary>Names of events on the older channel.</summary>
public static class LegacyAnalyticsConstants {
  public const string first_run = "first_run";
}
