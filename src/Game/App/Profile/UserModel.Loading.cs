using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.App.Profile;

// Which copy of the profile counts.
public sealed partial class UserModel {
  /// <summary>The account's copy, when it has won over this PC's at the linking.</summary>
  private CloudDatabase.UserData? _accountsCopy;

  /// <summary>Fails with a <see cref="JsonException"/> when the text is no profile.</summary>
  public static UserProfileVo ReadProfile(string text) =>
    RecordJson.Read<UserProfileVo>(text) ?? throw new JsonException("the text holds nothing");

  /// <param name="readFromCloud">Also merges the cloud's copy and begins the session.</param>
  public void InitUserProfile(bool readFromCloud) {
    if (!readFromCloud) UserProfileVo = DeviceProfile();
    else if (CloudDatabase.LoggedIn) CloudDatabase.ReadUserData(OnGetCloudData);
    else OnGetCloudData(success: false, cloudUserData: null);
  }

  /// <summary>Begins the session with the best copy that can be played. Nothing is written before one has proved good.</summary>
  public void OnGetCloudData(bool success, CloudDatabase.UserData? cloudUserData) {
    SaveUserProfile(forceCloud: false);
    UserProfileVo before = UserProfileVo;
    UserProfileVo? stored = Stored(USER_PROFILE_VO_KEY);
    CloudDatabase.UserData? copy = success ? cloudUserData : _accountsCopy;
    List<Func<UserProfileVo>> copies = [DeviceProfile];
    if (copy is not null) copies.Insert(0, () => Merge(DeviceProfile(), copy));

    if (copies.Exists(take => Faults.Guard("login", () => Prepare(UserProfileVo = take())))) {
      if (stored is not null) KeepIfDisplaced(stored);
      InitUserProfileComplete();
    } else {
      (UserProfileVo, _isProfileInitialized) = (before, false);
      Application.Problem = $"The game can't load your progress; nothing was changed, and the logs in {Application.DataFolder} tell why.";
    }
    _accountsCopy = null;
  }

  /// <summary>Gives the player what was laid ready for him in the cloud.</summary>
  public static void AddToUserProfile(UserProfileVo profile, string addData) {
    if (addData == "") return;
    UserProfileAddDataVo add;
    try {
      add = RecordJson.Read<UserProfileAddDataVo>(addData) ?? new();
    } catch (JsonException error) {
      Faults.Report(error, "cloud");
      return;
    }
    if (add.s > 0) profile.SoftCurrency = add.s;
    if (add.h > 0) profile.ExtraCurrency1 = add.h;
    if (add.@as > 0) profile.SoftCurrency += add.@as;
    if (add.ah > 0) profile.ExtraCurrency1 += add.ah;
    if (add.l > 0) profile.PlayerLevel = (int)add.l;
  }

  private UserProfileVo Merge(UserProfileVo profile, CloudDatabase.UserData copy) {
    bool isNewOrder = copy.Order != "" && copy.Order != profile.LastCloudOrder;
    if (copy.Counter > profile.Version || copy.Force && isNewOrder || _accountsCopy is not null) {
      profile = ReadProfile(copy.Data);
      profile.Version = copy.Counter;
      isNewOrder = copy.Order != "";
    }
    if (!isNewOrder) return profile;
    AddToUserProfile(profile, copy.AdditionalData);
    profile.LastCloudOrder = copy.Order;
    return profile;
  }

  private UserProfileVo DeviceProfile() =>
    (CloudDatabase.IsAnonymous ? Stored(USER_PROFILE_VO_KEY) : StoredProfileOf(CloudDatabase.DataId)) ?? new(GetCurrentUserId());

  /// <summary>What this PC has for an account: a guest's profile or its own, never that of another account.</summary>
  private static UserProfileVo? StoredProfileOf(string account) =>
    Stored(USER_PROFILE_VO_KEY) is { } last && IsOpenTo(last, account) ? last : Stored($"{USER_PROFILE_VO_KEY} {account}");

  private static bool IsOpenTo(UserProfileVo profile, string account) => profile.Account == "" || profile.Account == account;

  private static UserProfileVo? Stored(string key) => SimpleLocalStorage.Get(key, ReadProfile);

  /// <summary>Another account's profile waits for its owner; one that had come further than the one that replaces it is kept too.</summary>
  private void KeepIfDisplaced(UserProfileVo stored) {
    if (!IsOpenTo(stored, UserProfileVo.Account)) {
      SimpleLocalStorage.Set($"{USER_PROFILE_VO_KEY} {stored.Account}", stored);
      // Running tournaments and the like were his.
      LocalStorage.ClearAllREFACTORING();
    } else if (stored.Version > UserProfileVo.Version) {
      SimpleLocalStorage.Set($"{USER_PROFILE_VO_KEY} (replaced)", stored);
    }
  }
}
