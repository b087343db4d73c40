using Morvane.Game.Foundation.Settings;

namespace Morvane.Game.Services.Ads;

/// <summary>The places at which an interstitial may come.</summary>
public static class AdsConfig {
  /// <summary>After a great win or a new level.</summary>
  public const string ZONE_DEFAULT = nameof(ZONE_DEFAULT);
  public const string ZONE_EXITGAME = nameof(ZONE_EXITGAME);
  public const string ZONE_BACKBUTTON = nameof(ZONE_BACKBUTTON);

  /// <summary>Stands in for a video that isn't there.</summary>
  public const string PLACEMENT_REWARD_INTERSTITIAL = "RewardInterstitial";

  public static string MEDIATION_SDK_KEY => GameSettings.Current.Ads.MediationKey;
}
