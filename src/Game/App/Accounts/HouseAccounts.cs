/*
 * Lets the player log in by picking a name from the settings, and remembers that name in local
 * storage. LogIn opens the account window and waits for its callback; UserId then checks the
 * stored name against the current list, and Request makes its answers from that name. Logged calls
 * go through Write to social.log.
 */
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Analytics;
using Morvane.Game.Outside.Social;

namespace Morvane.Game.App.Accounts;

/// <summary>The accounts of the setting `Accounts`: a window asks who plays. There are no passwords, as on a family's PC.</summary>
public sealed class HouseAccounts() : StandIn("Social"), ISocialNetwork {
  private const string LoggedInKey = "SocialAccount";
  private const int Faces = 4;

  public bool IsInitialized { get; private set; }

  /// <summary>
  /// A stored name that is no longer in the settings counts as logged out, though it stays in
  /// storage.
  /// </summary>
  public string? UserId => SimpleLocalStorage.Get<string>(LoggedInKey) is { } name && Names.Contains(name) ? name : null;

  /// <summary>
  /// While this is true, SocialLoginScript keeps waiting after a timeout.
  /// </summary>
  public bool IsAsking { get; private set; }

  public static string[] Names => [.. GameSettings.Current.Accounts.Where(name => !string.IsNullOrWhiteSpace(name)).Distinct()];

  /// <summary>
  /// The fifth name has index 4, and 4 % 4 + 1 gives face-1 again; an unknown name's -1 is raised
  /// to 0.
  /// </summary>
  public static Picture FaceOf(string name) => Pictures.Get($"services/face-{Math.Max(Array.IndexOf(Names, name), 0) % Faces + 1}");

  public async Task Initialize() {
    await Reach();
    IsInitialized = true;
  }

  public void ActivateApp() => Write("activate_app");

  public async Task LogIn(IReadOnlyList<string> permissions) {
    await Reach();
    Write("log_in", ("permissions", string.Join(' ', permissions)));
    var chosen = new TaskCompletionSource<string?>();
    IsAsking = true;
    ScreenHolder.Instance.ShowScreen<AccountWindowView>(window => window.SetParams(Names, chosen.SetResult));
    string? name = await chosen.Task;
    IsAsking = false;
    // Closing the window without a choice gives null and keeps the earlier login.
    if (name is not null) SimpleLocalStorage.Set(LoggedInKey, TalksNonsense ? "" : name);
  }

  public void LogOut() => SimpleLocalStorage.Delete(LoggedInKey);

  public async Task<SocialAnswer> Request(string path) {
    await Reach();
    if (TalksNonsense || UserId is not { } name) return new(new Dictionary<string, string> { ["error"] = "?" });
    if (path.StartsWith("/profile/picture")) return new(new Dictionary<string, string>(), FaceOf(name));
    // "Anna Maria Bell" becomes "Anna" and "Maria Bell"; a single word leaves the last name empty.
    string[] words = name.Split(' ', count: 2);
    return new(
      new Dictionary<string, string> { ["name"] = name, ["first_name"] = words[0], ["last_name"] = words.ElementAtOrDefault(1) ?? "" });
  }

  public void LogPurchase(double amount, string currency, IReadOnlyDictionary<string, object> parameters) =>
    Write("purchase", [("amount", amount), ("currency", currency), .. parameters.Select(told => new EventParameter(told.Key, told.Value))]);

  private void Write(string call, params EventParameter[] arguments) =>
    Do(() => LogFile.Append("social.log", EventParameter.Line(call, arguments)));
}
