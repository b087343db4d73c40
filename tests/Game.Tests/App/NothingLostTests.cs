/*
 * Damages, blocks or replaces what the game keeps in its data folder and checks how the next start
 * copes. The profile is stored in a database with checksums, in a spare copy beside it and in a
 * cloud folder; most tests play once to fill these, spoil some of them and start again on the same
 * folder. Either the coins come back from the best copy left, or the start throws a StartException
 * whose message names the cause.
 */
using Microsoft.Data.Sqlite;
using Morvane.Game.Data;
using Morvane.Game.Foundation;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Services.Notifications;

namespace Morvane.Tests.Game.App;

/// <summary>Whatever happens to the data folder, the player keeps his coins or is told in one sentence why the game can't start.</summary>
public sealed class NothingLostTests : IDisposable {
  /// <summary>
  /// A number whose digits are easy to find in the stored text, so that a plain SQL replace can
  /// change the balance.
  /// </summary>
  private const long Coins = 7_654_321;

  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private string Database => In("preferences.db");

  [Fact]
  public void A_second_game_on_a_folder_is_refused_until_the_first_has_ended() {
    using (DataFolderLock.Take(_data.Path))
      Assert.Equal("The game is running already.", Assert.Throws<StartException>(() => DataFolderLock.Take(_data.Path)).Message);
    // Succeeds only if disposing the first lock freed the folder and the refused attempt left
    // nothing locked.
    DataFolderLock.Take(_data.Path).Dispose();
  }

  [Fact]
  public void A_write_that_fails_is_shown_and_tried_again_and_only_then_confirmed() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      bool isConfirmed = false;
      // Makes each insert into the table fail with this message, as a full disk would.
      Sql("CREATE TRIGGER full BEFORE INSERT ON texts BEGIN SELECT RAISE(FAIL, 'the disk is full'); END");
      Pcs.Earn(Coins - StartedGame.Profile.SoftCurrency);
      UserModel.Instance.SaveUserProfile(forceCloud: false, onDisk: () => isConfirmed = true);
      game.Run(5);
      // Unconfirmed and with the warning on show: the callback must not run for a write that
      // failed.
      Assert.Equal((false, true), (isConfirmed, Notices.Instance.Get<DiskWatch>()!.DiskWarning.Active));
      Assert.Contains("the disk is full", Assert.Single(game.Reports));

