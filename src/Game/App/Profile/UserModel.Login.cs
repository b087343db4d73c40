using System.Collections;
using System.Text.Json;
using Morvane.Engine;
using Morvane.Engine.Scene;
using Morvane.Engine.Time;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Game.App.Profile;

public sealed partial class UserModel {
  /// <summary>Seconds that the cloud has for its answer. Without one the game goes on with what is on this PC.</summary>
  private const double CloudPatience = 10;

  /// <summary>Finds the latest copy of the player's profile, on this PC or in the cloud, and begins the session with it.</summary>
  public IEnumerator LogIn() {
    ProfileHelper.SIGNAL_SOFTCURRENCY_BALANCE_CHANGED.Add(OnSoftCurrencyChangedListener);
    ProfileHelper.SIGNAL_EXTRA_CURRENCY_CHANGE.Add(OnExtraCurrencyChangedListener);
    UserProfileVo = SimpleLocalStorage.Get<UserProfileVo>(USER_PROFILE_VO_KEY) ?? new(CloudDatabase.DeviceId);
    Task<CloudDatabase.UserData?> reading = CloudDatabase.ReadUserData();
    double end = Clock.UnscaledNow + CloudPatience;
    yield return Wait.Until(() => reading.IsCompleted || Clock.UnscaledNow > end);
    if (reading.IsCompletedSuccessfully) {
      if (reading.Result is { } copy) yield return Merge(copy);
      CloudDatabase.AllowWriting();
    } else Faults.Report(reading.Exception?.InnerException ?? new TimeoutException("no answer"), "cloud");
    InitUserProfileComplete();
  }

  private IEnumerator Merge(CloudDatabase.UserData copy) {
    string order = copy.Force || copy.AdditionalData != "" ? CloudDatabase.GetMD5(copy.Data + copy.AdditionalData) : "";
    bool isNewOrder = order != UserProfileVo.LastCloudOrder;
    if (copy.Counter > UserProfileVo.Version || copy.Force && isNewOrder) {
      if (Read(copy.Data) is not { } profile) {
        Task aside = CloudDatabase.PutAside();
        yield return Wait.Until(() => aside.IsCompleted);
        if (aside.Exception?.InnerException is { } error) Faults.Report(error, "cloud");
        yield break;
      }
      UserProfileVo = profile;
      UserProfileVo.Version = copy.Counter;
    }
    if (order == "") yield break;
    if (isNewOrder) AddToUserProfile(copy.AdditionalData);
    UserProfileVo.LastCloudOrder = order;
  }

  private static UserProfileVo? Read(string text) {
    try {
      return RecordJson.Read<UserProfileVo>(text) ?? throw new JsonException("the text holds nothing");
    } catch (JsonException error) {
      Faults.Report(error, "cloud");
      return null;
    }
  }

  /// <summary>Gives the player what was laid ready for him in the cloud.</summary>
  private void AddToUserProfile(string addData) {
    if (addData == "") return;
    UserProfileAddDataVo add;
    try {
      add = RecordJson.Read<UserProfileAddDataVo>(addData) ?? new();
    } catch (JsonException error) {
      Faults.Report(error, "cloud");
      return;
    }
    if (add.s > 0) UserProfileVo.SoftCurrency = add.s;
    if (add.h > 0) UserProfileVo.ExtraCurrency1 = add.h;
    if (add.@as > 0) UserProfileVo.SoftCurrency += add.@as;
    if (add.ah > 0) UserProfileVo.ExtraCurrency1 += add.ah;
    if (add.l > 0) UserProfileVo.PlayerLevel = (int)add.l;
  }
}
