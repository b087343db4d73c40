/*
 * Keeps one rewarded video loaded and passes its outcome on: reward and display failure to the
 * actions given to Show, closing to AdsService. The service posts its cancel answer, so a reward
 * that arrives just after the closing can still come first.
 */
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads.Units;

/// <summary>An advertisement that pays those who watch it to its end.</summary>
public sealed class MediationAdRewardedVideo : AdUnit, IAdRewardedVideo {
  private Action? m_RewardedAction, m_FailAction;

  public MediationAdRewardedVideo(AdsService adsService)
    : base(adsService, AdFormat.Rewarded, GameSettings.Current.Ads.RewardedUnit) => Load();

  public void Show(string? placement, Action? rewardedAction, Action? failAction) {
    (m_RewardedAction, m_FailAction) = (rewardedAction, failAction);
    if (IsReady()) Mediation.Show(AdFormat.Rewarded);
    else failAction?.Invoke();
  }

  protected override void On(AdEvent happened) {
    // The refill is asked for before the callbacks run.
    KeepOneLoaded(happened);
    if (happened == AdEvent.ReceivedReward) Once.Take(ref m_RewardedAction)?.Invoke();
    else if (happened == AdEvent.DisplayFailed) Once.Take(ref m_FailAction)?.Invoke();
    else if (happened == AdEvent.Hidden) m_AdsService.SetRewardedVideoClosed();
  }
}
