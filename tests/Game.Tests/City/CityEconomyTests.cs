/*
 * Checks what the city costs and earns, the course being the factor that turns gems spent on a
 * building into the coins it yields. The expected figures stand in one table or as literals in the
 * tests; the results come from a game started by CityTest and from static helpers that read its
 * profile. Some tests open the city with a chosen level and balance, one starts on a stored city,
 * and the others go no farther than the menu, which is enough for calls that need a loaded profile
 * but no scene.
 */
using Morvane.Game.App.Currencies;
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;

namespace Morvane.Tests.Game.City;

public sealed class CityEconomyTests : CityTest {
  // Gems for a new one and for its first upgrade, coins of a collection; 0 where there is none or the course decides.
  private static readonly (string Id, long Price, long Upgrade, long Income)[] Table = [
    ("BuildingBank", 10_000, 14_000, 50_000), ("BuildingChurch", 10_000, 12_000, 50_000), ("BuildingSaloon", 10_000, 12_000, 50_000),
    ("BuildingStore", 10_000, 12_000, 50_000), ("BuildingSheriff", 20_000, 14_000, 100_000),
    ("BuildingWildWest", 25_000, 13_000, 130_000), ("BuildingGlitterGirls", 40_000, 15_000, 200_000),
    ("BuildingShip", 35_000, 10_000, 180_000), ("BuildingParisBalloon", 45_000, 15_000, 230_000),
    ("BuildingRockCafe", 50_000, 16_000, 280_000), ("BuildingLVTower", 60_000, 18_000, 360_000),
    ("BuildingHauntedMill", 80_000, 26_000, 560_000), ("BuildingCircusHotel", 100_000, 39_000, 750_000),
    ("BuildingBigEye", 120_000, 39_000, 1_200_000), ("BuildingFountainHotel", 160_000, 61_000, 2_000_000),
    ("BuildingChinaRed", 40_000, 10_000, 220_000), ("BuildingChinaYellow", 50_000, 12_000, 280_000),
    ("BuildingChinaDevil", 70_000, 19_000, 460_000), ("BuildingChinaSand", 100_000, 25_000, 750_000),
    ("BuildingChinaRoundTemple", 120_000, 36_000, 1_200_000), ("BuildingChinaGoldTemple", 150_000, 46_000, 1_900_000),
    ("BuildingChinaLotosTemple", 200_000, 69_000, 3_000_000), ("BuildingLilaDome", 120_000, 36_000, 1_200_000),
    ("BuildingCrystalHouse", 150_000, 46_000, 1_800_000), ("BuildingYellowGallery", 160_000, 48_000, 2_000_000),
    ("BuildingGlassHouse", 190_000, 60_000, 2_900_000), ("BuildingFuturum", 230_000, 72_000, 4_000_000),
    ("BuildingOyaSuperMarket", 250_000, 74_000, 4_400_000), ("BuildingBigOneMarket", 270_000, 84_000, 4_700_000),
    ("BuildingStatueOfLiberty", 50_000, 12_000, 300_000), ("BuildingEiffelTower", 60_000, 30_000, 360_000),
    ("BuildingEmeraldPyramid", 70_000, 29_000, 460_000), ("BuildingSpiralTower", 100_000, 42_000, 750_000),
    ("BuildingColoseum", 130_000, 51_000, 1_400_000), ("BuildingImperialHotel", 140_000, 49_000, 1_800_000),
    ("BuildingSailHotel", 150_000, 54_000, 2_300_000), ("BuildingCastle", 60_000, 25_000, 0), ("BuildingAirport", 300_000, 74_000, 0),
    ("DecorBushInBloom", 100, 0, 0), ("DecorGreenBush", 100, 0, 0), ("DecorThuja", 200, 0, 0), ("DecorLeafyTree2", 300, 0, 0),
    ("DecorTauntPoplar", 500, 0, 0), ("DecorLeafyTree1", 500, 0, 0), ("DecorPalmTree", 1_000, 0, 0), ("DecorWhiteBench", 100, 0, 0),
    ("DecorCityBench", 300, 0, 0), ("DecorGreenBench", 300, 0, 0), ("DecorModernBench", 500, 0, 0), ("DecorStreetLampFloor", 300, 0, 0),
    ("DecorMiniLamp", 500, 0, 0), ("DecorStreetLamp", 800, 0, 0), ("DecorSmallFountain", 1_000, 0, 0),
    ("DecorClassicalFountain", 2_000, 0, 0), ("DecorMediumFence", 500, 0, 0), ("DecorGlassFence", 100, 0, 0),
    ("DecorColumn1", 200, 0, 0), ("DecorColumn2", 300, 0, 0), ("DecorDumpster1", 200, 0, 0), ("DecorBalanceStones", 500, 0, 0),
    ("DecorBigStatue", 2_000, 0, 0), ("DecorBilboard", 1_000, 0, 0), ("DecorHydrant", 300, 0, 0), ("DecorPhoneBooth", 800, 0, 0),
    ("DecorDestinationArrows", 500, 0, 0),
  ];

