/*
 * Picks a program from the server's list and pays for its installation. CanShowCrossPromo checks
 * the limits, rebuilds the candidates and sees to it that the profile has a record; the popup
 * fetches that record with GetActiveLocalPromo and counts the showing with TrackShowCross.
 * TryToGetReward later pays for a record that was accepted and is now installed. Candidates and
 * session count live in this instance, the records in the profile. Placement has to be set first,
 * since both the lot and the reports read it.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Analytics;

namespace Morvane.Game.Services.CrossPromotion;

/// <summary>Chooses another program to recommend, and pays the player once when he has installed it.</summary>
public sealed class CrossPromo {
  private static CrossPromo? _instance;

  /// <summary>
  /// Sorted with the lowest priority number first; null until CanShowCrossPromo has got as far as
  /// building it.
  /// </summary>
  private List<ServerCrossPromoItemVO>? m_PossibleItemsFromServer;
  private int m_SessionImpressions;

  /// <summary>The moment at which it is asked.</summary>
  public EPlacement Placement;

  public enum EPlacement {
    app_start = 0,
    shop_closed = 1,
    no_credit = 2,
  }

  public static CrossPromo Instance => _instance ??= new();

  private static ServerConfingVO Config => ServerModel.Instance.CurrentServerConfig;

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>
  /// The server's reward counts hours of income: 3 at 2000 coins an hour make 6000. The income is
  /// asked for at each call.
  /// </summary>
  public static long RewardOf(CrossPromoAppVO app) => app._LastServerReward * ProfileHelper.GetIncomecHourlyCreditsBasic();

  /// <summary>The list holds the English names of languages; an empty one allows all.</summary>
  public static bool IsAllowedCountry(List<string> allowedCountries) =>
    allowedCountries.Count == 0 || allowedCountries.Contains(Device.Language);

  /// <summary>Where a program can be fetched; empty when nobody says so.</summary>
  public static string PageOf(string packageName, string customLink) {
    // A custom link wins. Without one, a null or empty AppPageUrl gives the empty link back, and
    // CreatePossibleCrossPromoFromServer then leaves the program out.
    if (customLink != "" || GameSettings.Current.AppPageUrl is not (not "" and var store)) return customLink;
    return $"{store}{(store.Contains('?') ? '&' : '?')}id={Uri.EscapeDataString(packageName)}";
  }

  public bool CanShowCrossPromo() {
    // Returning here or at the next check leaves the candidates as they were, so
    // GetActiveLocalPromo goes on answering from the older list.
    if (!Config.CrossPromoEnabled || m_SessionImpressions > Config.CrossPromoMaxImpressionsPerSession || !IsChosenByLot()) return false;
    // The session of the last reward, 0 for none. After a reward in session 10 and with a minimum
    // of 5, session 15 is the first that passes.
    int lastReward = Profile.CrossPromoLastEndSession;
    if (lastReward != 0 && Profile.SessionCounter < lastReward + Config.CrossPromoMinSessionsAfterReward) return false;
    CreatePossibleCrossPromoFromServer();
    return GetActiveLocalPromo() is not null || TryToGetNewCrossPromo();
  }

  /// <summary>The program to show, as far as the last <see cref="CanShowCrossPromo"/> knew the configuration.</summary>
  public CrossPromoAppVO? GetActiveLocalPromo() {
    // Of several records for one package the first is kept, and records that are no longer
    // candidates drop out.
    CrossPromoAppVO[] open = [
      .. Profile.CrossPromoApps.Where(app => !app._IsRewarded).DistinctBy(app => app._PackageName)
        .Where(app => GetServerItemForLocalItem(app) is not null).OrderBy(app => app._Priority),
    ];
    // The limit holds for the open records together: with 10 allowed, 6 and 5 impressions block
    // both. The sum is a long, as a sum of ints throws on overflow.
    bool isAllowed = open.Length > 0 && open.Sum(app => (long)app._Impressions) <= Config.CrossPromoMaxImpressions;
    // The best record must also be the server's first candidate; when a new program moves ahead,
    // the null lets TryToGetNewCrossPromo add it. The list can't be null here, since no record
    // would have found its item.
    return isAllowed && open[0]._PackageName == m_PossibleItemsFromServer![0].PackageName ? open[0] : null;
  }

  public ServerCrossPromoItemVO? GetServerItemForLocalItem(CrossPromoAppVO? localItem) =>
    m_PossibleItemsFromServer?.Find(item => item.PackageName == localItem?._PackageName);

  public string GetPlacementName() => Placement.ToString();

  public void TrackShowCross(CrossPromoAppVO crossPromo) {
    crossPromo._Impressions++;
    m_SessionImpressions++;
    Profile.Save();
  }

  /// <param name="info">What has happened: impression, click, close or installed.</param>
  public void Report(string info, CrossPromoAppVO app) =>
    AnalyticsWrapper.TrackCrossPromo(info, GetPlacementName(), app._Impressions, GetServerItemForLocalItem(app));

  public bool IsRewardReady() => Earned() is not null;

  /// <param name="lastServerReward">The hours of income that were paid.</param>
  public bool TryToGetReward(out int lastServerReward) {
    lastServerReward = 0;
    if (Earned() is not { } app) return false;
    // Marked before the payment, so that Earned can't find the record again. One call settles one
    // record.
    app._IsRewarded = true;
    Report("installed", app);
    Profile.CrossPromoLastEndSession = Profile.SessionCounter;
    lastServerReward = app._LastServerReward;
    ProfileHelper.AddSoftCurrency(RewardOf(app), CurrencyDispatcher.CROSS_PROMO, onlyRealCurrency: false, ProfileHelper.CountSeconds);
    return true;
  }

  /// <summary>
  /// Takes the newest record for which the player pressed Install and whose program is on the
  /// device.
  /// </summary>
  private static CrossPromoAppVO? Earned() =>
    Profile.CrossPromoApps.FindLast(app => app is { _InstallAccepted: true, _IsRewarded: false } && Device.IsInstalled(app._PackageName));

  /// <summary>
  /// Running out of credit needs no lot. Otherwise a chance of .3 lets about three of ten calls
  /// pass.
  /// </summary>
  private bool IsChosenByLot() => Placement == EPlacement.no_credit
    || Randomizer.DoubleRandom(0, 1)
      <= (Placement == EPlacement.app_start ? Config.CrossPromoChanceOnStart : Config.CrossPromoChanceOnShopClose);

  private void CreatePossibleCrossPromoFromServer() {
    var items = Config.CrossPromoItems.FindAll(item =>
      IsAllowedCountry(item.AllowedCountries) && item.StartFromSession <= Profile.SessionCounter && !Device.IsInstalled(item.PackageName)
        && PageOf(item.PackageName, item.UrlCustomLink) != "");
    // A program already paid for leaves the candidates; the others take over the server's present
    // data, so both lists sort by the same priorities. Enumerable.Reverse is named because the
    // list's own Reverse would turn the profile's list round in place.
    foreach (CrossPromoAppVO app in Enumerable.Reverse(Profile.CrossPromoApps)) {
      if (items.Find(item => item.PackageName == app._PackageName) is not { } listed) continue;
      if (app._IsRewarded) items.Remove(listed);
      else UpdateLocalVO(app, listed);
    }
    m_PossibleItemsFromServer = [.. items.OrderBy(item => item.Priority)];
  }

  private bool TryToGetNewCrossPromo() {
    // A first candidate that has a record was already turned down by GetActiveLocalPromo, so no
    // second record is made.
    if (m_PossibleItemsFromServer is not [var first, ..] || Profile.CrossPromoApps.Exists(app => app._PackageName == first.PackageName))
      return false;
    CreateCrossPromo(first);
    return GetActiveLocalPromo() is not null;
  }

  private static void CreateCrossPromo(ServerCrossPromoItemVO serverCrossPromo) {
    var app = new CrossPromoAppVO { _PackageName = serverCrossPromo.PackageName };
    UpdateLocalVO(app, serverCrossPromo);
    Profile.CrossPromoApps.Add(app);
    Profile.Save();
  }

  /// <summary>
  /// The record keeps its own copy, so the reward can still be paid when the program is no longer a
  /// candidate.
  /// </summary>
  private static void UpdateLocalVO(CrossPromoAppVO app, ServerCrossPromoItemVO item) {
    app._LastServerPictureURL = item.UrlPicture;
    app._LastServerReward = item.Reward;
    app._UrlCustomLink = item.UrlCustomLink;
    app._AllowedCountries = [.. item.AllowedCountries];
    app._Priority = item.Priority;
  }
}
