using Morvane.Game.App.Currencies;
using Morvane.Game.App.Device;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.App.Profile;

/// <summary>Owns the profile of the one who plays: finds the latest copy, makes it ready for the session and keeps it saved.</summary>
public sealed partial class UserModel {
  private const string LocalCounterId = "LocalProfile-testSessionCounterId";

  public static UserModel Instance = new();

  /// <summary>Another login may put another profile here: read it where it is used, never keep it.</summary>
  public UserProfileVo UserProfileVo = new();

  public CloudDatabase CloudDatabase { get; init; }

  /// <summary>A player is logged in: the profile is his, and it is saved.</summary>
  public bool _isProfileInitialized { get; private set; }

  /// <summary>Seconds since the start before this one.</summary>
  public long LastLoginDelaySeconds { get; private set; }

  /// <summary>A player has logged in. Who holds on to parts of the profile takes them anew.</summary>
  public static readonly Signal SignalProfileReplaced = new();

  /// <summary>The player's progress is being wiped.</summary>
  public static readonly Signal SignalProfileCleared = new();

  /// <summary>Once a start: finds out whether the storage folder is still the one that belongs to the profile.</summary>
  public void CheckLocalProfileDeleted() {
    if (LocalStorage.Load<int>(LocalCounterId) != UserProfileVo.ClearLocalProfileCounter) AnalyticsWrapper.TrackClearedLocalStorage();
    LocalStorage.Save(++UserProfileVo.ClearLocalProfileCounter, LocalCounterId);
    SaveProfile();
  }

  /// <summary>Wipes the player's progress, here and in the cloud, and ends the game: its next start is a first one.</summary>
  public void ClearProfile() {
    _isProfileInitialized = false;
    CloudDatabase.ClearProfile(_ => Application.Quit());
    UserSpinCreditHistory.Clear();
    SignalProfileCleared.Dispatch();
    SimpleLocalStorage.Store.DeleteAll();
    GameModel.Instance.Init();
  }

  /// <summary>All of a login that may fail on what a profile holds. It stores nothing and sends no signal.</summary>
  private void Prepare(UserProfileVo profile) {
    CheckCrashProtection(profile);
    profile.IsAnonymous = CloudDatabase.IsAnonymous;
    if (!profile.IsAnonymous) profile.Account = CloudDatabase.DataId;
    profile.AdvertisingId = GameSettings.Current.AdvertisingId;
    profile.SessionCounter++;
    AllDefinitions.Init();
    SlotsFactory.Init();
    TimeManager.Init(profile.TimeManagerState, InternetChecker.Instance.ServerTimeUtc);
    LastLoginSecondsRecount(profile);
    if (profile.SessionCounter == 1) profile.FirstTimeSetup();
    ProfileHelper.RefreshBetInfo();
    profile.Save();
  }

  private void InitUserProfileComplete() {
    if (++_initProfileCounterWithoutLoginButtonClick > 1)
      AnalyticsWrapper.TrackException($"{nameof(UserModel)}/{nameof(InitUserProfileComplete)}/ error: cookieId({Outside.Device.UniqueIdentifier})  " +
        $"_initProfileCounterWithoutLoginButtonClick > 1  count:{_initProfileCounterWithoutLoginButtonClick}");
    (_savedVersion, _isProfileInitialized, IsLoggingIn) = (0, true, false);
    ProfileHelper.LastLevelUpInfo = new();
    CloudDatabase.TakenOrder = UserProfileVo.LastCloudOrder;
    AnalyticsWrapper.TrackSessionLogin();
    if (UserProfileVo.SessionCounter == 1) {
      LocalStorage.ClearAllREFACTORING();
      AnalyticsWrapper.TrackFirstRun();
    }
    ScreenHolder.Instance.HideLoading();
    SignalProfileReplaced.Dispatch();
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Dispatch();
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Dispatch(0, CurrencyDispatcher.DEFAULT, false, ProfileHelper.CountSeconds);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Dispatch(CurrencyID.EXTRA_CURRENCY_1, 0, UserProfileVo.ExtraCurrency1);
    // The first text of a run takes long to write: it is done while nothing else moves.
    WriteUserProfile(forceCloud: true);
    SimpleLocalStorage.Store.KeepCopy();
  }

  /// <summary>Pays what the last run ended before paying.</summary>
  private static void CheckCrashProtection(UserProfileVo profile) {
    if (CrashProtection.CheckSpin(profile, out long win)) {
      profile.AddCoins(win);
      CrashProtection.ClearSpin(profile);
    }
    profile.AddCoins(ProfileHelper.TakeLevelUpReward());
    Ledger.Settle(profile);
  }

  private void LastLoginSecondsRecount(UserProfileVo profile) {
    long now = TimeManager.Instance.GetTimeStamp();
    LastLoginDelaySeconds = profile.ApplicationStartupTimeSeconds == 0 ? 0 : now - profile.ApplicationStartupTimeSeconds;
    profile.ApplicationStartupTimeSeconds = now;
  }
}