      Sql("DROP TRIGGER full");
      // The test doesn't save again, so the confirmation can come only from the game's own new
      // attempt.
      game.RunUntil(() => isConfirmed);
      Assert.Contains($"\"SoftCurrency\":{Coins},", Sql("SELECT text FROM texts WHERE key = 'UserProfileVo'"));
      game.Run(1);
      Assert.False(Notices.Instance.Get<DiskWatch>()!.DiskWarning.Active);
    }
  }

  /// <summary>
  /// The first five cases break the match between a record and its sum, or remove records. The last
  /// two have no sums to compare, so the content itself must give the damage away: 777.77 is no
  /// whole number of coins, and no date has -1 ticks.
  /// </summary>
  [Theory]
  [InlineData("UPDATE texts SET text = replace(text, 'SessionCounter', 'SessionCountes')")]
  [InlineData("UPDATE texts SET text = replace(text, '7654321', '3654321')")]
  [InlineData("UPDATE texts SET key = 'UserProfileVn' WHERE key = 'UserProfileVo'")]
  [InlineData("UPDATE texts SET text = '0' WHERE key = 'UserProfileVo (sum)'")]
  [InlineData("DELETE FROM texts")]
  // As an earlier version would have left them: without checksums.
  [InlineData("DELETE FROM texts WHERE key LIKE '%(sum)'; UPDATE texts SET text = replace(text, '7654321', '777.77')")]
  [InlineData("DELETE FROM texts WHERE key LIKE '%(sum)'; UPDATE texts SET text = '{\"_ticks\":-1}' WHERE key = 'LatestTimeSeen'")]
  public void A_damaged_record_is_noticed_and_its_spare_copy_takes_its_place(string damage) {
    PlayOnce();
    // With the cloud gone, the coins can come back only from the spare copy.
    Directory.Delete(In("cloud"), recursive: true);
    Sql(damage);
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      Assert.Equal(Coins, StartedGame.Profile.SoftCurrency);
      Assert.NotEmpty(game.Reports);
    }
    // A second start without reports shows that the first one repaired the records and did not
    // just work around them.
    using (var game = new StartedGame(_data.Path).ToMenu()) Assert.Empty(game.Reports);
  }

  [Theory, InlineData("gone"), InlineData("cut off")]
  public void Without_a_spare_copy_a_damaged_record_is_kept_aside_and_the_cloud_stands_in(string spare) {
    PlayOnce();
    if (spare == "gone") File.Delete(In("preferences.copy.json"));
    else File.WriteAllText(In("preferences.copy.json"), """{ "UserProfileVo": "{""");
    // The text is still valid JSON with a believable balance; it is the untouched checksum that no
    // longer fits.
    Sql("UPDATE texts SET text = replace(text, '7654321', '3654321')");
    using (new StartedGame(_data.Path).ToMenu()) Assert.Equal(Coins, StartedGame.Profile.SoftCurrency);
    // The bad text must survive under a key of its own, so that it can still be looked into.
    Assert.Contains("3654321", Sql("SELECT text FROM texts WHERE key = 'UserProfileVo (damaged)'"));
  }

  /// <summary>
  /// In the first case the null entries are bearable and the later copy is taken with its 5 coins.
  /// In the second the date can't be read, so the copy is refused as a whole and the local coins
  /// stay.
  /// </summary>
  [Theory]
  [InlineData("""{"SessionCounter":3,"SoftCurrency":5,"SlotsStats":[null],"DevilFeatureGames":[null]}""", 5)]
  [InlineData("""{"SessionCounter":3,"SoftCurrency":5,"ApplicationFirstTimeStartNew":{"_ticks":-1}}""", Coins)]
  public void A_later_copy_with_impossible_values_never_stops_the_start(string profile, long expected) {
    PlayOnce();
    string copy = Assert.Single(Directory.GetFiles(In("cloud")));
    // The counter of 5000 makes this copy later than the local profile, so the start has to
    // consider it.
    File.WriteAllText(copy, CloudDocument.Write(new(5000, profile, payer: false), "node", unixSeconds: 0));
    using (new StartedGame(_data.Path).ToMenu()) Assert.Equal(expected, StartedGame.Profile.SoftCurrency);
  }

  [Theory]
  [InlineData("preferences.db/in the way", "")]
  [InlineData("settings.json", "null")]
  [InlineData("settings.json", """{ "Culture": "?" }""")]
  [InlineData("settings.json", """{ "Accounts": 5 }""")]
  [InlineData("settings.json", """{ "Title": """)]
  public void What_stops_the_start_is_named_in_one_sentence(string file, string text) {
    // For the first case this puts a folder named preferences.db where the database file belongs,
    // so it can't be opened.
    Directory.CreateDirectory(Path.GetDirectoryName(In(file))!);
    File.WriteAllText(In(file), text);
    string sentence = Assert.Throws<StartException>(() => new StartedGame(_data.Path)).Message;
    // The sink is static, and a constructor that threw leaves no game to dispose, so it is cleared
    // by hand for the tests that follow.
    Morvane.Engine.Faults.Sink = null;
    Assert.Contains(file.Split('/')[0], sentence);
    Assert.DoesNotContain('\n', sentence);
  }

  [Fact]
  public void A_database_that_another_program_holds_stops_the_start() {
    PlayOnce();
    using var other = new SqliteConnection($"Data Source={Database};Pooling=false");
    other.Open();
    // Beginning a transaction takes SQLite's write lock at once, though nothing is written.
    using var holding = other.BeginTransaction();
    Assert.Contains("locked", Assert.Throws<StartException>(() => new PreferencesStore(Database)).Message);
  }

  [Fact]
  public void An_odd_path_and_empty_settings_stop_nothing() {
    // A semicolon and an equals sign separate the parts of a connection string, so this path
    // breaks one that is put together without quoting.
    string folder = Directory.CreateDirectory(In("a;x=1")).FullName;
    File.WriteAllText(Path.Combine(folder, "settings.json"), """{ "Culture": null, "CloudFolder": null, "Version": "v2.0.15-beta" }""");
    using var game = new StartedGame(folder).ToMenu();
    // The letter and the suffix are dropped, and 2.0.15 becomes 2015.
    Assert.Equal(2015, SettingsConstats.APP_VERSION);
    Assert.Empty(game.Reports);
  }

  [Fact]
  public void A_timer_outlives_the_run_though_nothing_else_has_changed() {
    using (var game = new StartedGame(_data.Path).ToMenu()) {
      // Gives the start time to save its own changes, so that the timer is the only one left when
      // the game ends.
      game.Run(5);
      TimeManager.Instance.CreateTimer("pause", 3600);
    }
    using (new StartedGame(_data.Path).ToMenu()) Assert.True(TimeManager.Instance.IsRunning("pause"));
  }

  [Fact]
  public void A_profile_of_an_earlier_version_keeps_its_dates_and_timers() {
    SimpleLocalStorage.Store.Set(UserModel.USER_PROFILE_VO_KEY, """
      { "SessionCounter": 9, "SoftCurrency": 5, "TestGroup": 1, "ApplicationFirstTimeStart": "2019-03-01T10:00:00Z",
        "Jackpots": [{ "JackpotId": "old", "UpdateTimeJackpot": "2026-01-05T13:00:00+02:00" }],
        "TimeManagerState": {
          "_RunningTimer": { "gift": { "_Id": "gift", "_ExpirateDateTime": "2026-01-05T13:00:00" } },
          "_ExpiredTimer": { "over": { "_Id": "over", "_IsExpired": true }, "gap": null }, "_TimeStamp": { "seen": 1500 } } }
      """);
    // The first start reads the old form, the second what the first has saved; both must give the
    // same values.
    for (int start = 0; start < 2; start++) {
      using var game = new StartedGame(_data.Path).ToMenu();
      UserProfileVo profile = StartedGame.Profile;
      Assert.Equal((5, 0, new DateTime(2019, 3, 1, 10, 0, 0)),
        (profile.SoftCurrency, profile.TestGroup, profile.ApplicationFirstTimeStartNew.DateTime));
      // 13:00 at two hours ahead of UTC is 11:00 in UTC.
      Assert.Equal(new DateTime(2026, 1, 5, 11, 0, 0), profile.Jackpots[0].UpdateTimeJackpotNew.DateTime);
      Assert.InRange(TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat("gift"), 3500, 3600);
      Assert.Single(profile.TimeManagerState.RunningTimers, timer => timer.Id == "gift");
      Assert.Equal((true, 1500),
        (TimeManager.Instance.IsExpired("over"), TimeManager.Instance.GetTimeStampTime("seen", absoluteTimeStamp: true)));
      Assert.IsType<Advertisements>(AllDefinitions.Advertisements);
      Assert.Empty(game.Reports);
    }
  }

  private string In(string name) => Path.Combine(_data.Path, name);

  private void PlayOnce() {
    // Earns just the difference, so the balance is exactly Coins, and disposing the game leaves it
    // on the disk.
    using (new StartedGame(_data.Path).ToMenu()) Pcs.Earn(Coins - StartedGame.Profile.SoftCurrency);
  }

  private string Sql(string text) {
    // Writes still waiting would otherwise land after the statement and undo the damage. Without
    // pooling, the connection lets go of the file when it is disposed.
    DiskWriter.Flush();
    using var connection = new SqliteConnection($"Data Source={Database};Pooling=false");
    connection.Open();
    using var command = new SqliteCommand(text, connection);
    return $"{command.ExecuteScalar()}";
  }
}
