/*
 * Tests buying, repairing, upgrading, selling and collecting in the city, and the shows and popups
 * that follow a payment. Each test opens the city with a known balance, acts through
 * CityBuilderGameLogic or the buttons on the screen, and compares coins, gems, records and markers
 * with sums worked out from the prices. Many restart the game or leave the city in between, since
 * a state that is right on the screen must also be right once stored. Two tests at the end check
 * the arithmetic of the upgrade popup alone.
 */
using Morvane.Engine.Graphics;
using Morvane.Engine.Input;
using Morvane.Engine.Play;
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Markers;
using Morvane.Game.City.Market;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Status;
using Morvane.Game.Data;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Lobby.Popups;
using Morvane.Game.Tester.City;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;
using static Morvane.Game.City.Markers.BuildingNotificationManazer;

namespace Morvane.Tests.Game.City;

/// <summary>Nothing is for free, and nothing is paid twice.</summary>
public sealed class CityTradeTests : CityTest {
  private static CityStatusProgress StatusBar => CityStatusProgressSingleton.Instance._CityStatusProgress;

  [Theory, InlineData("cancel"), InlineData("back key"), InlineData("another preview"), InlineData("no gems left")]
  public void A_preview_that_is_not_paid_leaves_nothing(string end) {
    Open(gems: 45_000);
    Assert.True(Logic.TryToBuyBuilding("BuildingSheriff"));
    switch (end) {
      case "cancel": Logic.AcceptBuilding._CancelNewBuilding.Press(); break;
      case "back key": Screens.NavigationBackClicked(); break;
      // The second preview takes the place of the first, and it is not paid either when the game
      // restarts below.
      case "another preview": Logic.TryToBuyBuilding("BuildingWildWest"); break;
      default:
        // One gem short of the sheriff's 20,000. Closing the popup must also give up the preview,
        // and the balance is put back so that all four ways end in the same check.
        Profile.ExtraCurrency1 = 19_999;
        Logic.AcceptBuilding._AcceptNewBuilding.Press();
        Assert.IsType<NoExtraCurrencyView>(TopPopup)._CloseButton.Press();
        Assert.Null(TopPopup);
        Profile.ExtraCurrency1 = 45_000;
        break;
    }
    Assert.Equal((0, 45_000), (CityHelper.GetCount("BuildingSheriff"), Gems));
    Restart();
    // Nine is the new player's city, four ruins and five decorations; a stored preview would make
    // it ten.
    Assert.Equal((9, 45_000), (Scene._Building.Count, Gems));
  }

  [Fact]
  public void Only_a_preview_is_accepted_and_only_what_the_shop_sells_is_previewed() {
    Open(level: 15, gems: 45_000);
    // There is no preview yet, so this press must do nothing, and neither may the two calls after
    // the purchase take the 20,000 again.
    Logic.AcceptBuilding._AcceptNewBuilding.Press();
    string sheriff = Buy("BuildingSheriff");
    Logic.AcceptBuilding._AcceptNewBuilding.Press();
    Logic.BuildingAccepted(sheriff);
    Assert.Equal(("BuildingSheriff-16", 25_000, 1), (sheriff, Gems, Profile.CityBuilderState._IncomeBuildingVOs.Count));
    // A second sheriff, a ship for 35,000 with 25,000 left, and an unknown id are refused. The
    // wild west costs exactly what is left and may be previewed.
    Assert.False(Logic.TryToBuyBuilding("BuildingSheriff") || Logic.TryToBuyBuilding("BuildingShip") || Logic.TryToBuyBuilding("Nothing"));
    Assert.True(Logic.TryToBuyBuilding("BuildingWildWest"));
  }

