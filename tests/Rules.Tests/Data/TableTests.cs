/*
 * Checks the game's definition tables for slips that would compile and load without complaint.
 * Chances must sum to one, ids must be unique and references to them must resolve, thresholds must
 * rise, and bets must cover each machine from level 1. Further tests pin worked amounts, win sizes
 * and id lookups. Most read the shared tables of AllDefinitions, the static factories or the
 * catalogue, and AssertFound and AssertAscends carry the two checks that recur.
 */
using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.Data;
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using Morvane.Game.Data.Tournaments;
using Morvane.Game.Offers;
using Morvane.Game.Foundation.Storage;

namespace Morvane.Tests.Rules.Data;

/// <summary>Slips that a table may hold: they are looked for in all tables at once.</summary>
public class TableTests {
  private static readonly Economy Economy = AllDefinitions.Economy;
  private static readonly InAppPurchases Shop = AllDefinitions.InAppPurchases;

  [Fact]
  public void Chances_sum_to_one() {
    // Sums are collected under a name first and judged together at the end, so a failure shows
    // which table is off.
    JackpotSlot jackpots = AllDefinitions.JackpotSlot;
    var sums = new Dictionary<string, double> {
      ["devil offer"] = AllDefinitions.DevilSlot.DEVIL_OFFER_RANDOM_MULTIPLIER.Sum(row => row.Probability),
      ["deal of fun"] = Shop.GetWheelDealOfFunDefinitionList().Sum(field => field._Probability),
      ["minor"] = jackpots.GetJackpotMinorDefinitionList().Sum(field => field._Probability),
      ["major"] = jackpots.GetJackpotMajorDefinitionList().Sum(field => field._Probability),
      ["grand"] = jackpots.GetJackpotGrantDefinitionList().Sum(field => field._Probability),
      ["first minor"] = jackpots.GetJackpotMinorDefinitionListTutorial().Sum(field => field._Probability),
      ["first major"] = jackpots.GetJackpotMajorDefinitionListTutorial().Sum(field => field._Probability),
      ["first grand"] = jackpots.GetJackpotGrantDefinitionListTutorial().Sum(field => field._Probability),
      ["tournament prizes"] = AllDefinitions.Social.JackpotTable().Sum(),
    };
    // Runs from -1 to 5, so the list is also asked for with a count below zero.
    for (int turned = -1; turned < 6; turned++)
      sums[$"lucky wheel after {turned}"] = Shop.GetLuckyWheelDefinitionList(turned).Sum(field => field._Probability);
    // A new opponent type is covered as soon as it joins the enum, and needs a brain whose chances
    // sum to one.
    foreach (EAiTypes type in Enum.GetValues<EAiTypes>())
      sums[$"opponent {type}"] = AllDefinitions.Social.AiBrain(type).Sum(win => win.Probability);

    // The tolerance absorbs rounding: ten times 0.1 is not exactly 1 in binary fractions.
    Assert.DoesNotContain(sums, entry => Math.Abs(entry.Value - 1) > 1e-5);
  }

