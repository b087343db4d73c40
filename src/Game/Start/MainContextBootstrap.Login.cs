using Morvane.Game.App.Accounts;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Wheels;

namespace Morvane.Game.Start;

// From the intro to a player's profile.
public sealed partial class MainContextBootstrap {
  private bool _basicModelsInitialized;

  public static bool HasAccounts => OutsideServices.Current.Social is not null || HouseAccounts.Names.Length > 0;

  /// <summary>The first login is over.</summary>
  public bool _isProfileInitialized { get; private set; }

  public void ShowLoginScreenOnLoading() {
    ScreenHolder screens = ScreenHolder.Instance;
    screens.HideLoading();
    if (_isProfileInitialized) return;
    if (screens.GetScreenById<LoadGameLoginScript>() is null) screens.AddCustomScreenItem<LoadGameLoginScript>(createNow: false);
    if (screens._currentScreenItem!.Screen is LoadGameLoginScript shown) shown.ResetButtons();
    else screens.ShowScreen<LoadGameLoginScript>();
    // A screen that can't be shown must not keep the player out.
    if (!screens._currentScreenItem.IsScreen<LoadGameLoginScript>() && _basicModelsInitialized) UserModel.Instance.LoginAnonymous();
  }

  /// <summary>Brings the loading bar back, unless the game runs already.</summary>
  public void LogInComplete() {
    if (!_isProfileInitialized && !ScreenHolder.Instance._currentScreenItem!.IsScreen<LoadGameIntroScript>())
      ScreenHolder.Instance.ShowScreen<LoadGameIntroScript>();
  }

  /// <summary>While the game starts, the login waits for the network; later the watchdog takes over.</summary>
  public void HandlerSignalInternetStatusChanged(bool isInternetAwailable) {
    if (_isProfileInitialized) return;
    if (!isInternetAwailable) {
      ShowLoginScreenOnLoading();
    } else if (!_basicModelsInitialized) {
      ScreenHolder.Instance.CloseAllPopups();
      LogInComplete();
      InitBasicModels();
    } else {
      UserModel.Instance.TryAutoLogin();
    }
  }

  private void InitLoadingComplete() {
    HandlerSignalInternetStatusChanged(InternetChecker.Instance.IsInternetAvailable);
    InternetChecker.Instance.SignalStatusChanged.Add(HandlerSignalInternetStatusChanged);
  }

  private void InitBasicModels() {
    _basicModelsInitialized = true;
    ServerModel.Instance = new();
    new CloudRemoteConfig(OutsideServices.GetConfig()).InitializeRemoteConfig();
    UserModel user = UserModel.Instance = new() {
      CloudDatabase = new(OutsideServices.GetCloud()) {
        Judge = SoundCopy.Judge,
        MergeLesser = copy => UserModel.Instance.MergeLesser(copy),
        AddPurchases = UserModel.AddPurchases,
      },
      SocialLoginScript = new(HasAccounts ? OutsideServices.Current.Social ?? new HouseAccounts() : null),
    };
    user.SignalLoginNeeded.Add(ShowLoginScreenOnLoading);
    user.SignalLoggingIn.Add(LogInComplete);
    user.SignalLoginFailed.Add(() =>
      Notices.Instance.Show("NOT CONNECTED", "Your account can't be reached. Please try again later.", Pictures.Get("services/cloud")));
    Application.Quitting += user.SaveForGood;
    user.Init();
  }

  /// <summary>After every login, before anyone else hears of it.</summary>
  private void InitUserProfileComplete() {
    TimeManager.Instance.SignalTimeManagerChanged.Add(KeepTimers);
    LuckyWheelButtonScript.RefreshOnTimeManagerInit();
    LuckyWheelButtonScript.GiveBackFreeSpin();
    LogInComplete();
    _isProfileInitialized = true;
  }

  /// <summary>The timers lie in the profile; the live event, which changes with one of them, in the state of this PC.</summary>
  private static void KeepTimers() {
    UserModel.Instance.SaveProfile();
    GameModel.Instance.Save(instantSave: false);
  }

  /// <summary>For a first session that began before any time was known.</summary>
  private static void TryToSetFirstSessionTime() {
    if (UserModel.Instance is not { _isProfileInitialized: true, UserProfileVo: { SessionCounter: <= 1 } profile }) return;
    if (profile.ApplicationFirstTimeStartNew.DateTime >= DateTime.UnixEpoch || InternetChecker.Instance.FirstCheckingInProgress) return;
    profile.ApplicationFirstTimeStartNew = new(InternetChecker.Instance.ServerTimeUtc);
  }
}
