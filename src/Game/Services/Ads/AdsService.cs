using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Ads;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads.Units;
using static Morvane.Game.Services.Ads.AdsConfig;

namespace Morvane.Game.Services.Ads;

/// <summary>All advertising goes through here. Until it has started there is nothing to watch.</summary>
public sealed class AdsService {
  private const double ConfigPatience = 30, LookAgainSeconds = .03;
  private const float MakeRoomSeconds = .6f;

  private IAdInterstitial? m_Interstitial;
  private IAdRewardedVideo? m_RewardedVideo;
  private IAdBanner? m_Banner;
  private Action? m_RewardedAction, m_FailAction, m_UserCancelAction;
  private bool _isWatching;

  /// <summary>Seconds of peace since the last interstitial; videos take some away.</summary>
  private double m_ShowInterstitialCurrentTime;

  public static AdsService Instance { get => field ??= new(); set; }

  public IAdMediation Mediation { get; private set; } = null!;
  public bool Initialized { get; private set; }

  /// <summary>Who has ever bought something sees only what he asks for.</summary>
  public bool AdsEnabled => UserModel.Instance.UserProfileVo is { ProductsOwnedList.Count: 0 } && !Quiet.IsOn;

  public bool CanShowInterstitial => m_ShowInterstitialCurrentTime >= Config.ShowInterstitialLimit;

  private static ServerConfingVO Config => ServerModel.Instance.CurrentServerConfig;

  public async void Init() {
    if (Mediation is not null) return;
    Mediation = OutsideServices.Current.Ads ?? new HouseAdvertisement();
    UserModel.SignalProfileReplaced.Add(HideBannerFromPayer);
    GuiButtonManager.AddButton("Ads", ShowDebugger);
    try {
      await Mediation.Start(MEDIATION_SDK_KEY, GameSettings.Current.AdvertisingId);
      await OnSdkInitialized();
    } catch (Exception error) {
      Faults.Report(error, nameof(AdsService));
    }
  }

  public bool IsRewardedVideoReady() => !_isWatching && m_RewardedVideo?.IsReady() == true;

  public bool IsInterstitialReady(string placement) => !_isWatching && m_Interstitial?.IsReady(placement) == true;

  /// <summary>Whether there is something to watch: buttons that offer it are shown only then.</summary>
  public bool IsRewardedVideoInterstitialReady() => IsRewardedVideoReady() || IsInterstitialReady(PLACEMENT_REWARD_INTERSTITIAL);

  /// <summary>Offers a moment for an interstitial; most such moments pass without one.</summary>
  public void ShowInterstitial(string placement) {
    if (m_Interstitial is null) return;
    if (placement != PLACEMENT_REWARD_INTERSTITIAL) {
      if (!AdsEnabled || !CanShowInterstitial) return;
      m_ShowInterstitialCurrentTime = 0;
    }
    m_Interstitial.Show(placement);
  }

  /// <summary>Does nothing without a video; with one, exactly one of the answers comes.</summary>
  public void ShowRewarded(Action? rewardedAction, Action? failAction, Action? userCancelAction) {
    if (!IsRewardedVideoReady()) return;
    m_ShowInterstitialCurrentTime -= Config.ShowInterstitialRewardedVideoDecrease;
    (m_RewardedAction, m_FailAction, m_UserCancelAction) = (rewardedAction, failAction, userCancelAction);
    _isWatching = true;
    m_RewardedVideo!.Show(placement: null, RewardedVideoAction, FailVideoAction);
  }

  /// <summary>For a button that is there whether or not there is something to watch.</summary>
  public void ShowRewardedOrSayNone(Action onReward) {
    if (IsRewardedVideoInterstitialReady()) ShowRewardedAdOrInterstitial(onReward);
    else ScreenHolder.Instance.ShowScreen<NoAdsPopupView>();
  }

  /// <param name="onFail">There was nothing to watch, or it couldn't be shown.</param>
  /// <param name="userCancelAction">The player closed it before its end.</param>
  public void ShowRewardedAdOrInterstitial(Action? onReward, Action? onFail = null, Action? userCancelAction = null) {
    if (IsRewardedVideoReady()) {
      ShowRewarded(onReward, onFail, userCancelAction);
    } else if (IsInterstitialReady(PLACEMENT_REWARD_INTERSTITIAL)) {
      ShowInterstitial(PLACEMENT_REWARD_INTERSTITIAL);
      onReward?.Invoke();
    } else {
      onFail?.Invoke();
    }
  }

  public void RewardedVideoAction() => Answer(m_RewardedAction);

  public void FailVideoAction() => Answer(m_FailAction);

  /// <summary>The reward may be told together with the end, or just after it.</summary>
  public void SetRewardedVideoClosed() {
    if (_isWatching) MainThread.Post(() => Answer(m_UserCancelAction));
  }

  public void Update() {
    if (Initialized) m_ShowInterstitialCurrentTime += Clock.Delta;
  }

  /// <param name="shiftYBottom">Pixels at the foot of the window that the game leaves free.</param>
  public void RefreshCanvas(float shiftYBottom) => CanvasScalerCustom.Instance.AnimateShiftYBottomTo(shiftYBottom, MakeRoomSeconds);

  public void HideBanner() {
    if (m_Banner is { Visible: true }) m_Banner.Hide();
  }

  /// <param name="obj">What was bought: any purchase counts.</param>
  public void ProductPurchased(object obj) => HideBanner();

  public void ShowDebugger() => Mediation.ShowDebugger();

  private void HideBannerFromPayer() {
    if (!AdsEnabled) HideBanner();
  }

  private Task OnSdkInitialized() {
    Initialized = true;
    return InitUnits();
  }

  private async Task InitUnits() {
    m_Interstitial = new MediationAdInterstitial(this);
    m_RewardedVideo = new MediationAdRewardedVideo(this);
    double end = Clock.Now + ConfigPatience;
    while (!ServerModel.Instance.ConfigFetched && Clock.Now < end) await Patience.Wait(LookAgainSeconds);
    if (!ServerModel.Instance.ConfigFetched) Log.Debug($"#### ConfigFetched awaiter timed out!: {ConfigPatience} s");
    Log.Debug($"#### banner enabled: {Config.BannerEnabled}");
    if (Config.BannerEnabled) m_Banner = new MediationAdBanner(this, isIsBannerAdaptive: true);
  }

  private void Answer(Action? action) {
    if (!_isWatching) return;
    _isWatching = false;
    m_RewardedAction = m_FailAction = m_UserCancelAction = null;
    action?.Invoke();
  }
}
