/*
 * Tests what logging in, logging out and moving between PCs does to a player's progress. The Pcs
 * fixture gives each named PC a folder and lets them share one cloud folder. Start runs the game
 * on a PC and disposing it ends the session, so each using block is one session, and what a later
 * block sees has come through the disk or the cloud. Earn adds coins and experience, Connect logs
 * somebody in, and the asserts read the static StartedGame.Profile, which is why no two games are
 * open at once. AnnaHas and BuildAndTurnWheel prepare states that several tests begin with.
 */
using Morvane.Game.App.Accounts;
using Morvane.Game.App.Opponents;
using Morvane.Game.Bonus.Jackpots;
using Morvane.Game.Data;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Hud.TopBar;
using Morvane.Game.LiveEvents;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Outside.Cloud;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.Ads;
using Morvane.Game.Services.Notifications;
using Morvane.Game.Shop.Chests;
using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Tester;
using Morvane.Game.Tournaments;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using Morvane.Tests.Game.City;
using Morvane.Tests.Game.Tournaments;
using Morvane.Tests.Game.Wheels;
using static Morvane.Tests.Game.Fixtures.Pcs;

namespace Morvane.Tests.Game.App;

/// <summary>Two PCs and two accounts on one cloud folder.</summary>
public sealed class AccountTests : IDisposable {
  private static readonly long StartCredit = AllDefinitions.Onboarding.START_CREDIT;

  private readonly Pcs _pcs = new();

  /// <summary>
  /// Coins beyond the start credit, so that a test can compare them directly with what it passed to
  /// Earn. A new profile gives 0.
  /// </summary>
  private static long Earned => StartedGame.Profile.SoftCurrency - StartCredit;

  public void Dispose() => _pcs.Dispose();

  /// <summary>
  /// Follows the coins through five sessions. Progress is compared as a whole and never added up:
  /// the sofa guest's 7 coins vanish when Anna's 100 win. The experience passed to Earn makes one
  /// game the greater, not the coins.
  /// </summary>
  [Fact]
  public void The_greater_progress_wins_and_nobody_gets_the_coins_of_another() {
    using (var desk = _pcs.Start("desk")) {
      Earn(100, experience: 1000);
      Connect(desk, "Anna");
      Assert.Equal((100, "Anna", false), (Earned, SocialLoginScript.Instance.FirstName, StartedGame.Profile.IsAnonymous));
      // The account's copy is already in the cloud folder when Connect returns, and its last field
      // marks it as linked to a social account.
      Assert.EndsWith(""","soc":1}""", File.ReadAllText(FileOf(CloudDatabase.DataId)));
      Assert.Empty(desk.Reports);
    }
    using (var sofa = _pcs.Start("sofa")) {
      Earn(7);
      Connect(sofa, "Anna");
      Assert.Equal(100, Earned);
      Earn(20);
      // The logout leaves Anna's 120 coins in the guest's profile, so the next Earn brings it to
      // 123. Ben's account is new and must still begin at 0, although the guest has far more
      // experience.
      UserModel.Instance.SocialLogOut();
      Earn(3, experience: 1000);   // as a guest, with what Anna has left here
      Connect(sofa, "Ben");
      Assert.Equal(0, Earned);
      Earn(5000);
      Assert.Empty(sofa.Reports);
    }
    using (var desk = _pcs.Start("desk")) {
      // The desk closed with 100, so the sofa's 20 have come through the cloud. The 3 coins earned
      // after the logout aren't among them.
      Assert.Equal(120, Earned);
      UserModel.Instance.SocialLogOut();
      Connect(desk, "Ben");
      Assert.Equal(5000, Earned);
      UserModel.Instance.SocialLogOut();
    }
    using (_pcs.Start("desk")) Assert.Equal(5000, Earned);   // although this PC's node held Anna's longer game
    using (var sofa = _pcs.Start("sofa")) {
      UserModel.Instance.SocialLogOut();
      Connect(sofa, "Anna");
      // 100 + 20 + 3: Anna gets back what was earned on this PC after her logout, and nothing of
      // Ben's 5000.
      Assert.Equal(123, Earned);
      Assert.Empty(sofa.Reports);
    }
  }

