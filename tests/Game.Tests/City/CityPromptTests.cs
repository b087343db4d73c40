/*
 * Tests the ways into the city and the hints around it: the prompts for free coins and repairs,
 * the popup for unlocked buildings, the city's button in the menu, the shop, the tutorial after a
 * new status and the status popup. The tests show a view through ScreenHolder or tap a button
 * found by its name, let game time pass with Game.Run, and then look at the popup on top or at the
 * current screen. Game.Run between the steps matters, because views open, refresh and fade over
 * time.
 */
using Morvane.Engine.Audio;
using Morvane.Engine.Play;
using Morvane.Game.App.Device;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Controllers;
using Morvane.Game.City.Market;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Screen;
using Morvane.Game.City.Status;
using Morvane.Game.City.Wheel;
using Morvane.Game.Foundation.Settings;
using Morvane.Game.Lobby.Menu;
using Morvane.Game.Tutorial;
using Morvane.Game.Wheels;

namespace Morvane.Tests.Game.City;

/// <summary>What leads the player into the city, and out of it.</summary>
public sealed class CityPromptTests : CityTest {
  /// <summary>
  /// While one piece of music fades into another, more than one loop can sound; the loudest counts
  /// as the one playing. At least one loop must be there, or the lookup fails.
  /// </summary>
  private static string Music => AudioDevice.Sounds.Where(sound => sound.IsLoop).MaxBy(sound => sound.Volume)!.Name;

  [Theory]
  [InlineData(typeof(CollectFreeCoinsView), false), InlineData(typeof(CollectFreeCoinsCityView), true)]
  [InlineData(typeof(RepairBuildingCityPopup), true), InlineData(typeof(RepairBankCityPopupView), true)]
  public void A_prompt_for_free_coins_ignores_the_back_key_closes_by_its_cross_and_leads_on(Type prompt, bool toTheCity) {
    Quiet.IsOn = true;
    // The start is the machine, so neither the city nor the menu is on the screen before a prompt
    // leads there.
    Game.ToMachine();
    // The collecting button comes second, so the screen checked after the loop is the one reached
    // through it.
    foreach (string button in (string[])["CloseFreeButton", "CollectFreeButton"]) {
      Screens.ShowScreen(prompt);
      // The back key must do nothing: the button is looked up only afterwards, and Single fails if
      // the prompt has gone.
      Screens.NavigationBackClicked();
      Game.Run(1);
      Tap(SceneNames.Middle(SceneNames.FindVisible(button).Single()));
      Assert.Null(TopPopup);
    }
    Game.Run(1);
    Assert.IsType(toTheCity ? typeof(CityBuilderScreenView) : typeof(MainMenuScreenView), Screens._currentScreenItem!.Screen);
  }

  [Theory, InlineData(0, "BANK"), InlineData(1, "SALOON"), InlineData(2, "CHURCH"), InlineData(3, "STORE")]
  public void The_repair_prompt_names_its_ruin_and_shows_it_alone(int ruin, string name) {
    Game.ToMenu();
    // The ruin is an index into the prompt's own order, where the saloon is 1 and the church 2.
    // The numbers in the ids run differently: BuildingChurch-2 and BuildingSaloon-3.
    Screens.ShowScreen<RepairBuildingCityPopup>(view => view.SetParams(ruin));
    var prompt = (RepairBuildingCityPopup)TopPopup!;
    Assert.Equal("REPAIR\n" + name, prompt.BuildingText!.Text);
    // Single also proves that the scenes of the other ruins are hidden.
    var shown = prompt.SupportedBuildings.Single(scene => scene.Active);
    Assert.Contains(shown.AllInChildren<Image>(), image => image.Picture!.Name.ToUpperInvariant().Contains(name));
  }

  [Fact]
  public void New_buildings_can_be_put_off_and_a_hand_shows_the_way_to_one_who_has_none() {
    Game.ToMenu();
    // Declared outside the loop because the last popup's button is pressed after it. That popup
    // was shown to a player without a building, and it has been put off by then.
    LevelUpUnlockBuildingView popup = null!;
    foreach (bool hasBought in (bool[])[true, false]) {
      Profile.TutorialBuyBuilding = hasBought;
      Screens.ShowScreen<LevelUpUnlockBuildingView>(view => view.SetSampleParams());
      Game.Run(1);
      popup = Assert.IsType<LevelUpUnlockBuildingView>(TopPopup);
      Assert.Equal((!hasBought, 2), (popup.ArrowTutorial.Active, popup._AlignFormater.Object.AllInChildren<Image>().Count));
      Screens.NavigationBackClicked();
      Assert.Null(TopPopup);
    }
    popup.GoToCityButton.Press();
    Game.Run(1);
    Assert.True(CityBuilderScreenView.Instance.IsOpened);
  }

