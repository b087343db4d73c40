/*
 * Tests how the game chooses between the profile on the PC and the copy in the cloud folder, and
 * how it copes with copies that are forced, damaged or absurd. StartOn runs PCs that share the
 * folder; those with the same DeviceId share one node and so one file. Most tests play a session,
 * rewrite that file between sessions through CloudDocument, Copy or Altered, and start again to
 * see which coins count. Each session has to be closed before the file is touched.
 */
using System.Text.RegularExpressions;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Shop.Products;
using Morvane.Tests.Game.Shop;

namespace Morvane.Tests.Game.App;

/// <summary>Which copy of a player's progress counts, and what becomes of the others.</summary>
public sealed class CloudCopyTests : IDisposable {
  /// <summary>The node of a PC that is named "home".</summary>
  private const string HomeNode = "a2f8312b9da847bb172bb0f8bcec301e";

  private static readonly long StartCredit = AllDefinitions.Onboarding.START_CREDIT;

  private readonly DataFolder _data = new();

  public void Dispose() => _data.Dispose();

  /// <summary>
  /// Lies next to the PCs' folders, which is where "../cloud" in their settings leads.
  /// </summary>
  private string Cloud => Path.Combine(_data.Path, "cloud");
  private string HomeCopy => Path.Combine(Cloud, HomeNode + ".json");

  /// <summary>Starts the game on one of several PCs that keep their copies in the same folder.</summary>
  private StartedGame StartOn(string pc, string deviceId = "home") {
    // The settings must be on disk before the game starts. They are written at each start, so this
    // also works after the whole folder has been deleted.
    string folder = Path.Combine(_data.Path, pc);
    Directory.CreateDirectory(folder);
    File.WriteAllText(Path.Combine(folder, "settings.json"), $$"""{ "CloudFolder": "../cloud", "DeviceId": "{{deviceId}}" }""");
    return new StartedGame(folder).ToMenu();
  }

  /// <summary>
  /// Always written for the home node, whatever profile text it is given, even one that is no
  /// profile.
  /// </summary>
  private static string Copy(long counter, string profile, string gift = "") =>
    CloudDocument.Write(new(counter, profile, payer: false) { a = gift }, HomeNode, unixSeconds: 0);

  /// <summary>
  /// Changes a real copy rather than making one up, so that only the chosen value is odd. The
  /// counter of 5000 is far beyond what a few sessions reach, which makes the copy the later one.
  /// </summary>
  private static string Altered(string whole, Action<UserProfileVo> change, long counter = 5000, string gift = "") {
    var profile = RecordJson.Read<UserProfileVo>(CloudDocument.Read(whole)!.Data);
    change(profile);
    return Copy(counter, RecordJson.Write(profile), gift);
  }