  /// <summary>
  /// Each AssertFound takes the known ids first and the references second. Swapping them would ask
  /// instead whether each id is used somewhere.
  /// </summary>
  [Fact]
  public void Ids_exist_once_and_what_refers_to_them_finds_them() {
    string[] machines = [.. SlotsFactory.GetDefinitions().Select(machine => machine._SlotId)];
    // Machine ids as a whole may repeat, since one id can stand for two machines; only those with
    // a _Size must be unique. That is why tiles, and not machines, goes into the check for
    // duplicates.
    string[] tiles = [.. SlotsFactory.GetDefinitions().Where(machine => machine._Size != "").Select(machine => machine._SlotId)];
    string[] charged = [.. new PurchaseProductFactory().ProductList.Select(product => product.ProductId)];
    string[] sold = [.. Shop.GetAllGameProducts().Select(product => product.GameProductId)];
    string[] offers = [.. InAppPurchases.GetSpecialOfferDefinitions().Select(offer => offer.SpecialOfferId)];
    string[] buildings = [.. BuildingCatalogue.Buildings.Select(building => building._BuildingDefinitionId)];
    foreach (string[] ids in new[] { tiles, charged, sold, offers, buildings }) Assert.Distinct(ids);

    AssertFound(charged, Shop.GetAllGameProducts().Select(product => product.PurchaseProductId));
    // The added "" lets a product have no sale counterpart; the plain product id above has no such
    // way out.
    AssertFound([.. charged, ""], Shop.GetAllGameProducts().Select(product => product.SaleProductId));
    AssertFound(sold, Shop.GetBestDealDefinitions().Select(deal => deal.GameProductId));
    AssertFound(sold, Shop.GetPiggyDefinitions().Select(piggy => piggy.GameProductId));
    // The default city is a stored text, so a building renamed in the catalogue would leave it
    // pointing at nothing without a compile error.
    AssertFound(buildings, RecordJson.Read<CityBuilderStorageVO>(CityBuilderGameLogic.DEFAULT_CITY).BuildingVOs.Select(building =>
      building.BuildingDefinitionId));

    // Conditions come in groups within each offer, so two SelectMany calls are needed to reach the
    // single ones. Each check below then picks its own kind with OfType and ignores the rest.
    var conditions = InAppPurchases.GetSpecialOfferDefinitions().SelectMany(offer => offer.Condition!).SelectMany(group => group).ToList();
    AssertFound(machines, conditions.OfType<ConditionSlotDefinition>().SelectMany(condition => condition._SlotIds));
    AssertFound(buildings, conditions.OfType<ConditionBuilding>().SelectMany(condition => condition.BuildingsDefinitionIds));
    AssertFound(sold, conditions.OfType<ConditionProduct>().Select(condition => condition._Filter).OfType<FilterConditionProduct>()
      .SelectMany(filter => filter._GameProductIds));

    AssertFound(machines, AllDefinitions.Onboarding.ExtraCurrencyGainInfoExcludeSlots);
    // Sorted and compared as whole lists, this works both ways: a social machine without a
    // tournament fails, and so does a tournament without a machine.
    Assert.Equal(
      SlotsFactory.GetDefinitions().Where(machine => machine._Category == ESlotCategory.Social).Select(machine => machine._SlotId).Order(),
      AllDefinitions.Social.Tournaments().Select(tournament => tournament.TournamentType).Order());
    // The level is kept twice, in the jackpot's display and in the machine's definition, and this
    // holds the two copies together.
    foreach (JackpotDisplayDef jackpot in SlotsFactory.GetDefinitions().SelectMany(machine => machine._JackpotDisplayDef))
      Assert.Equal(jackpot.LevelNeeded, SlotsFactory.GetDefinition(jackpot.SlotID)?._LevelNeed);
  }

  [Fact]
  public void Levels_and_thresholds_ascend() {
    // A new interval table must be added here by hand, as nothing finds it by itself. Chest
    // rewards depend on a level, and 0 and 9 stand in for the rest.
    foreach (var table in new[] {
      Economy.GetShopProgressIntervals(), Economy.GetOfferProgressIntervals(), Economy.GetDealOfFunProgressIntervals(),
      Economy.GeBestDealCreditsLimitIntervals(), Economy.GetPiggyLevelIntervals(), Economy.GetIncomeLevelUpProgressIntervals(),
      Economy.GetIncomeHourlyProgressIntervals(), Economy.ChestMysteryRewards, Economy.ShopAdBonusRewards,
      Economy.Offer3OptionsAdBonusRewards, Economy.ChestRewards(chestLevel: 0), Economy.ChestRewards(9),
    }) {
      AssertAscends(table.Select(row => (double)row.IntervalLimit));
      // StepIncrease may be 0, but a Step may not.
      Assert.All(table, row => Assert.True(row.Step > 0 && row.StepIncrease >= 0));
    }
    AssertAscends(Economy.GetLevelExperienceOverrideList().Select(row => (double)row.ExperienceNeeded));
    // The Probability column in these tables rises from row to row like a threshold, so it is
    // checked for order and not for a sum of one.
    AssertAscends(Economy.GetCityStatusInterval().Select(row => row.Probability));
    AssertAscends(Economy.GetCityStatusLayoutIndex().Select(row => row.Probability));
    AssertAscends(Economy.EXTRA_CURRENCY_OFFER_CURRENCY_BY_LEVEL.Select(row => row.Probability));
    AssertAscends(Economy.ExtraCurrencyAdRewards.Select(row => row.Probability));
    // Laying minimum and maximum of all deals end to end checks two things at once: each range has
    // a width, and the next starts above the last. Ranges 1 to 2 and 2 to 3 would fail, because 2
    // does not exceed 2.
    AssertAscends(Shop.GetBestDealDefinitions().SelectMany(deal => new double[] { deal.MultiplierMin, deal.MultiplierMax }));
    Assert.All(BuildingCatalogue.Buildings, building => AssertAscends(building._PrefabsByBuildingLevel.Select(look => look.Probability)));
    Assert.All(Shop.GetPiggyDefinitions(), piggy => Assert.True(piggy.IsDefinedCorrectly() && piggy.StartPercent > piggy.CapPercent));
  }

  [Fact]
  public void Every_machine_has_bets_at_every_level() =>
    Assert.All(SlotsFactory.GetDefinitions(), machine => {
      // The rows are taken by machine id, so machines that share an id are checked against the
      // same rows.
      var bets = Economy.GetBetsConfigList(machine._SlotId);
      // Starting at level 1 leaves no early level without a row.
      Assert.Equal(1, bets[0].Level);
      // Zipping the list with itself shifted by one pairs each row with its successor. Level and
      // MinBet may stay the same between rows, but MaxBet must rise each time.
      foreach (var (row, next) in bets.Zip(bets.Skip(1)))
        Assert.True(next.Level >= row.Level && next.MinBet >= row.MinBet && next.MaxBet > row.MaxBet, machine._SlotId);
      Assert.All(bets, row => Assert.True(row.MinBet > 0 && row.MaxBet >= row.MinBet, machine._SlotId));
    });