  [Fact]
  public void After_a_second_login_the_city_is_that_of_the_new_profile() {
    Open();
    Buy("BuildingSheriff");
    Game.Run(5);
    Screens.NavigationBackClicked();
    // The version is read from the old profile before the new one takes its place.
    UserModel.Instance.UserProfileVo = new() { SessionCounter = 3, PlayerLevel = 20, ExtraCurrency1 = 30_000, Version = Profile.Version };
    // The timers change over before the signal, so that those who listen to it already find the
    // new profile's.
    TimeManager.Init(Profile.TimeManagerState, null);
    UserModel.SignalProfileReplaced.Dispatch();
    Enter(Game);
    Assert.Equal((9, 1), (Scene._Building.Count, StatusBar.m_LastCityStatus));
    Buy("BuildingWildWest");
    Restart();
    // The purchase went into the new profile, 30,000 - 25,000 = 5,000, and nothing of the old city
    // has come along.
    Assert.Equal((1, 0, 5_000), (CityHelper.GetCount("BuildingWildWest"), CityHelper.GetCount("BuildingSheriff"), Gems));
  }

  [Fact]
  public void One_press_collects_everything_and_an_upgrade_keeps_the_time_waited() {
    Open();
    long coins = Profile.SoftCurrency;
    Logic.TryToUpgradeBuilding(Bank);
    Logic.TryToUpgradeBuilding(Saloon);
    Game.Run(2);
    // Each building shows its own coin, but there is only one button to collect.
    Assert.Equal((2, 1), (Markers(Category.INCOME_READY).Count, Markers(Category.INCOME_READY_COLLECT).Count));
    Game.Run(4);
    // The place is kept in a variable because the marker is gone after the first tap. The second
    // tap must not pay again: the gain is 2 x 50,000.
    var coin = Markers(Category.INCOME_READY)[1]._SaveMouseDown.TouchMiddle;
    Tap(coin);
    Tap(coin);
    Assert.Equal((coins + 100_000, 0), (Profile.SoftCurrency, Markers(Category.INCOME_READY).Count));

    // The bank has now waited 3,000 of its 10,800 seconds. The upgrade must leave 7,800 to go and
    // not start the countdown anew.
    TimeManager.Instance.UpdateTimerIfRunning(InComeBuildingDefinition.PREFIX_TIME_ID + Bank, 3000);
    Logic.TryToUpgradeBuilding(Bank);
    Assert.Equal(7800, TimeManager.Instance.GetTimerInfoExpireteTimeFormatFloat(InComeBuildingDefinition.PREFIX_TIME_ID + Bank), 1.0);
    // The city is ready when its last building is, which here is the saloon with the full time.
    Assert.Equal(10_800, CityHelper.GetCityReadyForRewardTime(), 1.0);
    Assert.False(CityHelper.IsAnyRewardReady());
    Game.Run(8);
    Assert.Empty(Markers(Category.REMINING_TIME_COLLECT_INFO));

    // A countdown that is lost makes its own building ready, and no other.
    Scene.UnSelectCurrentBuilding();
    TimeManager.Instance.RemoveTimer(InComeBuildingDefinition.PREFIX_TIME_ID + Saloon);
    // The saloon no longer counts down, so the bank's remaining time, a few seconds less than
    // 7,800, decides.
    Assert.InRange(CityHelper.GetCityReadyForRewardTime(), 7700, 7800);
    Assert.Equal((false, true), (CityHelper.IsRewardReady(Bank), CityHelper.IsRewardReady(Saloon)));
  }

  [Fact]
  public void A_building_that_is_sold_pays_what_is_ready_first_and_takes_its_income_with_it() {
    Open();
    Logic.TryToUpgradeBuilding(Bank);
    Logic.TryToUpgradeBuilding(Saloon);
    // Read before the sale, because the bank's record and its income go with it.
    var (coins, gems, worth, before) = (Profile.SoftCurrency, Gems, Record(Bank).SpentExtraCurrency, CityHelper.GetCityInfo());
    Logic.SellBuilding(Bank, CityBuilderGameLogic.SellType.SELL_PRICE);
    var after = CityHelper.GetCityInfo();
    // Selling the bank pays out what is ready in the whole city, the saloon's 50,000 too. What
    // stays is the saloon's daily income, four times 50,000.
    Assert.Equal((coins + 100_000, gems + worth, 200_000), (Profile.SoftCurrency, Gems, after.GetDailyInComeSoftCurrency()));
    Assert.Equal(200_000, before.GetDailyInComeSoftCurrencyWithLuckyWheel() - after.GetDailyInComeSoftCurrencyWithLuckyWheel());
    Assert.Null(TimeManager.Instance.GetTimerInfo(InComeBuildingDefinition.PREFIX_TIME_ID + Bank));
    Assert.True(Logic.m_BuildingOperations.GetBuildingByDefinition("BuildingBank") == null);

    Game.Run(2);
    var rising = Scene._GuiLayer.AllInChildren<CurrencyText>();
    // The coins paid rise first and show a coin; the gems for the building follow without one.
    Assert.Equal([("100,000", true), ("20,000", false)], rising.Select(text => (text._Value.Text, text._CurrencyCoin.Active)));
    Assert.All(rising, text => Assert.InRange(text.color.A, .1f, .9f));
    // A text that has faded out fully must not count as visible to a test that looks for it by
    // name.
    rising[0].color = Color.White.WithAlpha(0);
    Assert.Equal([false, true], rising.Select(text => SceneNames.FindVisible("_Value").Contains(text._Value.Object)));
  }