  [Fact]
  public void The_citys_button_counts_the_wheel_and_the_income_once_all_of_it_is_ready() {
    Open();
    Logic.TryToUpgradeBuilding(Bank);
    Logic.TryToUpgradeBuilding(Saloon);
    // Freshly repaired buildings have an income waiting, so it is collected first; otherwise both
    // would be ready before the test makes one of them so.
    BuildingDefinitionManazer.Instance.GetControler<IncomeControler>()!.CollectAllRewardInScene();
    Assert.Equal(1, GameModel.Instance.GameState.LastNotificationCityBonusId);
    Game.Run(5);
    Screens.NavigationBackClicked();
    var button = Screens._currentScreenItem!.Screen!.Object.GetInChildren<CityButton>()!;
    // Only the bank is ready here, while the saloon and the wheel still wait, so the button must
    // keep its plain text.
    CityHelper.SetRewardReadyIncome(Bank);
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 100);
    Game.Run(1.1);
    Assert.Equal(("CITY", false), (button.InfoText.Text, button.Notification.Active));
    CityHelper.SetRewardReadyIncome(Saloon);
    LuckyWheelButtonScript.SetReadyHourlyBonus();
    Game.Run(1.1);
    // The count is 2 although two buildings and the wheel are ready: the income of the whole city
    // counts once, the wheel once.
    Assert.Equal(("COLLECT", "2"), (button.InfoText.Text, button.NotificationCounterText.Text));
  }

  [Theory, InlineData(3, 2), InlineData(4, 0)]
  public void The_way_back_is_shown_twice_a_run_in_the_first_sessions(int session, int times) {
    Open();
    Profile.SessionCounter = session;
    var hint = CityBuilderScreenView.Instance.BackButtonInfo;
    int shown = 0;
    // Three tries, so that session 3 shows the hint twice and then refuses, while session 4
    // refuses from the start.
    for (int i = 0; i < 3; i++) {
      hint.ShowHide();
      Game.Run(1);
      if (hint.Object.Active) shown++;
      // A tap on an empty spot puts the hint away, and it must also do no harm when the hint was
      // not shown.
      Tap(new(0, 200));
      Assert.False(hint.isShown);
    }
    Assert.Equal(times, shown);
  }

  [Fact]
  public void After_a_new_status_the_tutorial_points_at_the_wheel_that_it_has_made_ready() {
    Open();
    // The wheel gets a countdown far longer than the test, so only the new status can make it
    // ready.
    TimeManager.Instance.CreateTimer(LuckyWheelButtonScript.LUCKY_SPIN_TIMER_ID, 1000);
    (Profile.TutorialFirstSpin, Profile.TutorialBuyBuilding, Quiet.IsOn) = (true, true, false);
    Buy("BuildingSheriff");
    Game.Run(6);
    // The wheel is ready before the tutorial starts, so its hand never points at a wheel that
    // still counts down.
    Assert.Equal((true, false), (LuckyWheelButtonScript.IsReady(), TutorialController.IsRunning));
    Game.Run(4);
    Assert.True(TutorialController.IsRunning);
    Tap(SceneNames.Middle(LuckyWheelButtonScript.Instance.SpinButton.Object));
    Game.Run(1);
    Assert.IsType<LuckyWheelPopUpView>(TopPopup);
  }

  [Fact]
  public void The_shop_opens_on_the_cheapest_building_and_then_stays_where_it_was_left() {
    Open();
    Buy("BuildingSheriff");
    Buy("BuildingWildWest");
    Game.Run(5);
    // The sheriff (20,000) and the wild west (25,000) are bought and the four cheapest stand as
    // ruins, which leaves the ship at 35,000 in front. In Chinatown the red house at 40,000 is the
    // cheapest.
    Assert.Equal("BuildingShip", FirstCardAfter("ShopButton"));
    Assert.Equal("BuildingChinaRed", FirstCardAfter("Chinatown"));
    // Pressing the department's own button must not throw the player back to its first tab; nor
    // must closing and reopening the shop, as checked below.
    Assert.Equal("BuildingChinaRed", FirstCardAfter("menuBuildings"));
    Screens.NavigationBackClicked();
    Game.Run(1);
    Assert.Equal("BuildingChinaRed", FirstCardAfter("ShopButton"));

    string FirstCardAfter(string button) {
      Tap(SceneNames.Middle(SceneNames.FindVisible(button).Single()));
      Game.Run(1);
      // The first card is the leftmost one, whatever its order among the children.
      return TopPopup!.Object.AllInChildren<CityShopItem>().MinBy(card => card.Object.At.X)!._BuildingDefinitionId;
    }
  }

  [Fact]
  public void Each_department_of_the_shop_has_its_own_tabs_and_its_own_place_in_the_strip() {
    Open();
    Screens.ShowScreen<CityShopPopUpView>(view => view.SetParams("DecorHydrant"));
    var shop = CityShopPopUpView.Instance;
    var (tabs, strip, home) = (shop.MenuParent.Find("submenuBuildings")!, shop._ScrollRect.Content, shop.MenuParent.Find("menuBuildings")!);
    // The button is found by its name, "menu" and the department, so the copy has to be renamed
    // before the shop looks for it.
    var offers = Layouts.Copy(home).Get<MenuButton>()!;
    offers.Object.Name = "menuOffers";
    shop.OpenCategory(CityShopPopUpView.BUILDING, subCategory: 1, buildingDefinitionId: null);
    float left = strip.At.X;
    // No department "Offers" exists yet, so its button must be greyed out. The strip stands left
    // of its start because the second tab lies farther along it.
    Assert.True(left < 0 && offers.Disabled!.Active && !offers._Button.Interactable);

    shop.AddDepartment("Offers", BuildingCatalogue.Buildings[^2..]);
    // Without a category the shop finds the department from the building. The new one holds the
    // catalogue's last two rows and has no tabs, so the tabs and the border go.
    shop.OpenCategory(category: null, subCategory: 0, "BuildingAirport");
    Assert.Equal(["BuildingCastle", "BuildingAirport"], shop.Object.AllInChildren<CityShopItem>().Select(card => card._BuildingDefinitionId));
    Assert.Equal((false, false, true, true), (tabs.Active, shop.Border.Active, offers._Button.Interactable, offers._Selected.Active));

    shop.OpenCategory(CityShopPopUpView.BUILDING, subCategory: 1, buildingDefinitionId: null);
    // The strip returns to the very place it had before the other department was opened.
    Assert.Equal((true, true, false, left), (tabs.Active, shop.Border.Active, offers._Selected.Active, strip.At.X));
    // A tab number that this department does not have still shows its two cards.
    shop.OpenCategory("Offers", subCategory: 1, buildingDefinitionId: null);
    Assert.Equal(2, shop.Object.AllInChildren<CityShopItem>().Count);
  }

  [Fact]
  public void The_shop_tells_only_what_can_still_be_earned() {
    Open();
    Logic.TryToUpgradeBuilding(Bank);
    Screens.ShowScreen<CityShopPopUpView>(view => view.SetParams(null));
    // The bank is repaired and earns already, so its card no longer advertises an income; the
    // saloon is still a ruin and its card does.
    Assert.Equal((false, true), (TellsIncome("Bank"), TellsIncome("Saloon")));

    bool TellsIncome(string title) =>
      TopPopup!.Object.AllInChildren<CityShopItem>().Single(card => card._TittleText.Text == title)._InComeScript.Object.Active;
  }

  [Fact]
  public void The_highest_status_has_no_next_one_and_looking_at_the_next_changes_no_music() {
    Open();
    Profile.ExtraCurrency1Spent = 230_000;
    Screens.ShowScreen<CityStatusInfoPopup>();
    var popup = (CityStatusInfoPopup)TopPopup!;
    Assert.Equal(("CITY STATUS 7", "230,000 / 350,000"), (popup.NextCityStatus.CityStatusText.Text, popup.RequiredExtraCurrencyText.Text));
    // The popup shows the next status for two seconds, and the music of the present one must go on
    // meanwhile.
    Game.Run(2);
    Assert.Equal("music/city_low", Music);
    Screens.NavigationBackClicked();
    Profile.ExtraCurrency1Spent = 50_000_000;
    Game.Run(5);
    Assert.Equal("music/city_high", Music);
    Screens.ShowScreen<CityStatusInfoPopup>();
    // The view is the same object as before. At the highest status its next one is hidden, and
    // redrawing it all the same must end at the last status instead of running past it.
    Assert.False(popup.NextCityStatus.IsActiveAndEnabled);
    popup.NextCityStatus.RedrawStatus();
    Assert.Equal("CITY STATUS 25", popup.NextCityStatus.CityStatusText.Text);
  }
}