  /// <summary>
  /// Each service is tried with each kind of trouble. The guest has 5000 experience against Anna's
  /// 1000, so a link that went through by mistake would replace her copy, and the comparison of the
  /// file at the end would show it.
  /// </summary>
  [Theory]
  [InlineData("Cloud", Trouble.Fails)]
  [InlineData("Cloud", Trouble.Silent)]
  [InlineData("Cloud", Trouble.Nonsense)]
  [InlineData("Social", Trouble.Fails)]
  [InlineData("Social", Trouble.Silent)]
  [InlineData("Social", Trouble.Nonsense)]
  public void A_link_that_fails_changes_nothing(string service, Trouble trouble) {
    string annas = AnnaHas(100), copy = File.ReadAllText(annas);
    for (int start = 0; start < 2; start++) {
      using var sofa = _pcs.Start("sofa");
      Earn(7, experience: 5000);
      // The trouble is set only after the start, so that it hits the login alone. It is cleared
      // before the long run, in which a login that was merely delayed would get its chance to go
      // through.
      GameSettings.Current.Troubles[service] = trouble;
      Connect(sofa, "Anna");
      GameSettings.Current.Troubles.Clear();
      sofa.Run(130);
      // The guest's coins add up over the two starts, 7 and then 14, which shows that the failed
      // login neither lost nor reset his game.
      Assert.Equal((7 + 7 * start, true, false), (Earned, CloudDatabase.IsAnonymous, SocialLoginScript.Instance.LoggedIn));
    }
    Assert.Equal(copy, File.ReadAllText(annas));
  }

  /// <summary>
  /// The reverse of the first test: the guest's 5000 experience beats Anna's 1000, so his 7 coins
  /// become the account's game. Her 100 coins must remain on this PC under a key made of the
  /// profile key, the account's node and "(replaced)". Both services are slow here, so the login
  /// also has to survive waiting.
  /// </summary>
  [Fact]
  public void A_guest_who_has_come_further_replaces_the_accounts_game_which_is_kept() {
    AnnaHas(100);
    using (var sofa = _pcs.Start("sofa", """ "Troubles": { "Cloud": "Slow", "Social": "Slow" }, """)) {
      Earn(7, experience: 5000);
      Connect(sofa, "Anna");
      sofa.Run(10);
      Assert.Equal(7, Earned);
      Assert.Equal(StartCredit + 100, SimpleLocalStorage.Get<UserProfileVo>($"{UserModel.USER_PROFILE_VO_KEY} {CloudDatabase.DataId}(replaced)")?.SoftCurrency);
    }
    using (_pcs.Start("desk")) Assert.Equal(7, Earned);
  }

  /// <summary>
  /// A login has two halves, the social account and the cloud link, and each case ends just one of
  /// them. The next start must end the other half too, keep the 100 coins for the guest and leave
  /// the account's file alone.
  /// </summary>
  [Theory]
  [InlineData("the account")]
  [InlineData("the cloud")]
  public void Half_a_login_is_ended_at_the_next_start_and_costs_no_coin(string stillLoggedIn) {
    string annas;
    using (var desk = _pcs.Start("desk")) {
      Earn(100, experience: 1000);
      Connect(desk, "Anna");
      // Taken while the link stands, because DataId names the node of whoever is logged in at the
      // moment.
      annas = FileOf(CloudDatabase.DataId);
      if (stillLoggedIn == "the cloud") SocialLoginScript.Instance.CallSocialLogout();
      else UserModel.Instance.CloudDatabase.UnlinkFromSocialAccount(UserModel.Instance.GetUserDataForCloud());
    }
    // Read only after the desk has closed, so that whatever the closing session writes is in it
    // already. From here on the file must not change, even though the guest earns 5 more.
    string copy = File.ReadAllText(annas);
    using (_pcs.Start("desk")) {
      Assert.Equal((100, true, false), (Earned, CloudDatabase.IsAnonymous, SocialLoginScript.Instance.LoggedIn));
      Earn(5);
    }
    Assert.Equal(copy, File.ReadAllText(annas));
  }

  /// <summary>
  /// The gift lies in the account's copy as 5,000,000 coins to add. The desk can't read the cloud
  /// at its start and then plays on with the cloud working again; its writes must not wipe out the
  /// gift. The sofa receives it, 100 + 5,000,000, and later starts on both PCs must show the same
  /// sum, not 10,000,100.
  /// </summary>
  [Fact]
  public void A_gift_outlives_a_failed_read_and_arrives_once() {
    string annas = AnnaHas(100);
    var copy = CloudDocument.Read(File.ReadAllText(annas))!;
    copy.a = """{"as":5000000}""";
    File.WriteAllText(annas, CloudDocument.Write(copy, "node", unixSeconds: 0));
    using (var desk = _pcs.Start("desk", """ "Troubles": { "Cloud": "Fails" }, """)) {
      GameSettings.Current.Troubles.Clear();
      Earn(0, experience: 50);
      desk.Run(130);
    }
    using (var sofa = _pcs.Start("sofa")) {
      Connect(sofa, "Anna");
      Assert.Equal(5_000_100, Earned);
      Earn(0, experience: 500);
    }
    foreach (string pc in new[] { "desk", "sofa" })
      using (_pcs.Start(pc)) Assert.Equal(5_000_100, Earned);
  }

