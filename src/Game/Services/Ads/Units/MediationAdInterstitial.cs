/*
 * Keeps one interstitial loaded and shows it on request. The constructor starts the first load,
 * and On passes each event to KeepOneLoaded for the next. Placements make no difference to
 * readiness or showing, as there is a single unit.
 */
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads.Units;

/// <summary>An advertisement that fills the window between two things, and pays nothing.</summary>
public sealed class MediationAdInterstitial : AdUnit, IAdInterstitial {
  private Action? m_OnClose, m_FailAction;

  public MediationAdInterstitial(AdsService adsService)
    : base(adsService, AdFormat.Interstitial, GameSettings.Current.Ads.InterstitialUnit) => Load();

  public void Show(string placement) {
    if (IsReady()) Mediation.Show(AdFormat.Interstitial);
  }

  public void Show(string placement, Action? onClose, Action? failAction) {
    // With nothing ready, the caller's failAction runs at once and the stored actions stay as they
    // were.
    if (!IsReady()) {
      failAction?.Invoke();
      return;
    }
    (m_OnClose, m_FailAction) = (onClose, failAction);
    Show(placement);
  }

  public bool IsReady(string placement) => IsReady();

  protected override void On(AdEvent happened) {
    if (happened == AdEvent.LoadFailed) m_FailAction?.Invoke();
    if (happened == AdEvent.Hidden) Once.Take(ref m_OnClose)?.Invoke();
    KeepOneLoaded(happened);
  }
}
