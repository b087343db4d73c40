/*
 * Plays the part of an ad network with the game's own screens. Load notes a unit for its format
 * and raises Loaded; Show uses that note up, reports revenue of 0, and then creates the banner or
 * posts FillWindow to open the full view. From Show until End _fillsWindow is set, so IsReady
 * answers false for all formats meanwhile.
 */
using System.Globalization;
using Morvane.Game.Foundation;
using Morvane.Game.Lobby.Advertising;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads;

/// <summary>The game advertises itself, in all three forms and without a network. Told to talk nonsense, it loads what it can't show.</summary>
public sealed class HouseAdvertisement() : StandIn("Ads"), IAdMediation {
  private readonly Dictionary<AdFormat, string> _loaded = [];
  private bool _fillsWindow;
  private SceneObject? _banner;

  public event Action<AdFormat, AdEvent>? Happened;
  public event Action<AdFormat, AdInfo>? RevenuePaid;

  public string CountryCode => CultureInfo.CurrentCulture.Name.Split('-')[^1];
  public bool IsTablet => true;
  public float AdaptiveBannerHeight => 90;

  public Task Start(string key, string userId) => Task.CompletedTask;

  public async void Load(AdFormat format, string unitId) {
    try {
      await Reach();
      // One unit is kept for a format: loading again replaces the note instead of adding a second.
      _loaded[format] = unitId;
      Happened?.Invoke(format, AdEvent.Loaded);
    } catch (IOException) {
      Happened?.Invoke(format, AdEvent.LoadFailed);
    }
  }

  public bool IsReady(AdFormat format) => !_fillsWindow && _loaded.ContainsKey(format);

  public void Show(AdFormat format) {
    // Remove runs first, so a loaded advertisement is used up even when it then fails to display.
    if (!_loaded.Remove(format, out string? unitId) || TalksNonsense) {
      Happened?.Invoke(format, AdEvent.DisplayFailed);
      return;
    }
    RevenuePaid?.Invoke(format, new(Revenue: 0, "House", unitId, $"{format}", Placement: ""));
    if (format == AdFormat.Banner) {
      _banner = Layouts.Create("HouseBanner");
      return;
    }
    _fillsWindow = true;
    // Whatever the caller goes on to open lies beneath it.
    MainThread.Post(() => FillWindow(format));
  }

  public void DestroyBanner() => _banner.DestroySave();

  public void ShowDebugger() => ScreenHolder.Instance.ShowScreen<AdDebuggerView>();

  private void FillWindow(AdFormat format) {
    bool isShown = false, pays = format == AdFormat.Rewarded;
    ScreenHolder.Instance.ShowScreen<HouseAdvertisementView>(view => {
      view.SetParams(pays, wasWatched => {
        // The reward goes out before Hidden, so a listener can pay before it hears of the closing.
        if (wasWatched && pays) Happened?.Invoke(format, AdEvent.ReceivedReward);
        End(format, AdEvent.Hidden);
      });
      isShown = true;
    });
    // Still false if ShowScreen returned without running the callback; End must then free the
    // window.
    if (!isShown) End(format, AdEvent.DisplayFailed);
  }

  private void End(AdFormat format, AdEvent how) {
    _fillsWindow = false;
    Happened?.Invoke(format, how);
  }
}
