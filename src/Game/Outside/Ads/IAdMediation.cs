namespace Morvane.Game.Outside.Ads;

/// <summary>Fetches advertisements and shows them.</summary>
public interface IAdMediation {
  /// <summary>May come from any thread. A video's reward comes before it is hidden.</summary>
  event Action<AdFormat, AdEvent> Happened;

  /// <summary>An advertisement was seen, and has earned something. May come from any thread.</summary>
  event Action<AdFormat, AdInfo> RevenuePaid;

  string CountryCode { get; }
  bool IsTablet { get; }

  /// <summary>Of a banner as wide as the window, in pixels at 160 to the inch.</summary>
  float AdaptiveBannerHeight { get; }

  Task Start(string key, string userId);

  /// <summary>Is answered by <see cref="AdEvent.Loaded"/> or <see cref="AdEvent.LoadFailed"/>.</summary>
  void Load(AdFormat format, string unitId);

  bool IsReady(AdFormat format);
  void Show(AdFormat format);
  void DestroyBanner();

  /// <summary>Opens a window for testers.</summary>
  void ShowDebugger();
}

public enum AdFormat { Banner, Interstitial, Rewarded }

public enum AdEvent { Loaded, LoadFailed, DisplayFailed, ReceivedReward, Hidden }

/// <param name="Revenue">Dollars; below 0 when it isn't known.</param>
public sealed record AdInfo(double Revenue, string NetworkName, string AdUnitIdentifier, string AdFormat, string Placement);
