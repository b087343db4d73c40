/*
 * Plays each kill row once, copying the data folder as it goes, and then starts a new game on
 * every copy. Reflection gathers the rows and the theory runs them by name. Copy 0 is the state
 * before the decision, and the copy taken one update after it is the state after; every other copy
 * is judged against these two. A start is reduced to its coins and the row's cause, which must
 * therefore compare by value.
 */
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Start;

namespace Morvane.Tests.Game.Kills;

/// <summary>
/// Whenever the game is killed, a decision about money has either not been made or is the player's in full. The data folder is copied
/// after every write that could matter, as a kill would leave it, and a new game is started on each copy.
/// </summary>
public sealed class KillTests : IDisposable {
  /// <summary>
  /// Keys look like "SlotRows: a loss". ToDictionary throws on a duplicate, so names must differ
  /// within a class, and each class needs a constructor without parameters.
  /// </summary>
  private static readonly Dictionary<string, Kill> All = (
    from type in typeof(KillTests).Assembly.GetTypes()
    where type.IsClass && type.IsAssignableTo(typeof(IKillRows))
    from row in ((IKillRows)Activator.CreateInstance(type)!).Rows
    select ($"{type.Name}: {row.Name}", row)).ToDictionary();

  private readonly DataFolder _data = new(), _copies = new();
  private readonly List<string> _kills = [];
  /// <summary>
  /// What the last write held, so that writes that change nothing of interest cost no copy and no
  /// restart. Being null at first, it lets the first write through.
  /// </summary>
  private object? _lastWritten;
  private double _writtenAt;

  public static TheoryData<string> Names => [.. All.Keys.Order()];

  [Theory, MemberData(nameof(Names))]
  public void What_is_decided_is_the_players(string name) {
    Kill row = All[name];
    int decided;
    long coinsInTheEnd;
    using (var game = new StartedGame(_data.Path)) {
      row.Prepare(game);
      Ledger.Keep();
      game.Run(.001);
      KillNow();
      UserModel.SignalWritten.Add(() => KillIfNew(row));
      // Fails if two writes come at the same clock time, as the second must belong to a later
      // update.
      UserModel.SignalWritten.Add(() => {
        Assert.True(_writtenAt < Clock.UnscaledNow, "one update has written the profile twice");
        _writtenAt = Clock.UnscaledNow;
      });
      row.Decide(game);
      game.Run(.001);
      // The index of the copy that the next line takes. With copy 0 and two writes during the
      // decision it is 3: copies 0 to 2 may show either state, and from copy 3 on only the later
      // one.
      decided = _kills.Count;
      KillNow();
      if (row.Until is { } until) game.RunUntil(until, 120);
      else (row.Finish ?? ClickAway)(game);
      KillNow();
      coinsInTheEnd = StartedGame.Profile.SoftCurrency;
      // From here on no write adds a copy, so the closing of the game leaves the list as it is.
      UserModel.SignalWritten.RemoveAll();
      Assert.Empty(game.Reports);
    }

    // Runs only after the block above has closed the first game.
    var found = _kills.ConvertAll(folder => StartAgain(folder, row));
    var (before, after) = (found[0], found[decided]);
    Assert.True(!before.Equals(after), $"nothing was on the disk one update after the decision: {after}");
    Assert.All(found[..decided], start => Assert.True(start.Equals(before) || start.Equals(after), $"{start} is neither {before} nor {after}"));
    Assert.All(found[decided..], start => Assert.Equal(after, start));
    // With Until the game stops halfway, so its coins needn't be the final ones yet.
    if (row.Until is null) Assert.Equal(after.Coins, coinsInTheEnd);
  }

  public void Dispose() {
    _copies.Dispose();
    _data.Dispose();
  }

  /// <summary>
  /// At a machine it plays the feature or win out with a spin that brings nothing. Elsewhere it
  /// closes whatever popup is open, once a second for 30 seconds.
  /// </summary>
  private static void ClickAway(StartedGame game) {
    if (LevelScreenView.Instance.CurrentLevelEngine != null) game.Spin(0);
    else for (int press = 0; press < 30; press++) {
      game.Run(1);
      if (ScreenHolder.Instance._openedPopups.Count > 0) ScreenHolder.Instance.NavigationBackClicked();
    }
  }

  private static (long Coins, object Cause) StartAgain(string folder, Kill row) {
    using var game = new StartedGame(folder);
    if (row.BeforeCouriers) game.RunUntil(() => MainContextBootstrap.IsBootstrapInicialized);
    else game.ToMenu();
    return (StartedGame.Profile.SoftCurrency, row.Cause(StartedGame.Profile));
  }

  /// <summary>
  /// Counts what is owed as well as the coins, since a win can be written as a debt before it
  /// reaches the balance.
  /// </summary>
  private void KillIfNew(Kill row) {
    UserProfileVo profile = StartedGame.Profile;
    object written = (profile.SoftCurrency, profile.OwedWin, profile.OwedLevelUpReward, profile.Dues.Sum(due => due.Coins), row.Cause(profile));
    if (!written.Equals(_lastWritten)) KillNow();
    _lastWritten = written;
  }

  /// <summary>
  /// The flush comes first, or writes still waiting would be missing from the copy. Folders are
  /// numbered by the count of copies so far, which ties a folder's name to its index in the list.
  /// </summary>
  private void KillNow() {
    DiskWriter.Flush();
    string copy = Path.Combine(_copies.Path, $"{_kills.Count}");
    foreach (string file in Directory.GetFiles(_data.Path, "*", SearchOption.AllDirectories)) {
      if (file.EndsWith("lock")) continue;   // it ends with the process that holds it
      string target = Path.Combine(copy, Path.GetRelativePath(_data.Path, file));
      Directory.CreateDirectory(Path.GetDirectoryName(target)!);
      File.Copy(file, target);
    }
    _kills.Add(copy);
  }
}