  /// <summary>
  /// The desk's second start must show 130, so the sofa's later copy beats the desk's own profile.
  /// The office has another device id and therefore a file of its own, which makes two.
  /// </summary>
  [Fact]
  public void Two_PCs_of_one_player_go_on_with_the_same_coins() {
    using (StartOn("desk")) Pcs.Earn(100);
    using (StartOn("sofa")) {
      Assert.Equal(StartCredit + 100, StartedGame.Profile.SoftCurrency);
      Pcs.Earn(30);
    }
    using (StartOn("desk")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
    using (StartOn("office", "another player")) Assert.Equal(StartCredit, StartedGame.Profile.SoftCurrency);
    using (StartOn("sofa")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
    Assert.Equal(2, Directory.GetFiles(Cloud).Length);
  }

  /// <summary>
  /// A higher counter lets the cloud's 777 coins win; an equal or lower one leaves the PC's
  /// profile, unless the copy is forced. A gift also makes an equal copy count: "s" sets the coins
  /// and "as" adds to them, 1000 + 50 = 1050. A gift of 0 or below changes nothing, so 777 stays.
  /// </summary>
  [Theory]
  [InlineData(1, false, "", 777, 777)]
  [InlineData(0, false, "", 777, 0)]
  [InlineData(-1, false, "", 777, 0)]
  [InlineData(-1, true, "", 777, 777)]
  [InlineData(0, false, """{"s":1000,"as":50}""", 777, 1050)]
  [InlineData(1, false, """{"as":50}""", 777, 827)]
  [InlineData(0, false, """{"s":0,"as":-50}""", 777, 777)]
  public void The_later_copy_wins_and_gifts_are_given_once(int ahead, bool force, string gift, long coinsInCloud, long expected) {
    using (StartOn("desk")) { }
    var copy = CloudDocument.Read(File.ReadAllText(HomeCopy))!;
    var profile = RecordJson.Read<UserProfileVo>(copy.d);
    profile.SoftCurrency = coinsInCloud;
    string altered = CloudDocument.Write(new(copy.c + ahead, RecordJson.Write(profile), payer: false) { a = gift }, HomeNode, 0);
    // Replaces only the closing brace: the packed profile contains none, and the forced case has
    // no gift.
    if (force) altered = altered.Replace("}", ",\"f\":1}");
    File.WriteAllText(HomeCopy, altered);

    // The 0 in the table stands for the start credit, which isn't a constant that an attribute
    // could hold.
    if (expected == 0) expected = StartCredit;
    using (StartOn("desk")) {
      Assert.Equal(expected, StartedGame.Profile.SoftCurrency);
      Pcs.Earn(5);
    }
    if (force || gift != "") File.WriteAllText(HomeCopy, altered);   // as if the answer had never reached the cloud
    // The same copy lies there again, but force and gift must not work twice: 1050 becomes 1055
    // through the 5 earned coins alone.
    using (StartOn("desk")) Assert.Equal(expected + 5, StartedGame.Profile.SoftCurrency);
  }

  /// <summary>What may lie in the cloud in place of the player's copy: damaged, or made by somebody who means harm.</summary>
  private static readonly Dictionary<string, Func<string, string>> Odd = new() {
    ["nothing"] = _ => "",
    ["the first half"] = whole => whole[..(whole.Length / 2)],
    ["badly packed"] = whole => whole.Replace("\"1;", "\"1;?"),
    ["packed with a wrong bit"] = whole => Regex.Replace(whole, "(?<=\"1;e)A(.)", bits => $"C{(char)(bits.Groups[1].Value[0] - 4)}"),
    ["no profile"] = _ => Copy(5000, "null"),
    ["a profile without a session"] = _ => Copy(5000, "{}"),
    ["a counter that can't rise"] = whole => Altered(whole, _ => { }, counter: long.MaxValue),
    ["a counter below 0"] = whole => Altered(whole, _ => { }, counter: -1, gift: """{"as":5}"""),
    ["coins below 0"] = whole => Altered(whole, profile => profile.SoftCurrency = -5000),
    ["more coins than there are"] = whole => Altered(whole, profile => profile.SoftCurrency = long.MaxValue),
    ["no number of gems"] = whole => Altered(whole, profile => profile.ExtraCurrency1 = double.NaN),
    ["an absurd win to pay"] = whole => Altered(whole, profile => profile.OwedWin = long.MaxValue),
    ["an absurd prize to pay"] = whole => Altered(whole, profile => profile.Dues.Add(new() { Coins = long.MaxValue })),
    ["level 0"] = whole => Altered(whole, profile => profile.PlayerLevel = 0),
    ["an absurd level"] = whole => Altered(whole, profile => profile.PlayerLevel = int.MaxValue),
    ["an absurd experience"] = whole => Altered(whole, profile => profile.ExperienceTotal = long.MaxValue),
    ["more experience than a level takes"] = whole => Altered(whole, profile => profile.ExperienceCurrentLevel = UserProfileVo.MostCoins),
    ["an account that is a path"] = whole => Altered(whole, profile => profile.Account = "/../../elsewhere"),
    ["an absurd gift"] = whole => Altered(whole, _ => { }, gift: """{"as":9223372036854775807}"""),
    ["a level beyond all numbers as a gift"] = whole => Altered(whole, _ => { }, gift: """{"l":2147483648}"""),
    ["a gift that can't be read"] = whole => Altered(whole, _ => { }, gift: "nonsense"),
    ["a hundred million blanks"] = _ => Copy(5000, new string(' ', 100_000_000)),
  };

  /// <summary>
  /// Only the names go to the theory, which looks up the function in Odd itself.
  /// </summary>
  public static TheoryData<string> OddCopies => [.. Odd.Keys];

  [Theory, MemberData(nameof(OddCopies))]
  public void Whatever_lies_in_the_cloud_the_player_has_his_coins_can_spin_and_keeps_what_he_buys(string oddity) {
    using (StartOn("desk")) Pcs.Earn(100);
    string odd = Odd[oddity](File.ReadAllText(HomeCopy));
    File.WriteAllText(HomeCopy, odd);
    long coins = StartCredit + 100;
    // Each start buys one product, so the number of owned products equals the number of starts
    // before it, and the coins must be those the last session ended with.
    for (int start = 0; start < 3; start++) {
      using StartedGame game = StartOn("desk");
      Assert.Equal((coins, start), (StartedGame.Profile.SoftCurrency, StartedGame.Profile.ProductsOwnedList.Count));
      // The first two starts report the odd copy. By the third it has been put aside and replaced,
      // so nothing is left to report.
      Assert.Equal(start < 2, game.Reports.Count > 0);
      // The rest of it may still be on its way: only the second start puts it aside.
      Assert.Equal(odd, File.ReadAllText(HomeCopy + (start > 0 ? ".damaged" : "")));
      game.ToStore();
      PurchaseScript.Instance.BuyProductById(GameProductIds.SHOP_ITEM_1, callback: null);
      game.Pay();
      game.ToMachine().Spin(1);
      coins = StartedGame.Profile.SoftCurrency;
      // The purchase brings in more than the spin may cost, so this holds whether the spin wins or
      // loses.
      Assert.True(coins > StartCredit + 100);
    }
    // The sofa has no profile of its own, so its coins prove that the cloud holds a sound copy
    // again.
    using (StartOn("sofa")) Assert.Equal(coins, StartedGame.Profile.SoftCurrency);
  }

  /// <summary>
  /// The copy has a counter of 1 and only 5 coins; its gift, an empty object, is what forces it
  /// through. The PC's own profile must then be found under the "(replaced)" key, here without a
  /// node's name because nobody is logged in.
  /// </summary>
  [Fact]
  public void A_longer_game_that_is_replaced_by_force_stays_on_the_PC() {
    using (StartOn("desk")) Pcs.Earn(100);
    File.WriteAllText(HomeCopy, CloudDocument.Write(new(1, """{"SessionCounter":1,"SoftCurrency":5}""", payer: false) { a = "{}" }, HomeNode, unixSeconds: 0));
    using var game = StartOn("desk");
    Assert.Equal(StartCredit + 100, SimpleLocalStorage.Get($"{UserModel.USER_PROFILE_VO_KEY} (replaced)", UserModel.ReadProfile)?.SoftCurrency);
    Assert.NotEqual(StartCredit + 100, StartedGame.Profile.SoftCurrency);
  }

  [Theory]
  [InlineData("deleted")]
  [InlineData("damaged")]
  public void A_lost_profile_comes_back_from_the_cloud(string loss) {
    using (StartOn("desk")) Pcs.Earn(100);
    using (StartOn("desk")) Pcs.Earn(30);
    string folder = Path.Combine(_data.Path, "desk");
    // Sqlite keeps pooled connections open after use, and an open file can block the deletion or
    // overwriting that follows.
    Microsoft.Data.Sqlite.SqliteConnection.ClearAllPools();
    if (loss == "deleted") Directory.Delete(folder, recursive: true);
    else File.WriteAllText(Path.Combine(folder, "preferences.db"), "no database at all, but long enough to look like one");
    // Both sessions count, 100 + 30, so the cloud must hold the latest state and not just the
    // first.
    using (StartOn("desk")) Assert.Equal(StartCredit + 130, StartedGame.Profile.SoftCurrency);
  }

  [Fact]
  public void A_copy_has_the_form_that_other_tools_expect() {
    string text = CloudDocument.Write(new(12, """{"Version":12}""", payer: true), HomeNode, 1767614400);
    // Fixes names, order and form of the fields. The profile isn't readable text here but "1;"
    // followed by base64 characters, and Data in the next assert gives it back unpacked.
    Assert.Matches($$"""^\{"c":12,"id":"{{HomeNode}}","d":"1;[A-Za-z0-9+/=]+","t":1767614400,"p":1\}$""", text);
    Assert.Equal("""{"Version":12}""", CloudDocument.Read(text)!.Data);
    // A cleared copy has no profile in it and reads as null, so callers must expect that.
    Assert.Null(CloudDocument.Read($$"""{"id":"{{HomeNode}}","clr":"1"}"""));
  }
}
