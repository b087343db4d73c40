using Morvane.Engine;
using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Social;

namespace Morvane.Game.App.Accounts;

/// <summary>The player's account: logs in and out, and knows his name and picture. Without a network of accounts he is a guest.</summary>
public sealed class SocialLoginScript(ISocialNetwork? network) {
  private bool m_isInitializing;

  public static SocialLoginScript Instance => UserModel.Instance.SocialLoginScript;

  /// <summary>The names or the picture have come, or have gone with a log-out.</summary>
  public Signal SignalSocialProfileChanged { get; } = new();

  public string SocialName { get; private set; } = "";
  public string FirstName { get; private set; } = "";
  public string LastName { get; private set; } = "";
  public Picture? ProfilePictureSprite { get; private set; }

  /// <summary>There are accounts to connect to.</summary>
  public bool IsOffered => network is not null;

  /// <summary>It can tell who is logged in.</summary>
  public bool IsReady => network is not { IsInitialized: false };

  public string? UserId => network is { IsInitialized: true, UserId: { Length: > 0 } id } ? id : null;

  public bool LoggedIn => UserId is not null;

  /// <summary>At the start; and whenever the player comes back to the game, which is then only reported.</summary>
  public async void Init(Action? onComplete = null) {
    if (m_isInitializing) return;
    if (network is not null) await Initialize(network);
    onComplete?.Invoke();
  }

  /// <summary>Fetches what there is to know of one who is still logged in. False when the player has to be asked.</summary>
  public bool TryAutoLoginOnLoading() {
    if (LoggedIn) RequestProfile();
    return LoggedIn;
  }

  /// <param name="AuthCallback">Told when it is over, with false when the network has failed; <see cref="LoggedIn"/> tells the rest.</param>
  public async void CallSocialLogin(Action<bool> AuthCallback) {
    if (network is { IsInitialized: false }) await Initialize(network);
    bool hasAnswered = network is { IsInitialized: true } && await Attempt(nameof(CallSocialLogin), async () => {
      Task login = network.LogIn(["public_profile", "email"]);
      while (!login.IsCompleted) {
        try { await login.InTime(); }
        catch (TimeoutException) when (network.IsAsking) { }
      }
      await login;
    });
    if (LoggedIn) RequestProfile();
    AuthCallback(hasAnswered);
  }

  public void CallSocialLogout() {
    Faults.Guard(nameof(CallSocialLogout), () => network?.LogOut());
    (SocialName, FirstName, LastName, ProfilePictureSprite) = ("", "", "", null);
    SignalSocialProfileChanged.Dispatch();
  }

  public void RequestUserData() => Request("profile?fields=name,first_name,last_name", RequestUserDataComplete);

  public void RequestProfilePicture() => Request("/profile/picture?type=square&height=50&width=50", RequestProfilePictureComplete);

  public void LogPurchase(double amount, string currency, IReadOnlyDictionary<string, object> parameters) {
    if (network is { IsInitialized: true }) Faults.Guard(nameof(LogPurchase), () => network.LogPurchase(amount, currency, parameters));
  }

  private async Task Initialize(ISocialNetwork starting) {
    m_isInitializing = true;
    if (!starting.IsInitialized) await Attempt(nameof(Init), () => starting.Initialize().InTime());
    InitCallback(starting);
  }

  private void InitCallback(ISocialNetwork started) {
    m_isInitializing = false;
    if (started.IsInitialized) Faults.Guard(nameof(InitCallback), started.ActivateApp);
    else Services.Analytics.AnalyticsWrapper.TrackException(
      $"{nameof(SocialLoginScript)}/{nameof(InitCallback)}/ error: Failed to Initialize the social SDK ");
  }

  private void RequestProfile() {
    RequestUserData();
    RequestProfilePicture();
  }

  private async void Request(string path, Action<SocialAnswer> onAnswer) {
    if (UserId is not { } asker) {
      Log.Error("Log in to the social network first");
      return;
    }
    await Attempt(path, async () => {
      SocialAnswer answer = await network!.Request(path).InTime();
      if (UserId == asker) onAnswer(answer);
    });
  }

  private void RequestUserDataComplete(SocialAnswer answer) {
    (SocialName, FirstName, LastName) = (Field("name"), Field("first_name"), Field("last_name"));
    SignalSocialProfileChanged.Dispatch();

    string Field(string name) => answer.Fields.GetValueOrDefault(name, "");
  }

  private void RequestProfilePictureComplete(SocialAnswer answer) {
    if (answer.Picture is null) return;
    ProfilePictureSprite = answer.Picture;
    SignalSocialProfileChanged.Dispatch();
  }

  private static async Task<bool> Attempt(string operation, Func<Task> work) {
    try {
      await work();
      return true;
    } catch (Exception error) {
      Faults.Report(error, $"{nameof(SocialLoginScript)}/{operation}");
      return false;
    }
  }
}