  [Fact]
  public void Fireworks_go_with_their_building_and_keep_their_setting_through_an_upgrade() {
    Open();
    // This is the profile's own list, so it shows each later change without being fetched again.
    var records = Profile.CityBuilderState._FireworksBuildingVOs;
    CityTools.BuildFireworks();
    Game.Run(3);
    Assert.Single(SceneNames.FindVisible("Fireworks"));
    Logic.SellBuilding(Assert.Single(records).UniqId, CityBuilderGameLogic.SellType.SELL_PRICE);
    Game.Run(.1);
    Assert.Equal((0, 0), (records.Count, SceneNames.FindVisible("Fireworks").Count));

    // The bank is made a building with fireworks for this test, with an interval of 5 by default.
    BuildingFactory.Register(new FireworksBuildingDefinition("BuildingBank", FireworksBuildingDefinition.TYPE_A, 1, timeInterval: 5));
    Logic.TryToUpgradeBuilding(Bank);
    // The interval differs from the default, so that an upgrade which made the record anew would
    // show up as 5.
    Assert.Single(records).TimeInterval = 9;
    Assert.True(Logic.TryToUpgradeBuilding(Bank));
    Game.Run(5);
    Assert.Equal(9, Assert.Single(records).TimeInterval);
  }

  [Fact]
  public void Below_their_level_the_card_names_it_and_sells_no_upgrade() {
    Open(level: 15);
    string sheriff = Buy("BuildingSheriff");
    // The shows that follow the purchase are given time to end, and popups are closed, so that the
    // tap reaches the card.
    Game.Run(10);
    Screens.CloseAllPopups();
    Scene.SelectBuilding(View(sheriff));
    Game.Run(1);
    double gems = Gems;
    Tap(SceneNames.Middle(SceneNames.FindVisible("_UpgradeNeedLevelButton").Single()));
    Assert.Equal(("16", gems), (Assert.IsType<NeedLevelPopupView>(TopPopup).LevelText.Text, Gems));
  }

  [Theory, InlineData(15, 3), InlineData(16, 5)]
  public void Arrows_recommend_repairs_after_the_banks_and_upgrades_from_their_level(int level, int arrows) {
    Open(level);
    Buy("BuildingSheriff");
    Buy("BuildingWildWest");
    Game.Run(.1);
    // The sheriff and the wild west can be upgraded from level 16. The ruins get no arrow as long
    // as the bank is one of them.
    Assert.Equal(level < 16 ? 0 : 2, Markers(Category.RECOMEND_UPGRADE).Count);
    Logic.TryToUpgradeBuilding(Bank);
    Game.Run(.1);
    // With the bank repaired the three other ruins get arrows: 3 at level 15, and 3 + 2 at level
    // 16.
    Assert.Equal(arrows, Markers(Category.RECOMEND_UPGRADE).Count);
  }

  [Fact]
  public void Gems_earned_elsewhere_bring_arrows_at_the_next_visit() {
    Open(gems: 10_000);
    // The repair takes all 10,000 gems, so there is nothing left to recommend.
    Logic.TryToUpgradeBuilding(Bank);
    Game.Run(8);
    Assert.Empty(Markers(Category.RECOMEND_UPGRADE));
    Screens.ShowScreen<MainMenuScreenView>();
    Game.Run(1);
    Profile.ExtraCurrency1 = 100_000;
    Enter(Game);
    // The gems now suffice for the three ruins and for the bank's own upgrade.
    Assert.Equal(4, Markers(Category.RECOMEND_UPGRADE).Count);
  }