  /// <summary>
  /// The copy is taken away before the login, so Anna seems to have none, and put back while she
  /// plays. The running game must not overwrite it with its 7 coins, and the next start takes the
  /// 100 from it.
  /// </summary>
  [Fact]
  public void A_later_copy_that_comes_while_the_game_runs_is_left_for_the_next_login() {
    string annas = AnnaHas(100), late = File.ReadAllText(annas);
    File.Delete(annas);
    using (var sofa = _pcs.Start("sofa")) {
      Connect(sofa, "Anna");
      File.WriteAllText(annas, late);
      Earn(7);
      sofa.Run(130);
    }
    Assert.Equal(late, File.ReadAllText(annas));
    using (_pcs.Start("sofa")) Assert.Equal(100, Earned);
  }

  /// <summary>
  /// The first session writes the limit to local storage and closes, so the second start finds it
  /// there. The two cases lie on either side of the border: 119 still brings the question, 120
  /// doesn't.
  /// </summary>
  [Theory]
  [InlineData(119, true)]
  [InlineData(120, false)]
  public void A_guest_is_asked_at_every_start_but_the_first_until_a_level(int level, bool isAsked) {
    using (var first = _pcs.SwitchOn("desk").ToMenu()) LocalStorage.Save(level, AllDefinitions.SOCIAL_LOGIN_SKIP_LEVEL_ID);
    using var second = _pcs.SwitchOn("desk");
    second.Run(10);
    Assert.Equal(isAsked, IsAsked);
  }

  /// <summary>
  /// Objects that were made for the guest's profile must work with Anna's after the login. The
  /// guest therefore visits the city, the menu and a chest first, and the test keeps a signal
  /// handler, the jackpot manager and a list of tournaments from that time to check them
  /// afterwards.
  /// </summary>
  [Fact]
  public void After_a_second_login_the_game_goes_on_with_the_new_profile() {
    AnnaHas(100, profile => {
      (profile.ChestAdOpenedCount, profile.CreditsInPiggyBank) = (2, 9_000_000_000);
      profile.PaidGoods.Add(PurchaseHelper.GetActualOfferJokerFriendProductList()[0].GameProductId);
    });
    string house;
    long coins, spins;
    using (var sofa = _pcs.Start("sofa")) {
      // As a guest he has been everywhere, so that all has seen the first profile.
      CityTest.Open(sofa, level: 30, gems: 0);
      ScreenHolder.Instance.ShowScreen<MainMenuScreenView>();
      OpenChest(sofa, chest: 0);
      bool hasRung = false;
      // The handler is added before the login, while the timer "bell" is created after it. It
      // rings only if the login keeps the handlers.
      TimeManager.Instance.AddSignalExpired("bell", _ => hasRung = true);
      JackpotManazer jackpots = JackpotManazer.Instance;
      // Sent while the guest plays and checked after the login, where the step is 700: the setting
      // of 7 must outlast the change of profile.
      ServerModel.Instance.UpdateConfig("""{ "ShopAdRewards": [7, 7, 7, 7, 7, 7, 7, 7, 7, 7] }""");
      var guests = SocialManager.Instance.Logic.Data.Tournaments;
      Connect(sofa, "Anna");

      Assert.True(ListaTopScript.Instace.Object.GetInChildren<PiggyTopListaComponent>()!._PigyFullContainer.Active);
      Assert.True(JokerFriendScript.IsJokerFriendActiveZone());
      Assert.True(TimeManager.Instance.IsRunning(LiveOpsController.TIMER_TO_END));
      Assert.Empty(SocialManager.Instance.Logic.Data.Tournaments.Intersect(guests));
      Assert.Equal(6, StartedGame.Profile.SocialHistory.Count);
      Assert.Equal(700, AllDefinitions.Economy.ShopAdBonusRewards[0].StepIncrease);
      // Anna's profile says that 2 chests are opened, so her next one has index 2. It raises the
      // count to 3, which the later sessions check.
      OpenChest(sofa, chest: 2);
      Assert.Equal(100 + ChestAdRewardPopup.GetChestReward(2), Earned);
      TimeManager.Instance.CreateTimer("bell", 3);
      TimeManager.Instance.CreateTimer("long", 3000);
      house = BuildAndTurnWheel(sofa);
      ScreenHolder.Instance.NavigationBackClicked();
      sofa.ToMachine().Spin(1);
      sofa.Run(10);
      Assert.True(hasRung);
      // The manager was fetched before the login, so its jackpot must now be the very one in
      // Anna's profile and not one left over from the guest.
      Assert.Contains(jackpots.GetJackpotVO(JackpotManazer.JACKPOT_GRAND), StartedGame.Profile.Jackpots);
      (coins, spins) = (StartedGame.Profile.SoftCurrency, ProfileHelper.GetTotalSpins());
      Assert.Empty(sofa.Reports);
    }
    // The sofa has the state on its own disk, while the desk has to get it from the cloud. Both
    // must agree on coins, the one spin, chest, free spin, building and the long timer.
    foreach (string pc in new[] { "sofa", "desk" }) {
      using var game = _pcs.Start(pc);
      Assert.Equal((coins, 1, 1), (StartedGame.Profile.SoftCurrency, spins, ProfileHelper.GetTotalSpins()));
      Assert.Equal((3, 1), (StartedGame.Profile.ChestAdOpenedCount, StartedGame.Profile.SpinCollected));
      Assert.Contains($"\"{house}\"", RecordJson.Write(StartedGame.Profile.CityBuilderState._BuildingVOs));
      Assert.True(TimeManager.Instance.IsRunning("long"));
    }

    // Opens the chest popup, lets it run before pressing, waits for the reward to appear and
    // closes everything, so that the steps after it find no popup in the way.
    static void OpenChest(StartedGame game, int chest) {
      ScreenHolder.Instance.ShowScreen<ChestAdRewardPopup>();
      game.Run(1);
      ((ChestAdRewardPopup)StartedGame.Popup!).ChestsContainer.Children[chest].Get<ChestAdUI>()!.Button.ActiveButton.Press();
      game.RunUntil(() => StartedGame.Popup is PurchaseRewardPopupView);
      ScreenHolder.Instance.CloseAllPopups();
    }
  }

