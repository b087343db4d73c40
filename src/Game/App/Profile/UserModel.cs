using Morvane.Engine.Signals;
using Morvane.Game.App.Currencies;
using Morvane.Game.App.Profile.Machines;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Foundation.Timing;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.App.Profile;

/// <summary>Owns the profile of the one who plays: finds the latest copy, makes it ready for the session and keeps it saved.</summary>
public sealed partial class UserModel {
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

  private void InitUserProfileComplete() {
    UserProfileVo profile = UserProfileVo;
    bool isNew = profile.SessionCounter == 0;
    if (isNew) LocalStorage.ClearAllREFACTORING();
    if (CrashProtection.CheckSpin(profile, out long win)) {
      profile.SoftCurrency += win;
      CrashProtection.SpinCredited(profile);
    }
    profile.SoftCurrency += ProfileHelper.TakeLevelUpReward();
    Ledger.Settle(profile);
    profile.SessionCounter++;
    _savedVersion = 0;
    _isProfileInitialized = true;

    ProfileMigration.Run(profile);
    SlotsFactory.Init();
    TimeManager.Init(profile.TimeManagerState, InternetChecker.Instance.ServerTimeUtc);
    CountDelay(profile);
    if (isNew) FirstTimeSetup(profile);
    profile.Save();
    SignalProfileReplaced.Dispatch();
    ProfileHelper.SIGNAL_USER_PROFILE_CHANGED.Dispatch();
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Dispatch(0, CurrencyDispatcher.DEFAULT, false, .4f);
  }

  private void CountDelay(UserProfileVo profile) {
    long now = TimeManager.Instance.GetTimeStamp();
    LastLoginDelaySeconds = profile.ApplicationStartupTimeSeconds == 0 ? 0 : now - profile.ApplicationStartupTimeSeconds;
    profile.ApplicationStartupTimeSeconds = now;
  }

  private static void FirstTimeSetup(UserProfileVo profile) {
    profile.ApplicationFirstTimeStartNew = new(InternetChecker.Instance.ServerTimeUtc);
    profile.ExtraCurrency1 = AllDefinitions.Onboarding.START_GEMS;
    profile.SoftCurrency = AllDefinitions.Onboarding.START_CREDIT;
    profile.ImpressionsToDecreasePurchaseTier = AllDefinitions.InAppPurchases.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
    profile.PlayerPurchaseTier = AllDefinitions.InAppPurchases.DEFAULT_PURCHASE_TIER;
    profile.DevilFeatureGames.OfMachine(SlotsFactory.SlotDefDevil).HPCurrent = AllDefinitions.DevilSlot.DEVIL_SLOT_DEVIL_HP_MAX;
  }
}