  [Theory, InlineData("spark"), InlineData("no building"), InlineData("back key")]
  public void A_new_status_has_one_show_and_blocks_no_longer(string way) {
    Open();
    int shows = 0;
    // Counts how often the show ends, since a status that is noticed in two ways could be
    // celebrated twice.
    StatusBar.LEVEL_UP_END.Add(() => shows++);
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 3600);
    if (way == "back key") UpgradeBuildingPopUpView.Open(Bank);
    // All three ways spend 40,000, which leads to status 3. Only the first puts up a building from
    // which a spark can fly; the others take the gems directly and start the show by a call or by
    // closing the popup.
    if (way == "spark") Buy("BuildingGlitterGirls");
    else ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, -40_000);
    if (way == "no building") StatusBar.AnimateBuildingCollect();
    if (way == "back key") Screens.NavigationBackClicked();

    Game.RunUntil(() => Pointer.IsBlocked, 1);
    // The back key is pressed while the show blocks the pointer. It must be swallowed, so the city
    // is still open at the end.
    Screens.NavigationBackClicked();
    Game.RunUntil(() => !Pointer.IsBlocked, 3.6);
    Game.Run(6);
    Assert.Equal((1, "CITY STATUS 3"), (shows, StatusBar.CityStatusText.Text));
    Assert.True(CityBuilderScreenView.Instance.IsOpened);
    if (way == "spark") Assert.True(TimeManager.Instance.IsExpired(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID));
  }

  [Fact]
  public void The_status_bar_grows_also_when_the_back_key_closes_an_upgrade() {
    Open();
    Buy("BuildingWildWest");
    Game.Run(8);
    UpgradeBuildingPopUpView.Open(Bank);
    // The gems are spent while the popup is open. It is then closed by the back key and not by its
    // own button, and the bar must catch up all the same.
    Logic.TryToUpgradeBuilding(Bank);
    Game.Run(1);
    Screens.NavigationBackClicked();
    Game.Run(4);
    Assert.Equal((2, ProfileHelper.GetCityStatus()._Progress), (StatusBar.m_LastCityStatus, StatusBar.Arrow.FillAmount));
  }

  [Theory, InlineData(15, typeof(CityShopPopUpView)), InlineData(1, typeof(UpgradeBuildingPopUpView))]
  public void The_prompt_for_hoarders_leads_on_and_lets_go_whatever_closes_the_next_popup(int level, Type next) {
    Open(level);
    Logic.TryToUpgradeBuilding(Bank);
    Game.Run(5);
    Screens.NavigationBackClicked();
    Assert.True(CityHelper.GetIsMostExpensCostExceeded());
    Screens.ShowScreen<LevelUpTooMuchExtraCurrencyView>();
    // The back key puts the prompt off without leading anywhere, and it can be shown again.
    Screens.NavigationBackClicked();
    Assert.Null(TopPopup);
    Screens.ShowScreen<LevelUpTooMuchExtraCurrencyView>();
    Assert.IsType<LevelUpTooMuchExtraCurrencyView>(TopPopup).ContinueButton.Press();
    Game.Run(5);
    Assert.IsType(next, TopPopup);
    Assert.True(TutorialController.IsRunning);
    // The first back key closes the popup that the prompt led to, the second leaves the city. By
    // then the tutorial must have let go as well.
    Screens.NavigationBackClicked();
    Game.Run(5);
    Screens.NavigationBackClicked();
    Assert.False(TutorialController.IsRunning || CityBuilderScreenView.Instance.IsOpened);
  }

  [Fact]
  public void Nobody_who_has_left_the_city_is_offered_a_repair() {
    Open();
    Assert.True(Logic.TryToShowRuin("BuildingStore"));
    // The city is left at once, before the repair prompt for the ruin has had time to open.
    Screens.ShowScreen<MainMenuScreenView>();
    Game.Run(2);
    Assert.Null(TopPopup);
  }

  [Fact]
  public void Nonsense_in_a_stored_city_keeps_nothing_from_opening() {
    // The city is marked as migrated, so its figures are taken as they stand. It holds an empty
    // entry, an unknown definition, an id used twice, a level and numbers out of range, texts for
    // numbers, an income without a building and pointers to one that is gone.
    StartWith("""
      { "UniqIdCounter": 9, "_NewPointerShiftBuildingOnScene": ["Gone-7", "BuildingSaloon-3"],
        "_BuildingVOs": [
          null,
          { "UniqId": "Moon-1", "BuildingDefinitionId": "Moon", "SpentExtraCurrency": 1 },
          { "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "SpentExtraCurrency": 1, "LocalPositionX": "NaN", "CurrentBuildingLevel": 99 },
          { "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "SpentExtraCurrency": 1 },
          { "UniqId": "BuildingSaloon-3", "BuildingDefinitionId": "BuildingSaloon", "SpentExtraCurrency": 1, "LayerIndex": -4, "OrderInLayer": null },
          { "UniqId": "DecorThuja-4", "BuildingDefinitionId": "DecorThuja", "SpentExtraCurrency": 1, "LocalPositionX": "left", "OrderInLayer": 1e30 },
          { "UniqId": "DecorThuja-5", "BuildingDefinitionId": "DecorThuja", "SpentExtraCurrency": 1, "LocalPositionX": 1e99 }],
        "_IncomeBuildingVOs": [
          { "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "TimerUniqId": "lost" },
          { "UniqId": "BuildingShip-2", "BuildingDefinitionId": "BuildingShip", "CurrentIncome": 400 }],
        "_FireworksBuildingVOs": [{ "UniqId": "DecorThuja-4", "BuildingDefinitionId": "DecorThuja" }] }
      """, migrated: true);
    // The empty and the unknown entry are dropped and the bank is kept once; bad positions and
    // layers cost no building its place, as the next line checks.
    Assert.Equal([Bank, Saloon, "DecorThuja-4", "DecorThuja-5"], BuildingFactory.GetBuildingVo().Select(record => record.UniqId));
    Assert.All(BuildingFactory.GetBuildingVo(), record => Assert.True(Scene.HasPlaceFor(record)));
    // A timer that does not exist counts as run out, so the income is not stuck.
    Assert.True(CityHelper.IsRewardReady(Bank));
    // Nothing comes after level 99, so the popup must refuse to open.
    Assert.False(UpgradeBuildingPopUpView.Open(Bank));
    Assert.Single(Markers(Category.RECOMEND_POINTER));
    foreach (var building in Scene._Building) {
      // Selecting builds the card of each one; whatever goes wrong in it is reported and fails the
      // test in Dispose.
      Scene.SelectBuilding(building);
      Game.Run(.1);
    }
  }

  /// <summary>
  /// The bar starts again with each new look. Levels 1 to 4 go in quarters; levels 12 and 14 go in
  /// tenths, .7 to .8 and .9 to 1, which puts the start of that look at level 5.
  /// </summary>
  [Theory, InlineData(1, 0, .25), InlineData(4, .75, 1), InlineData(12, .7, .8), InlineData(14, .9, 1)]
  public void The_bar_of_an_upgrade_runs_from_look_to_look(int level, float from, float to) =>
    Assert.Equal((from, to), UpgradeBuildingPopUpView.GetProgress(BuildingCatalogue.Buildings[1], level));

  /// <summary>
  /// The frame is 200 by 100, and nothing is enlarged to fill it. In the last case the width is 200
  /// too large and the height 150, so the width decides: 200 / 400 = .5, although the height then
  /// still measures 125.
  /// </summary>
  [Theory, InlineData(100, 50, 1), InlineData(400, 50, .5), InlineData(100, 400, .25), InlineData(400, 250, .5)]
  public void A_building_is_shrunk_to_its_frame_on_the_side_that_sticks_out_farther(float width, float height, float scale) =>
    Assert.Equal(scale, UpgradeBuildingPopUpView.GetScaleCoef(new(200, 100), new(width, height)));

  private static List<InGameButton> Markers(Category category) => Instance.GetButtonsInCategory(category);
}
