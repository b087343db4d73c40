using Morvane.Game.App.Currencies;
using Morvane.Game.Data.Products;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Analytics;
using static Morvane.Game.Foundation.Settings.SettingsConstats;

namespace Morvane.Game.Services.Updates;

/// <summary>Invites the player to fetch a newer version, and pays him once when he runs it.</summary>
public sealed class UpdateMediator {
  private const long NonePending = long.MaxValue;

  public static readonly UpdateMediator Instance = new();

  /// <summary>So many hours of the player's income.</summary>
  public static long Reward => Config.UpdateReward * ProfileHelper.GetIncomecHourlyCreditsBasic();

  private static ServerConfingVO Config => ServerModel.Instance.CurrentServerConfig;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  private static bool IsRewardDue => APP_VERSION >= Profile.UpdateCanBeRewardedVersion;

  /// <summary>Not without a page from which to fetch it.</summary>
  public bool TryToShowUpdateVersionWindow() => Report(StoreUrl != "" && APP_VERSION < Config.UpdateRequiredVersion, "impresion");

  public bool TryToShowRewardFromUpdate() => Report(IsRewardDue, "reward");

  /// <summary>Whether the player was away long enough to be welcomed back with free spins.</summary>
  /// <param name="isFirstCheck">At the start they are only for young players.</param>
  public bool AreFreeSpinsDue(bool isFirstCheck) {
    InAppPurchases table = AllDefinitions.InAppPurchases;
    return !(isFirstCheck && Profile.PlayerLevel > table.FreeSpinsStartLevel)
      && UserModel.Instance.LastLoginDelaySeconds >= table.FreeSpinsCount()[0].Probability * TimeSpan.SecondsPerHour;
  }

  public void OnUpdateButtonClick() {
    (Profile.UpdateStartVersion, Profile.UpdateCanBeRewardedVersion) = (APP_VERSION, Config.UpdateRequiredVersion);
    Save();
    AnalyticsWrapper.TrackUpdateNewVersion("click");
  }

  public void OnCollectRewardClick() {
    if (!IsRewardDue) return;
    (Profile.UpdateStartVersion, Profile.UpdateCanBeRewardedVersion) = (APP_VERSION, NonePending);
    ProfileHelper.AddSoftCurrency(Reward, CurrencyDispatcher.UPDATE_VERSION, onlyRealCurrency: false, ProfileHelper.CountSeconds);
    Save();
  }

  private static bool Report(bool isShown, string info) {
    if (isShown) AnalyticsWrapper.TrackUpdateNewVersion(info);
    return isShown;
  }

  private static void Save() {
    Profile.Save(byPlayer: true);
    UserModel.Instance.SaveUserProfile(forceCloud: true);
  }
}
