using Morvane.Game.Data;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;

namespace Morvane.Tests.Game.App;

/// <summary>Which copy of a player's progress counts, and what becomes of the others.</summary>
public sealed class CloudCopyTests : IDisposable {
  /// <summary>The node of a PC that is named "home".</summary>
  private const string HomeNode = "a2f8312b9da847bb172bb0f8bcec301e";

  private static readonly long StartCredit = AllDefinitions.Onboarding.START_CREDIT;

  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  private string Cloud => Path.Combine(_data.Path, "cloud");
  private string HomeCopy => Path.Combine(Cloud, HomeNode + ".json");

  /// <summary>Starts the game on one of several PCs that keep their copies in the same folder.</summary>
  private StartedGame StartOn(string pc, string deviceId = "home") {
    string folder = Path.Combine(_data.Path, pc);
    Directory.CreateDirectory(folder);
    File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ "CloudFolder": "../cloud", "DeviceId": "{{deviceId}}" }""");
    return new StartedGame(folder).ToMenu();
  }

  private static void Earn(long coins) => ProfileHelper.AddSoftCurrency(coins, "DEFAULT", onlyRealCurrency: false, animationTime: 0);

  [Fact]
  public void Two_PCs_of_one_player_go_on_with_the_same_coins() {
    using (StartOn("desk")) Earn(100);
    using (StartOn("sofa")) {
      Assert.Equal(StartCredit + 100, StartedGame.Profile.SoftCurrency);
      Earn(30);
    }
    using (StartOn("desk")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
    using (StartOn("office", "another player")) Assert.Equal(StartCredit, StartedGame.Profile.SoftCurrency);
    using (StartOn("sofa")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
    Assert.Equal(2, Directory.GetFiles(Cloud).Length);
  }

  [Theory]
  [InlineData(1, false, "", 777, 777)]
  [InlineData(0, false, "", 777, 0)]
  [InlineData(-1, false, "", 777, 0)]
  [InlineData(-1, true, "", 777, 777)]
  [InlineData(0, false, """{"s":1000,"as":50}""", 777, 1050)]
  [InlineData(1, false, """{"as":50}""", 777, 827)]
  [InlineData(0, false, """{"s":0,"as":-50}""", 777, 777)]
  [InlineData(0, false, "nonsense", 777, 777)]
  public void The_later_copy_wins_and_gifts_are_given_once(int ahead, bool force, string gift, long coinsInCloud, long expected) {
    using (StartOn("desk")) { }
    var copy = CloudDocument.Read(File.ReadAllText(HomeCopy))!;
    var profile = RecordJson.Read<UserProfileVo>(copy.d);
    profile.SoftCurrency = coinsInCloud;
    string altered = CloudDocument.Write(new(copy.c + ahead, RecordJson.Write(profile), payer: false) { a = gift }, HomeNode, 0);
    if (force) altered = altered.Replace("}", ",\"f\":1}");
    File.WriteAllText(HomeCopy, altered);

    if (expected == 0) expected = StartCredit;
    using (StartOn("desk")) {
      Assert.Equal(expected, StartedGame.Profile.SoftCurrency);
      Earn(5);
    }
    if (force || gift != "") File.WriteAllText(HomeCopy, altered);   // as if the answer had never reached the cloud
    using (StartOn("desk")) Assert.Equal(expected + 5, StartedGame.Profile.SoftCurrency);
  }

  [Theory]
  [InlineData("half")]
  [InlineData("no profile")]
  [InlineData("badly packed")]
  [InlineData("empty")]
  public void A_damaged_copy_changes_nothing_and_is_kept(string damage) {
    using (StartOn("desk")) Earn(100);
    string whole = File.ReadAllText(HomeCopy);
    string damaged = damage switch {
      "half" => whole[..(whole.Length / 2)],
      "no profile" => CloudDocument.Write(new(long.MaxValue, "null", payer: false), HomeNode, 0),
      "badly packed" => whole.Replace("\"1;", "\"1;?"),
      _ => "",
    };
    File.WriteAllText(HomeCopy, damaged);
    using (var game = StartOn("desk")) {
      Assert.Equal(StartCredit + 100, StartedGame.Profile.SoftCurrency);
      Assert.NotEmpty(game.Reports);
    }
    Assert.Equal(damaged, File.ReadAllText(HomeCopy));   // the rest of it may still be on its way
    using (StartOn("desk")) { }
    Assert.Equal(damaged, File.ReadAllText(HomeCopy + ".damaged"));
    using (StartOn("sofa")) Assert.Equal(StartCredit + 100, StartedGame.Profile.SoftCurrency);
  }

  [Fact]
  public void A_longer_game_that_is_replaced_by_force_stays_on_the_PC() {
    using (StartOn("desk")) Earn(100);
    File.WriteAllText(HomeCopy, CloudDocument.Write(new(1, """{"SoftCurrency":5}""", payer: false) { a = "{}" }, HomeNode, unixSeconds: 0));
    using var game = StartOn("desk");
    Assert.Equal(StartCredit + 100, SimpleLocalStorage.Get($"{UserModel.USER_PROFILE_VO_KEY} (replaced)", UserModel.ReadProfile)?.SoftCurrency);
    Assert.NotEqual(StartCredit + 100, StartedGame.Profile.SoftCurrency);
  }

  [Theory]
  [InlineData("deleted")]
  [InlineData("damaged")]
  public void A_lost_profile_comes_back_from_the_cloud(string loss) {
    using (StartOn("desk")) Earn(100);
    using (StartOn("desk")) Earn(30);
    string folder = Path.Combine(_data.Path, "desk");
    Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
    if (loss == "deleted") Directory.Delete(folder, recursive: true);
    else File.WriteAllText(Path.Combine(folder, "preferences.db"), "no database at all, but long enough to look like one");
    using (StartOn("desk")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
  }

  [Fact]
  public void A_copy_has_the_form_that_other_tools_expect() {
    string text = CloudDocument.Write(new(12, """{"Version":12}""", payer: true), HomeNode, 1767614400);
    Assert.Matches($$"""^\{"c":12,"id":"{{HomeNode}}","d":"1;[A-Za-z0-9+/=]+","t":1767614400,"p":1\}$""", text);
    Assert.Equal("""{"Version":12}""", CloudDocument.Read(text)!.Data);
    Assert.Null(CloudDocument.Read($$"""{"id":"{{HomeNode}}","clr":"1"}"""));
  }
}
