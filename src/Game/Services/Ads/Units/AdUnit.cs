/*
 * Ties one ad format to the mediation. The constructor subscribes to its two events and
 * DeInitialize unsubscribes; Hear and HearOfRevenue drop other formats, log on the thread that
 * raised the event, and post the work to the main thread. Subclasses react in On and may call
 * KeepOneLoaded there to refill and retry. Revenue goes to analytics and, if the server config
 * allows, to attribution.
 */
using System.Runtime.CompilerServices;
using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Services.Attribution;

namespace Morvane.Game.Services.Ads.Units;

/// <summary>Hears what happens to one form of advertisement, on the game's thread, and reports what it earns.</summary>
public abstract class AdUnit : IAdUnit {
  private const string Dollars = "USD";

  /// <summary>The wait after a failure doubles so often.</summary>
  private const int MostDoublings = 6;

  private readonly AdFormat _format;
  private readonly string _unitId;
  /// <summary>
  /// Failed loads in a row; a successful one sets it back to 0.
  /// </summary>
  private int _retryAttempt;

  protected AdUnit(AdsService adsService, AdFormat format, string unitId) {
    m_AdsService = adsService;
    _format = format;
    _unitId = unitId;
    // Subscribed before a subclass constructor calls Load, so even an answer given at once is
    // heard.
    Mediation.Happened += Hear;
    Mediation.RevenuePaid += HearOfRevenue;
  }

  protected AdsService m_AdsService { get; }
  protected IAdMediation Mediation => m_AdsService.Mediation;

  public virtual bool IsReady() => Mediation.IsReady(_format);

  public virtual void DeInitialize() {
    Mediation.Happened -= Hear;
    Mediation.RevenuePaid -= HearOfRevenue;
    // A retry still waiting would otherwise load for a unit that no longer listens.
    CallBackManager.Instance.RemoveCallBack(Load);
  }

  protected abstract void On(AdEvent happened);

  protected void Load() => Faults.Guard(GetType().Name, () => Mediation.Load(_format, _unitId));

  /// <summary>Has the next advertisement fetched as soon as one is used up, and ever more patiently while none comes.</summary>
  protected void KeepOneLoaded(AdEvent happened) {
    // A used or undisplayable advertisement is replaced at once. After failed loads the delay is
    // 2, 4, 8 and so on, staying at 64 from the sixth failure.
    if (happened is AdEvent.Hidden or AdEvent.DisplayFailed) Load();
    else if (happened == AdEvent.Loaded) _retryAttempt = 0;
    else if (happened == AdEvent.LoadFailed) CallBackManager.Instance.AddCallBack(1 << Math.Min(MostDoublings, ++_retryAttempt), Load);
  }

  private void Hear(AdFormat format, AdEvent happened) {
    if (format != _format) return;
    LogInfo($"{happened}");
    MainThread.Post(() => On(happened));
  }

  private void HearOfRevenue(AdFormat format, AdInfo adInfo) {
    if (format != _format) return;
    LogInfo();
    MainThread.Post(() => SendAdImpressionInfoEvent(adInfo));
  }

  private void LogInfo(string message = "", [CallerMemberName] string callerName = "") =>
    Log.Debug($"#### thread {Environment.CurrentManagedThreadId}: {GetType().Name}.{callerName}{(message == "" ? "" : $" --> {message}")}");

  private void SendAdImpressionInfoEvent(AdInfo adInfo) {
    // Negative revenue is not reported, but 0 is, as for the house advertisement.
    if (adInfo.Revenue < 0) return;
    AnalyticsWrapper.TrackAdImpression(GameSettings.Current.Ads.Platform, adInfo, Dollars);
    if (ServerModel.Instance.CurrentServerConfig.AdRevenueReportEnabled) LogAttributionAdRevenue(adInfo);
  }

  private void LogAttributionAdRevenue(AdInfo adInfo) => AttributionService.Instance?.LogAdRevenue(new(
    adInfo.NetworkName, GameSettings.Current.Ads.Platform, adInfo.AdUnitIdentifier, adInfo.AdFormat, adInfo.Revenue, Dollars,
    Mediation.CountryCode, adInfo.Placement));
}