  [Fact]
  public void Every_building_costs_earns_and_sells_as_the_table_says() {
    // Level and gems are set high so that neither stops a purchase in the loop. What a row costs
    // is read from the change in Gems, so the balance only has to suffice.
    Open(level: 250, gems: 10_000_000);
    // Both sides are sorted, so the order of the rows is free, but a building that stands only in
    // the catalogue or only in the table fails here.
    Assert.Equal(Table.Select(row => row.Id).Order(), BuildingCatalogue.Buildings.Select(row => row._BuildingDefinitionId).Order());
    foreach (var (id, price, upgrade, income) in Table) {
      double before = Gems;
      // A new city holds four of the rows as ruins, and a ruin is repaired through
      // TryToUpgradeBuilding at the price of a new building; the others are bought. The order of
      // the conditions matters: Record needs the id of something that stands in the city, so the
      // null check comes first.
      string uniqId = CityHelper.GetFirstUniqId(id) is { } ruin && Record(ruin).IsDestoroyed && Logic.TryToUpgradeBuilding(ruin)
        ? ruin
        : Buy(id);
      // The id stands on both sides only to be named in the message when a row fails.
      Assert.Equal((id, price), (id, before - Gems));
      if (income > 0) Assert.Equal((id, income), (id, CityHelper.GetIncomeBuilding(uniqId, daily: false)));
      // An upgrade of 0 in the table means that the call has to refuse, and then the next check
      // finds just the price gone.
      Assert.Equal(upgrade > 0, Logic.TryToUpgradeBuilding(uniqId));
      Assert.Equal((id, price + upgrade), (id, before - Gems));
      if (upgrade > 0) continue;
      // Only rows without an upgrade get here. They sell for the full price, so the balance
      // returns to where the row began; the others stay in the city.
      Logic.SellBuilding(uniqId, CityBuilderGameLogic.SellType.SELL_PRICE);
      Assert.Equal((id, before), (id, Gems));
    }
  }

  [Theory, InlineData(0, 10), InlineData(1, 18), InlineData(10, 53), InlineData(100, 200), InlineData(1000, 834)]
  public void The_average_course_grows_with_the_gems_spent(double times, long course) {
    Game.ToMenu();
    // The course grows far more slowly than the spending: from 100 to 1000 times the base it goes
    // from 200 to 834, not to 2,000.
    Assert.Equal(course, CityHelper.GetAverageCourse(times * 588_595));
  }

  [Fact]
  public void A_new_player_has_four_ruins_and_two_offers_at_the_lowest_course() {
    Game.ToMenu();
    // The 1,200 gems are the last five amounts of the list below, 100 + 300 + 500 + 100 + 200; the
    // 10,000 noted on each ruin are not counted as spent. The counter's 16 becomes the number in
    // the id of the next purchase.
    Assert.Equal((16, 1200.0), (Profile.CityBuilderState.UniqIdCounter, Profile.ExtraCurrency1Spent));
    Assert.Equal([10_000, 10_000, 10_000, 10_000, 100, 300, 500, 100, 200],
      Profile.CityBuilderState.BuildingVOs.Select(building => building.SpentExtraCurrency));
    Assert.Equal([("BuildingCastle", 10), ("BuildingAirport", 10)],
      BuildingFactory.AllAvaibaleSpending.Select(option => (option._Id, option._Course)));
    Assert.Null(CityHelper.GetMostExpensiveCanSpendInfo());
    Assert.Equal(33, BuildingFactory.GetUnlockedBuildings(startLevelInclusive: 0, 15, filterCanPromo: false, filterShowInShop: true).Count);

    // Two million still brings nothing new and one more does, so the limit itself is outside.
    BuildingFactory.UpdateBuildingDefinitionVo(2_000_000);
    Assert.Empty(Profile.CityBuilderState.NewPointerShiftDefinition);
    BuildingFactory.UpdateBuildingDefinitionVo(2_000_001);
    Assert.Equal(["BuildingBank"], Profile.CityBuilderState.NewPointerShiftDefinition);
  }

