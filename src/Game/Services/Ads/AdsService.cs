using Morvane.Engine.Time;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Ads;

namespace Morvane.Game.Services.Ads;

/// <summary>Pays players for watching something. Whoever asks gets one answer, on the game's thread.</summary>
public sealed class AdsService {
  public static AdsService Instance = new();

  private bool _isShowing;

  private static IAdRewardedVideo Video => OutsideServices.Current.Ads ?? new HouseAdvertisement();

  /// <summary>False while a network of advertisements gets ready.</summary>
  public bool Initialized { get; set; } = true;

  /// <summary>Whether there is something to watch: buttons that offer it are shown only then.</summary>
  public bool IsRewardedVideoInterstitialReady() => !_isShowing && Video.IsReady();

  /// <param name="onFail">There was nothing to watch, or it couldn't be shown.</param>
  /// <param name="userCancelAction">The player closed it before its end.</param>
  public void ShowRewardedAdOrInterstitial(Action? onReward, Action? onFail = null, Action? userCancelAction = null) {
    if (!IsRewardedVideoInterstitialReady()) {
      onFail?.Invoke();
      return;
    }
    _isShowing = true;
    Video.Show(() => Answer(onReward), () => Answer(onFail), () => Answer(userCancelAction));
  }

  private void Answer(Action? action) => MainThread.Post(() => {
    if (!_isShowing) return;
    _isShowing = false;
    action?.Invoke();
  });
}