  /// <summary>
  /// The cases sit on both sides of a change: 24 still gives 25,000 and 25 gives 30,000, while 75
  /// and 76 both give 40,000. Level 0 tests the start, and level 5000 the end of the table.
  /// </summary>
  [Fact]
  public void An_amount_grows_by_whole_steps_and_stays_at_the_end() {
    (IReadOnlyList<LevelProgressIntervalVo> Table, (int Level, long Amount)[] Amounts)[] cases = [
      (Economy.GetShopProgressIntervals(),
        [(0, 25_000), (24, 25_000), (25, 30_000), (75, 40_000), (76, 40_000), (100, 50_000), (5000, 16_000_000)]),
      (Economy.GetIncomeLevelUpProgressIntervals(),
        [(0, 0), (1, 40), (10, 400), (11, 400), (12, 600), (21, 1_400), (44, 3_000), (5000, 6_400_000)]),
      (Economy.GetIncomeHourlyProgressIntervals(), [(0, 25_000), (1, 25_000), (2, 37_500), (4, 100_000), (25, 250_000_000)]),
    ];
    // The function returns a hundred times the amounts listed above, so 30,000 stands for
    // 3,000,000. The level is on both sides only to name the failing case.
    foreach (var (table, amounts) in cases)
      foreach (var (level, amount) in amounts)
        Assert.Equal((level, amount * 100), (level, LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(level, table)));
  }

  [Fact]
  public void A_win_is_celebrated_by_its_size_and_a_machine_may_have_sizes_of_its_own() {
    // A separate Economy, because the next line adds a row that must not reach the tables the
    // other tests share.
    var economy = new Economy();
    // This test class serves as a machine type with sizes of its own: nothing from 0, Huge from 5.
    economy.SlotWinDialogTypeVar.Add(new(typeof(TableTests), [new(0, EWinPopup.None), new(5, EWinPopup.Huge)]));
    // Economy has no row of its own here and so gets the general sizes: 9 bets bring no popup, 10
    // Big, 39 still Mega and 40 Huge.
    Assert.Equal([EWinPopup.None, EWinPopup.Big, EWinPopup.Mega, EWinPopup.Huge],
      new[] { 9, 10, 39, 40 }.Select(bets => economy.GetWinPopup(typeof(Economy), bets)));
    // The same 9 bets that bring nothing elsewhere are Huge here, since 9 is past this type's
    // limit of 5.
    Assert.Equal(EWinPopup.Huge, economy.GetWinPopup(typeof(TableTests), 9));
  }

  /// <summary>
  /// Lookups by id, level and prefab each have to settle on one machine where several could match,
  /// so the order of the definitions matters to them.
  /// </summary>
  [Fact]
  public void An_id_that_stands_for_two_machines_means_the_first() {
    Assert.Equal(ESlotCategory.JackpotNew, SlotsFactory.GetDefinition(SlotsFactory.SlotDefSizzlingJackpotSmallNew)?._Category);
    Assert.Contains("SlotDefMultiplay", SlotsFactory.GetUnlockSlotByLevelAndSlot("SlotDefSizzling", 1, 2).Select(machine => machine._SlotId));
    Assert.Equal(SlotsFactory.SlotDefAphroditeMega, Assert.Single(SlotsFactory.GetUnlockedSlotsByLevel(160))._SlotId);
    // The full prefab path of one tournament leads to a definition whose own prefab id is the
    // shorter "Social".
    Assert.Equal("Social", SlotsFactory.GetSlotDefinitionIdByLevelPrefabId("SocialMaster/SocialMaster")!.SlotDataLevelPrefabId);
    Assert.Empty(SlotsFactory.GetUnlockSlotByLevelAndSlot(SlotsFactory.SlotDefAngelNew, 1, 1));
  }

  /// <summary>
  /// Only references without an id fail; an id that nothing refers to passes, and so does one
  /// referred to twice.
  /// </summary>
  private static void AssertFound(string[] ids, IEnumerable<string> references) => Assert.Empty(references.Except(ids));

  private static void AssertAscends(IEnumerable<double> values) {
    double[] all = [.. values];
    // Without this an empty table would pass, as the loop below would have nothing to compare.
    Assert.NotEmpty(all);
    // Equal neighbours fail as well: 5, 5 is not ascending.
    for (int i = 1; i < all.Length; i++) Assert.True(all[i] > all[i - 1], $"{all[i - 1]} is followed by {all[i]}");
  }
}