  /// <summary>
  /// Planned counts the reminders for the city, the wheel and the event in that order. Anna owns a
  /// product and has finished the tutorial; Ben has neither, so for him advertisements are on and
  /// the tutorial starts. Going back to Anna must restore her values.
  /// </summary>
  [Fact]
  public void Reminders_advertisements_and_the_tutorial_go_by_who_is_logged_in() {
    const string city = "Your city has coins", wheel = "lucky wheel", liveEvent = "A new event";
    using var sofa = _pcs.Start("sofa");
    Connect(sofa, "Anna");
    BuildAndTurnWheel(sofa);
    ScreenHolder.Instance.GoTo<MainMenuScreenView>();
    StartedGame.Profile.ProductsOwnedList.Add(new());
    TutorialTools.Graduate();
    Assert.Equal((1, 11, 1), Planned());
    NotificationWrapper.SetNotificationsActive(false);
    Assert.Equal((0, 0, 0), Planned());
    NotificationWrapper.SetNotificationsActive(true);
    Assert.Equal((1, 11, 1), Planned());

    UserModel.Instance.SocialLogOut();
    Quiet.IsOn = false;
    // After the logout the guest goes on with Anna's profile and so with her product. Only Ben's
    // login turns the advertisements on.
    Assert.False(AdsService.Instance.AdsEnabled);
    var lobby = World.FindAll<SlotGamesScroller>().Single()._ScrollRect.Content;
    // Scrolls the lobby away on purpose, since Ben's login must bring it back to the beginning.
    lobby.At = new(-900, 0);
    Connect(sofa, "Ben");
    Assert.Equal(0, lobby.At.X, 2f);
    Assert.Equal((0, 10, 0), Planned());   // his free spin is ready already
    Assert.Equal((true, TutorialSteps.SelectGame), (AdsService.Instance.AdsEnabled, TutorialController.Instance._lastPrefaId));

    UserModel.Instance.SocialLogOut();
    Connect(sofa, "Anna");
    Assert.Equal((1, 11, 1), Planned());
    Assert.Equal((false, false), (AdsService.Instance.AdsEnabled, TutorialController.IsRunning));
    Assert.Empty(sofa.Reports);

    (int, int, int) Planned() {
      // The short run lets the game bring its schedule up to date, and the flush makes sure that
      // the file holds it before it is read.
      sofa.Run(.1);
      DiskWriter.Flush();
      string schedule = File.ReadAllText(Path.Combine(_pcs.FolderOf("sofa"), "notifications.json"));
      return (schedule.AsSpan().Count(city), schedule.AsSpan().Count(wheel), schedule.AsSpan().Count(liveEvent));
    }
  }

