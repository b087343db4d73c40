/*
 * Plays the advertising network for the tests: Load answers at once as HasNothing says, while Show
 * only records the format and raises no event. A test therefore ends a showing itself, by passing
 * Hidden or another event to Tell.
 */
using Morvane.Game.Outside.Ads;

namespace Morvane.Tests.Game.Services;

/// <summary>A network of advertisements that does what a test says, and tells it from another thread.</summary>
public sealed class AdNetwork : IAdMediation {
  private readonly TaskCompletionSource _started = new();

  public event Action<AdFormat, AdEvent>? Happened;
  public event Action<AdFormat, AdInfo>? RevenuePaid;

  public bool IsStarting { get; init; }
  public bool HasNothing { get; set; }
  public HashSet<AdFormat> Ready { get; } = [];
  public List<AdFormat> Shown { get; } = [];

  /// <summary>When a video was asked for.</summary>
  public List<double> VideoLoads { get; } = [];

  public string CountryCode => "";
  public bool IsTablet => false;
  public float AdaptiveBannerHeight => 50;

  /// <summary>
  /// With IsStarting set, the start stays pending until EndStart, which may be called only once
  /// because SetResult throws the second time.
  /// </summary>
  public Task Start(string key, string userId) => IsStarting ? _started.Task : Task.CompletedTask;

  public void EndStart() => _started.SetResult();

  public void Load(AdFormat format, string unitId) {
    if (format == AdFormat.Rewarded) VideoLoads.Add(Clock.Now);
    // Ready is filled before the event goes out, so a handler that asks IsReady already finds the
    // advertisement.
    if (!HasNothing) Ready.Add(format);
    Tell(format, HasNothing ? AdEvent.LoadFailed : AdEvent.Loaded);
  }

  public bool IsReady(AdFormat format) => Ready.Contains(format);

  public void Show(AdFormat format) {
    Ready.Remove(format);
    Shown.Add(format);
  }

  public void DestroyBanner() => Shown.Remove(AdFormat.Banner);

  public void ShowDebugger() { }

  public void Pay(double revenue) => RevenuePaid?.Invoke(AdFormat.Rewarded, new(revenue, "Network", "video", "Rewarded", ""));

  /// <summary>
  /// Waits for the handlers, so whatever they noted is in place on return, and an exception of
  /// theirs reaches the test.
  /// </summary>
  public void Tell(AdFormat format, AdEvent happened) => Task.Run(() => Happened?.Invoke(format, happened)).Wait();
}
