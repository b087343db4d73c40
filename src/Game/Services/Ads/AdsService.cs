namespace Morvane.Game.Services.Ads;

/// <summary>Shows advertisements, some of which pay the player. There are none yet, and whoever asks is told so.</summary>
public sealed class AdsService {
  public static AdsService Instance = new();

  /// <summary>Whether there is one that pays: buttons that offer it are shown only then.</summary>
  public bool IsRewardedVideoInterstitialReady() => false;

  /// <param name="placement">One of the places in <see cref="AdsConfig"/>.</param>
  public void ShowInterstitial(string placement) { }

  public void ShowRewardedAdOrInterstitial(Action? onReward, Action? onFail, Action? userCancelAction) => onFail?.Invoke();
}

/// <summary>Where in the game an advertisement may come.</summary>
public static class AdsConfig {
  public const string ZONE_DEFAULT = "ZONE_DEFAULT";
  public const string ZONE_EXITGAME = "ZONE_EXITGAME";
  public const string ZONE_BACKBUTTON = "ZONE_BACKBUTTON";
}