  /// <summary>
  /// Anna leads and leaves, then Ben plays on the same PC until the tournament is over. He must
  /// have no coins, nothing due and no popup, which would all come from her place.
  /// </summary>
  [Fact]
  public void Another_account_gets_neither_the_points_nor_the_prize_of_a_tournament() {
    using var sofa = _pcs.Start("sofa");
    Connect(sofa, "Anna");
    sofa.Join().Lead().Leave();
    UserModel.Instance.SocialLogOut();
    Connect(sofa, "Ben");
    Assert.Equal("Ben", OponentsHelper.Instance.GetPlayerName().Split(' ')[0]);
    Assert.False(League.Junior.IsUserPlaying());
    Clock.Skip(3600);
    sofa.Run(20);
    Assert.Equal((0, 0, null), (Earned, StartedGame.Profile.Dues.Count, StartedGame.Popup));
    Assert.Empty(sofa.Reports);
  }

  [Fact]
  public void A_running_tournament_waits_for_its_player() {
    using var sofa = _pcs.Start("sofa");
    Connect(sofa, "Anna");
    long points = sofa.Join().Lead().Leave().PointsOfPlayer();
    // Without this the test would prove little, since Ben's 0 points below could then be Anna's as
    // well. The loop changes players twice because the points must wait more than once.
    Assert.True(points > 0);
    for (int turn = 0; turn < 2; turn++) {
      UserModel.Instance.SocialLogOut();
      Connect(sofa, "Ben");
      Assert.Equal(0, sofa.PointsOfPlayer());
      UserModel.Instance.SocialLogOut();
      Connect(sofa, "Anna");
      Assert.Equal((points, true), (sofa.PointsOfPlayer(), League.Junior.IsUserPlaying()));
    }
    Assert.Empty(sofa.Reports);
  }

  /// <summary>
  /// The linked desk has two files in the cloud folder, and clearing must mark both. If one were
  /// left, the next start could bring the old game back; instead it begins with session 1, no extra
  /// coins and no account.
  /// </summary>
  [Fact]
  public void A_cleared_profile_is_gone_from_the_PC_and_from_both_nodes() {
    AnnaHas(100);
    using (var desk = _pcs.Start("desk")) {
      UserModel.Instance.ClearProfile();
      desk.RunUntil(() => Application.IsOver);
    }
    Assert.Equal([true, true], Directory.GetFiles(_pcs.Cloud, "*.json").Select(file => File.ReadAllText(file).EndsWith("""
      ","clr":"1"}
      """)));
    using (_pcs.Start("desk")) Assert.Equal((0, 1, true), (Earned, StartedGame.Profile.SessionCounter, CloudDatabase.IsAnonymous));
  }

  /// <summary>Has a building and the free spin in the city. Returns the building.</summary>
  private static string BuildAndTurnWheel(StartedGame game) {
    // The level and the gems let the building be bought at once. The free spin has to be taken
    // before the wheel's button is pressed, and waiting for the win ensures that it is in the
    // profile when the method returns.
    CityTest.Open(game, level: 30, gems: 9_000_000);
    string house = CityTest.Buy("BuildingSheriff");
    game.Run(10);
    game.TakeFreeSpin();
    Spinner.Wheel.SpinButton.Press();
    game.WaitForWin();
    return house;
  }

  private string FileOf(string node) => Path.Combine(_pcs.Cloud, node + ".json");

  /// <summary>Anna has played at the desk. Returns the file of her copy.</summary>
  private string AnnaHas(long coins, Action<UserProfileVo>? besides = null) {
    // The game is disposed when the method returns, after the path has been worked out from the
    // linked DataId. The 1000 experience is what guests in the other tests are measured against.
    using var desk = _pcs.Start("desk");
    Earn(coins, experience: 1000);
    Connect(desk, "Anna");
    besides?.Invoke(StartedGame.Profile);
    // Saves explicitly because besides changes the profile after Connect has stored it.
    StartedGame.Profile.Save(byPlayer: true);
    return FileOf(CloudDatabase.DataId);
  }
}
