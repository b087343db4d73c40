/*
 * Configures and starts the attribution service, then passes ad revenue on to it. The constructor
 * publishes Instance and launches InitAsync without awaiting it. Revenue that arrives before the
 * start has succeeded is dropped.
 */
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Attribution;
using Morvane.Game.Services.Ads;

namespace Morvane.Game.Services.Attribution;

/// <summary>Starts the attribution once a run. The game doesn't depend on it: what fails here is reported and left.</summary>
public sealed class AttributionService {
  private const double LookAgainSeconds = .1;

  private readonly IAttribution _service = OutsideServices.GetAttribution();
  private readonly AttributionSettings? m_Settings;
  private readonly string m_UserId;
  private bool _isStarted;

  public AttributionService(AttributionSettings? settings, string userId) {
    Instance = this;
    if (string.IsNullOrEmpty(settings?.AppKey))
      Faults.Report(new InvalidDataException("INVALID AttributionSettings"), nameof(AttributionService));
    (m_Settings, m_UserId) = (settings, userId);
    // The fields must be set by now: InitAsync runs at once up to its first wait, and may get
    // through to the start within this call.
    _ = InitAsync();
  }

  public static AttributionService? Instance { get; private set; }

  /// <summary>
  /// Waits only while there is a mediation that isn't initialized; without an ads service or a
  /// mediation it goes on directly.
  /// </summary>
  public async Task InitAsync() {
    if (m_Settings is null) return;
    while (AdsService.Instance is { Mediation: not null, Initialized: false }) await Patience.Wait(LookAgainSeconds);
    Faults.Guard(nameof(AttributionService), () => {
      _service.SetDebugLog(GameSettings.Current.DeveloperOptions || m_Settings.DebugLog);
      _service.SetCustomerUserId(m_UserId);
      _service.Init(m_Settings.AppKey, m_Settings.AppId);
      _service.Start();
      // Set last, so that an exception in any call above keeps LogAdRevenue silent.
      _isStarted = true;
    });
  }

  public void LogAdRevenue(AdRevenue revenue) {
    if (_isStarted) Faults.Guard(nameof(AttributionService), () => _service.LogAdRevenue(revenue));
  }
}