  [Fact]
  public void Open_courses_go_with_the_price_and_a_fixed_one_holds() {
    Open(level: 1, gems: 100_000);
    Logic.TryToUpgradeBuilding(Bank);
    Logic.TryToUpgradeBuilding("BuildingChurch-2");
    // This is 100 times 588,595, for which the average course is 200. It is set after the two
    // repairs so that their cost does not shift it.
    Profile.ExtraCurrency1Spent = 58_859_500;
    Record(Bank).RecountCourse = Record("BuildingChurch-2").RecountCourse = true;
    // The church's upgrade costs 12,000 and the bank's 14,000: 220 x 14 / 12 is 256.67, and the
    // fraction is cut off.
    BuildingFactory.RecountCourcesBuilding();
    // The average is 200: the cheaper upgrade gets at most a tenth more, the dearer 14 twelfths of that.
    Assert.Equal((220, 256), (Record("BuildingChurch-2").CurrentCourse, Record(Bank).CurrentCourse));

    BuildingFactory.AddOverrideCourse("BuildingBank", 2, 77);
    // This upgrade is still reckoned at the recorded 256 and not at 77: 14,000 x 256 = 3,584,000,
    // a quarter of which is 896,000. With the 50,000 from the repair that makes 946,000, rounded
    // to 950,000. The 77 is the current course only once the upgrade is done.
    Logic.TryToUpgradeBuilding(Bank);
    Assert.Equal((77, 50_000 + 900_000), (Record(Bank).CurrentCourse, CityHelper.GetIncomeBuilding(Bank, daily: false)));
  }

  [Fact]
  public void An_old_city_is_counted_anew_once() {
    // The stored bank has no gems noted and a useless income of 7, so both must come from its
    // level 3. The gems are 10,000 + 14,000 + 19,000 = 43,000. The income is 530,000 / 4 =
    // 132,500, rounded to 130,000, and a day holds four of them.
    StartWith("""
      { "UniqIdCounter": 3, "_BuildingVOs": [{ "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "CurrentBuildingLevel": 3 }],
        "_IncomeBuildingVOs": [{ "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "CurrentIncome": 7 }] }
      """, migrated: false);
    // 10,000 x 20 + 14,000 x 10 + 19,000 x 10, a quarter of it rounded to two digits
    Assert.Equal((43_000, 43_000.0, 520_000),
      (Record(Bank).SpentExtraCurrency, Profile.ExtraCurrency1Spent, CityHelper.GetIncomeBuilding(Bank, daily: true)));
    // Any value that a second count would replace does here; the 5 must survive the next call.
    Profile.ExtraCurrency1Spent = 5;
    BuildingFactory.MigrateNewEconomy();
    Assert.Equal(5, Profile.ExtraCurrency1Spent);
  }

  [Fact]
  public void Prices_are_added_and_multiplied_into_new_ones() {
    Game.ToMenu();
    // Amounts of one currency are summed in their place, 5 + 1 = 6, and a currency that the first
    // list lacks is appended.
    List<Currency> price = [new(1, 5)], sum = price.CurrencyAdd([new(currencyId: 0, 2), new(1, 1)]);
    Assert.Equal([(1, 6L), (0, 2L)], sum.Select(part => (part._CurrencyId, part._Value)));
    // The first price still reads 5, so the addition has left its parts alone; 5 x 1.5 = 7.5 is
    // cut to 7.
    Assert.Equal((5, 7), (price[0]._Value, price.CurrencyMultiply(1.5)[0]._Value));
    Assert.True(Currency.IsPriceFree(sum.CurrencyMultiply(0)) && Currency.IsCurrencyRequired(0, sum) && !Currency.IsCurrencyRequired(2, sum));
    // Each part is answered for itself: a new player can pay the 1 of currency 1 but not the 1 of
    // currency 2.
    Assert.Equal([true, false], Currency.InfoAboutPrice([new(1, 1), new(2, 1)]).Select(part => part._Can));
  }
}
