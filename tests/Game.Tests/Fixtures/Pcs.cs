using Morvane.Game.App.Accounts;
using Morvane.Game.Foundation.Storage;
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

  /// <summary>One evening at a PC, from its start to its end.</summary>
  public void Session(string pc, params Action<StartedGame>[] deeds) {
    using StartedGame game = Start(pc);
    foreach (var deed in deeds) deed(game);
    game.Run(1);
  }

  /// <summary>The game stands open at one PC while somebody plays at the other; then it goes on.</summary>
  public void Meanwhile(string open, Action elsewhere, params Action<StartedGame>[] afterwards) {
    // Only one game runs at a time: the other plays with what this one has written after its login, and only then does it stand open.
    string before = Path.Combine(_data.Path, "before"), after = Path.Combine(_data.Path, "after");
    Copy(FolderOf(open), before);
    Copy(Cloud, Path.Combine(before, "cloud of then"));
    using (StartedGame game = Start(open)) {
      game.Run(5);
      Copy(Cloud, after);
    }
    Copy(after, Cloud);
    elsewhere();
    Copy(Cloud, after);
    Copy(Path.Combine(before, "cloud of then"), Cloud);
    Copy(before, FolderOf(open));
    Session(open, [game => game.Run(5), _ => Copy(after, Cloud), .. afterwards]);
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

  /// <summary>Earns coins, with so much experience that the profile counts as further on than one with less.</summary>
  public static void Earn(long coins, int experience = 0) {
    StartedGame.Profile.ExperienceTotal += experience;
    ProfileHelper.AddSoftCurrency(coins, "DEFAULT", onlyRealCurrency: false, animationTime: 0);
  }

  /// <summary>Makes a folder the same as another.</summary>
  public static void Copy(string from, string to) {
    Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
    DiskWriter.Flush();
    if (Directory.Exists(to)) Directory.Delete(to, recursive: true);
    foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories)) {
      string target = Path.Combine(to, Path.GetRelativePath(from, file));
      Directory.CreateDirectory(Path.GetDirectoryName(target)!);
      File.Copy(file, target);
    }
  }

  public void Dispose() => _data.Dispose();
}
