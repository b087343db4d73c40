using System.Text.Json;
using Morvane.Engine;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Shop.Products;

namespace Morvane.Game.App.Profile;

// Which copy of the profile counts.
public sealed partial class UserModel {
  /// <summary>Seconds; a cover that came and went sooner would only flash.</summary>
  private const double UnseenWait = .3;

  /// <summary>The copy that has won over this PC's already: the account's at the linking, or that of another PC.</summary>
  private CloudDatabase.UserData? _chosenCopy;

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
    WriteUserProfile(forceCloud: false);
    UserProfileVo before = UserProfileVo;
    UserProfileVo? stored = Stored(USER_PROFILE_VO_KEY), other = null;
    CloudDatabase.UserData? copy = success ? cloudUserData : _chosenCopy;

    if (copy is not null && TryToPlay(() => Merge(DeviceProfile(), copy, out other)) || TryToPlay(DeviceProfile)) {
      if (stored is not null && !IsOpenTo(stored, UserProfileVo.Account)) LetWait(stored);
      if (other is not null) KeepReplaced(other);
      InitUserProfileComplete();
    } else {
      (UserProfileVo, _isProfileInitialized) = (before, false);
      Application.Problem = $"The game can't load your progress; nothing was changed, and the logs in {Application.DataFolder} tell why.";
    }
    _chosenCopy = null;

    bool TryToPlay(Func<UserProfileVo> take) => Faults.Guard("login", () => Prepare(UserProfileVo = take()));
  }

  /// <summary>What the player has done at another PC, when he can go on with it and loses nothing that he has done here.</summary>
  public CloudDatabase.UserData? FurtherCopy =>
    _isProfileInitialized && !IsLoggingIn ? CloudDatabase.FurtherThan(UserProfileVo.Progress) : null;

  /// <summary>
  /// Logs in anew, to go on with what the player has done at another PC, whatever this one still pays out. Until that is over he may press nothing.
  /// </summary>
  /// <param name="copy">Stands in for the latest one if that can't be read now.</param>
  public void GoOnWith(CloudDatabase.UserData copy) {
    (IsLoggingIn, _initProfileCounterWithoutLoginButtonClick) = (true, 0);
    CallBackManager.Instance.AddCallBack(UnseenWait, () => {
      if (IsLoggingIn) ScreenHolder.Instance.ShowLoading();
    });
    CloudDatabase.ReadUserData((isThere, latest) => {
      if (!isThere) CloudDatabase.Know(copy);   // or what follows it could never be told from another evening
      OnGetCloudData(success: true, _chosenCopy = isThere ? latest : copy);
    });
  }

  /// <summary>Gives the player what was laid ready for him in the cloud.</summary>
  public static void AddToUserProfile(UserProfileVo profile, string addData) {
    UserProfileAddDataVo add = SoundCopy.ReadGift(addData);
    if (add.s > 0) profile.SoftCurrency = add.s;
    if (add.h > 0) profile.ExtraCurrency1 = add.h;
    if (add.@as > 0) profile.AddCoins(add.@as);
    if (add.ah > 0) profile.ExtraCurrency1 += add.ah;
    if (add.l > 0) profile.PlayerLevel = (int)add.l;
  }

  /// <summary>
  /// While the game runs, another PC has written a copy that hasn't come as far. False when it has brought purchases that this
  /// player lacks: they are given first, and the next copy that is sent holds them.
  /// </summary>
  public bool MergeLesser(CloudDatabase.UserData copy) {
    if (IsLoggingIn || !_isProfileInitialized) return false;
    UserProfileVo other = ReadProfile(copy.Data);
    if (IsOfAnother(other, UserProfileVo)) return true;
    KeepReplaced(other);
    if (!UserProfileVo.MissPurchasesOf(other)) return true;
    PurchaseHelper.DeliverMissed();
    return false;
  }

  /// <summary>
  /// Another PC's copy has come further than the one that was to be sent. Returns it with the purchases that it lacks, so that the player
  /// gets them there even if this PC never starts again; null when it lacks none. It may run on any thread.
  /// </summary>
  public static CloudDatabase.UserData? AddPurchases(CloudDatabase.UserData further, CloudDatabase.UserData unsent) {
    UserProfileVo profile = ReadProfile(further.Data), other = ReadProfile(unsent.Data);
    if (profile.Account != other.Account || !profile.MissPurchasesOf(other)) return null;
    return RecordOf(profile, RecordJson.Write(profile));
  }

  /// <summary>The profile that goes on, and the other one. What was bought in either counts.</summary>
  private UserProfileVo Merge(UserProfileVo profile, CloudDatabase.UserData copy, out UserProfileVo? other) {
    other = ReadProfile(copy.Data);
    if (IsOfAnother(other, profile)) {
      (other, CloudDatabase.IsNodeOutdated) = (null, true);
      return profile;
    }
    bool isNewOrder = copy.Order != "" && copy.Order != profile.LastCloudOrder;
    if (copy.Progress > profile.Progress || copy.Force && isNewOrder || _chosenCopy is not null) {
      (profile, other) = (other, profile);
      profile.Version = copy.Counter;
      isNewOrder = copy.Order != "";
    }
    profile.MissPurchasesOf(other);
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

  /// <summary>Whoever has logged out goes on at this PC's node, where a shared folder can bring back what lay there before.</summary>
  private static bool IsOfAnother(UserProfileVo copy, UserProfileVo player) =>
    CloudDatabase.IsAnonymous && player.Account != "" && copy.Account != player.Account;

  private static UserProfileVo? Stored(string key) => SimpleLocalStorage.Get(key, ReadProfile);

  /// <summary>Another account's profile waits for its owner, with his running tournaments and the like.</summary>
  private void LetWait(UserProfileVo stored) {
    SimpleLocalStorage.Set($"{USER_PROFILE_VO_KEY} {stored.Account}", stored);
    LocalStorage.ChangeOwner(stored.Account, UserProfileVo.Account);
  }

  /// <summary>It can still be found on this PC until the next one is replaced, and so until the player has played on.</summary>
  private void KeepReplaced(UserProfileVo other) {
    if (other.SessionCounter > 0 && !other.Progress.HasSameDeeds(UserProfileVo.Progress))
      SimpleLocalStorage.Set($"{USER_PROFILE_VO_KEY} {UserProfileVo.Account}(replaced)", other);
  }
}
