using Morvane.Game.App.Accounts;
using Morvane.Game.App.Device;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.App.Profile;

// Who plays: a guest, or the owner of an account. Whatever fails on the way, the player gets in with what is on this PC.
public sealed partial class UserModel {
  private int WaitInitCount = 2, _initProfileCounterWithoutLoginButtonClick;

  /// <summary>The player has to choose between his account and playing as a guest.</summary>
  public Signal SignalLoginNeeded { get; } = new();

  /// <summary>It is settled who plays; his profile is being fetched.</summary>
  public Signal SignalLoggingIn { get; } = new();

  /// <summary>An account that the player asked for couldn't be reached.</summary>
  public Signal SignalLoginFailed { get; } = new();

  public SocialLoginScript SocialLoginScript { get; init; } = new(network: null);

  /// <summary>Until it ends, it isn't settled whose node is in use: nothing goes to the cloud.</summary>
  public bool IsLoggingIn { get; private set; }

  /// <summary>Starts the cloud and the accounts, and logs in when both have answered, well or not.</summary>
  public void Init() {
    WaitInitCount = 2;
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add(OnSoftCurrencyChangedListener);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add(OnExtraCurrencyChangedListener);
    CloudDatabase.Init(_ => InitComplete("cloud"), CloudDatabase.ConflictPolicy.biggerCounter, enableDebugLogs: false);
    SocialLoginScript.Init(() => InitComplete("social"));
  }

  public void InitComplete(string source) {
    if (--WaitInitCount == 0) TryAutoLogin();
    else if (WaitInitCount < 0)
      AnalyticsWrapper.TrackException($"{nameof(UserModel)}/{nameof(InitComplete)}/ <0 WaitInitCount:{WaitInitCount}");
  }

  public void TryAutoLogin() {
    if (WaitInitCount > 0 || IsLoggingIn || _isProfileInitialized) return;
    EndHalfLogin();
    bool isFirstStart = GameModel.Instance.GameState.SessionCounter < 1;
    if (isFirstStart) AnalyticsWrapper.TrackMorvaneGames();
    if (SocialLoginScript.TryAutoLoginOnLoading() || isFirstStart || !HasChoice()) LoginAnonymous();
    else SignalLoginNeeded.Dispatch();

    bool HasChoice() => SocialLoginScript is { IsOffered: true, IsReady: true }
      && LocalStorage.Load<int>(AllDefinitions.SOCIAL_LOGIN_SKIP_LEVEL_ID) < AllDefinitions.SOCIAL_LOGIN_SKIP_LEVEL;
  }

  /// <summary>Goes on with the node that is in use, without asking for an account.</summary>
  public void LoginAnonymous() {
    if (IsLoggingIn) return;
    IsLoggingIn = true;
    SignalLoggingIn.Dispatch();
    if (CloudDatabase.IsStarted) CloudDatabase.Login(SignedIn);
    else SignedIn(success: false);

    void SignedIn(bool success) {
      AnalyticsWrapper.TrackCloudLogin(success, CloudDatabase.DataId, CloudDatabase.DeviceId);
      LogInComplete();
    }
  }

  public void SocialLoginButtonClick() {
    if (IsLoggingIn) return;
    WriteUserProfile(forceCloud: true);
    (IsLoggingIn, _initProfileCounterWithoutLoginButtonClick) = (true, 0);
    if (CloudDatabase.LoggedIn) {
      LoginWithSocialAccount();
      return;
    }
    ScreenHolder.Instance.ShowLoading();
    CloudDatabase.Login(success => {
      if (success) LoginWithSocialAccount();
      else GiveUpLogin(hasFailed: true);
    });
  }

  public void LoginWithSocialAccount() {
    IsLoggingIn = true;
    if (!_isProfileInitialized) InitUserProfile(readFromCloud: false);
    ScreenHolder.Instance.ShowLoading();
    SocialLoginScript.CallSocialLogin(AuthCallback);
  }

  public void LogInComplete() {
    SignalLoggingIn.Dispatch();
    InitUserProfile(readFromCloud: true);
  }

  /// <summary>The profile stays on this PC and goes on as a guest's.</summary>
  public void SocialLogOut() {
    WriteUserProfile(forceCloud: true);
    UserProfileVo.IsAnonymous = true;
    UserProfileVo.Save();
    CloudDatabase.UnlinkFromSocialAccount(GetUserDataForCloud());
    SocialLoginScript.CallSocialLogout();
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Dispatch();
  }

  public string GetCurrentUserId() {
    string uid = CloudDatabase.DeviceId;
    if (uid == "") AnalyticsWrapper.TrackException($"{nameof(UserModel)}/{nameof(GetCurrentUserId)}/ error: string.IsNullOrEmpty(uid)!!!!");
    return uid;
  }

  private void AuthCallback(bool hasAnswered) {
    if (SocialLoginScript.UserId is not { } userId) {
      GiveUpLogin(hasFailed: !hasAnswered);
      return;
    }
    ScreenHolder.Instance.ShowLoading();
    WriteUserProfile(forceCloud: false);
    string node = CloudDatabase.GetMD5(userId);
    UserProfileVo? own = StoredProfileOf(node);
    own?.Account = node;   // it may be the account's first copy, and stays as it is until he does something
    CloudDatabase.UserData? offered = own is null ? null : RecordOf(own, RecordJson.Write(own));
    CloudDatabase.LinkWithSocialAccount(userId, offered, (_, kept) => {
      if (CloudDatabase.IsAnonymous) {
        SocialLoginScript.CallSocialLogout();
        GiveUpLogin(hasFailed: true);
        return;
      }
      _chosenCopy = kept == offered ? null : kept;
      LogInComplete();
    });
  }

  private void GiveUpLogin(bool hasFailed) {
    IsLoggingIn = false;
    SignalLoginNeeded.Dispatch();
    if (hasFailed) SignalLoginFailed.Dispatch();
  }

  /// <summary>
  /// A run may have ended between the account's answer and the cloud's, or the account may be gone: one counts only with the other.
  /// </summary>
  private void EndHalfLogin() {
    if (!SocialLoginScript.IsReady) return;
    string? node = SocialLoginScript.UserId is { } userId ? CloudDatabase.GetMD5(userId) : null;
    if (node == (CloudDatabase.IsAnonymous ? null : CloudDatabase.DataId)) return;
    CloudDatabase.UnlinkFromSocialAccount(currentUserData: null);
    SocialLoginScript.CallSocialLogout();
  }
}
