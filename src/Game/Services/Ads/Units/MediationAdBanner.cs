/*
 * Loads a banner, shows it once loaded and moves the canvas up by its height. The constructor
 * loads only while ads are enabled. Hide and DeInitialize both end in DestroyBanner, which gives
 * the room back and clears Visible, so that later loads are ignored.
 */
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads.Units;

/// <summary>A strip at the foot of the window, for which the game moves up. It goes for good with the first purchase.</summary>
public sealed class MediationAdBanner : AdUnit, IAdBanner {
  /// <summary>
  /// Added before scaling: at a scale of 2, a height of 50 takes 2 * (50 + 5) = 110 pixels.
  /// </summary>
  private const int Gap = 5;

  private readonly bool m_IsBannerAdaptive;

  public MediationAdBanner(AdsService adsService, bool isIsBannerAdaptive)
    : base(adsService, AdFormat.Banner, GameSettings.Current.Ads.BannerUnit) {
    m_IsBannerAdaptive = isIsBannerAdaptive;
    Height = STANDARD_BANNER_HEIGHT;
    if (!m_AdsService.AdsEnabled) return;
    Log.Debug("AdsDebug: innit Banner");
    Load();
    Height = GetBannerDpHeight();
  }

  public int Height { get; private set; }
  /// <summary>
  /// True from the start, before anything is on screen; it turns false for good in DestroyBanner.
  /// </summary>
  public bool Visible { get; private set; } = true;

  private int STANDARD_BANNER_HEIGHT => Mediation.IsTablet ? 90 : 50;

  /// <summary>The pixels that a banner takes from the game.</summary>
  public static int GetHeight(int heightDP) => (int)(DPIHelper.GetScale() * (heightDP + Gap));

  public void Hide() {
    Log.Debug("AdsDebug: Hide Banner 1");
    DestroyBanner();
    Log.Debug("AdsDebug: Hide Banner 2");
  }

  public override bool IsReady() => true;

  public override void DeInitialize() {
    base.DeInitialize();
    DestroyBanner();
  }

  protected override void On(AdEvent happened) {
    // The load may end after a purchase or after Hide, so both are checked again here.
    if (happened != AdEvent.Loaded || !m_AdsService.AdsEnabled || !Visible) return;
    Mediation.Show(AdFormat.Banner);
    Height = GetBannerDpHeight();
    m_AdsService.RefreshCanvas(GetHeight(Height));
  }

  private int GetBannerDpHeight() => m_IsBannerAdaptive ? (int)Mediation.AdaptiveBannerHeight : STANDARD_BANNER_HEIGHT;

  private void DestroyBanner() {
    Mediation.DestroyBanner();
    Height = 0;
    Visible = false;
    m_AdsService.RefreshCanvas(0);
  }
}
