using Morvane.Game.App.Accounts;
using Morvane.Game.Start;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>Several PCs with the same accounts, which keep their copies in one folder.</summary>
public sealed class Pcs : IDisposable {
  private static readonly string[] Accounts = ["Anna", "Ben"];

  private readonly DataFolder _data = new();

  public string Cloud => Path.Combine(_data.Path, "cloud");

  public static bool IsAsked =>
    ScreenHolder.Instance != null && ScreenHolder.Instance._currentScreenItem?.IsScreen<LoadGameLoginScript>() == true;

  public string FolderOf(string pc) => Path.Combine(_data.Path, pc);

  /// <param name="settings">More keys, each with a comma behind it.</param>
  public StartedGame SwitchOn(string pc, string settings = "") {
    Directory.CreateDirectory(FolderOf(pc));
    File.WriteAllText(Path.Combine(FolderOf(pc), "settings.json"),
      $$"""{ {{settings}} "CloudFolder": "../cloud", "DeviceId": "{{pc}}", "Accounts": ["{{string.Join("\", \"", Accounts)}}"] }""");
    return new StartedGame(FolderOf(pc));
  }

  /// <summary>Goes on to the lobby: as a guest, if the player is asked.</summary>
  public StartedGame Start(string pc, string settings = "") {
    StartedGame game = SwitchOn(pc, settings);
    game.RunUntil(() => IsAsked || UserModel.Instance._isProfileInitialized, patience: 40);
    if (IsAsked) ((LoadGameLoginScript)ScreenHolder.Instance._currentScreenItem!.Screen!).HandlerGuestButtonClick();
    return game.ToMenu();
  }

  public static void Connect(StartedGame game, string account) {
    UserModel.Instance.SocialLoginButtonClick();
    game.RunUntil(() => ScreenHolder.Instance._openedPopups.Count > 0 || !UserModel.Instance.IsLoggingIn, patience: 40);
    game.Run(1);
    if (StartedGame.Popup is AccountWindowView window)
      window.Seats[Array.IndexOf(Accounts, account)].Get<Button>()!.Press();
    game.RunUntil(() => !UserModel.Instance.IsLoggingIn, patience: 60);
    game.Run(1);
  }

  /// <summary>Earns coins, in so many steps that the profile counts as further on than one with fewer.</summary>
  public static void Earn(long coins, int steps = 1) {
    ProfileHelper.AddSoftCurrency(coins, "DEFAULT", onlyRealCurrency: false, animationTime: 0);
    StartedGame.Profile.Version += steps;
  }

  public void Dispose() => _data.Dispose();
}
