using Morvane.Game.App.Accounts;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Start;

namespace Morvane.Tests.Game.Fixtures;

/// <summary>Several PCs with the same accounts, which keep their copies in one folder.</summary>
public sealed class Pcs : IDisposable {
  private static readonly string[] Accounts = ["Anna", "Ben"];

  private readonly DataFolder _data = new();

  /// <summary>What is done at a PC before it is left standing open.</summary>
  public Action<StartedGame> Leave { get; set; } = game => game.Run(5);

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
      Leave(game);
      Copy(Cloud, after);
    }
    Copy(after, Cloud);
    elsewhere();
    Copy(Cloud, after);
    Copy(Path.Combine(before, "cloud of then"), Cloud);
    Copy(before, FolderOf(open));
    Session(open, [Leave, _ => Copy(after, Cloud), .. afterwards]);
  }

  /// <summary>The games stand open at the sofa and the desk all the time, and evening by evening somebody plays at the one or the other.</summary>
  /// <param name="comeBack">Lets time pass, and somebody come back to a game while the other has gone on.</param>
  public void ByTurns(int evenings, Action<StartedGame> comeBack, Action<StartedGame> play) {
    string[] pcs = ["sofa", "desk"];
    string CloudAfter(int evening) => Path.Combine(_data.Path, $"cloud after {evening}");
    foreach (string pc in pcs) Copy(FolderOf(pc), FolderOf(pc) + " before");
    Copy(Cloud, CloudAfter(0));
    for (int last = 1; last <= evenings; last++) {
      // Only one game runs at a time: this one lives once more through all that it has seen since it was opened.
      string pc = pcs[(last - 1) % 2];
      Copy(FolderOf(pc) + " before", FolderOf(pc));
      Copy(CloudAfter(0), Cloud);
      using (StartedGame game = Start(pc)) {
        Leave(game);
        for (int evening = 2 - last % 2; evening <= last; evening += 2) {
          if (evening > 1) {
            Copy(CloudAfter(evening - 1), Cloud);
            comeBack(game);
          }
          play(game);
          game.Run(5);
        }
        Copy(Cloud, CloudAfter(last));
      }
      Copy(CloudAfter(last), Cloud);
    }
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
