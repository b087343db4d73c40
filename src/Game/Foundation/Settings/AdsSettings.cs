namespace Morvane.Game.Foundation.Settings;

/// <summary>The game's account at the service that brings advertisements, and its unit there for each form.</summary>
public sealed record AdsSettings(
  string Platform = "", string MediationKey = "", string BannerUnit = "", string InterstitialUnit = "", string RewardedUnit = "");
