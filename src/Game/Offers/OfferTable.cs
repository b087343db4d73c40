/*
 * Builds the table of special offers, in which each row ties an offer id to its popup, the time
 * for which it can be opened again and its conditions. The rows are made on the first request and
 * handed out again until a caller forces a rebuild. Small helpers fill in what many rows have in
 * common. Rows with the same group number share a pause: a showing of any of the three in group 1
 * holds back all three for 43,200 seconds, or 12 hours. The table only describes offers; it tests
 * no condition and shows no popup.
 */
using Morvane.Game.City.Screen;
using Morvane.Game.Data.Products;
using Morvane.Game.Offers.Popups;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.City.Wheel;
using Morvane.Game.Wheels.Popups;
using static Morvane.Game.Data.Machines.SlotsFactory;
using static Morvane.Game.Data.Products.ProductCategoryIds;
using static Morvane.Game.Offers.ConditionBuilding.ConditionType;
using static Morvane.Game.Offers.ConditionProduct.ConditionType;
using static Morvane.Game.Offers.OfferIds;

namespace Morvane.Game.Offers;

/// <summary>All special offers.</summary>
public static class OfferTable {
  /// <summary>
  /// PaidBuilding turns a bought product back into one of these ids, so the offer's condition and
  /// the delivery depend on the same two strings.
  /// </summary>
  public const string Castle = "BuildingCastle", Airport = "BuildingAirport";

  /// <summary>
  /// Both book rows hold this very array, since params passes an existing array on without copying
  /// it; changing an element would change both offers.
  /// </summary>
  private static readonly string[] Books = [SlotDefBooks, SlotDefBooks6];

  private static readonly string[] Tournaments = [
    SlotDefSocialJunior, SlotDefSocialNovice, SlotDefSocialVeteran, SlotDefSocialExpert, SlotDefSocialMaster, SlotDefSocialGrandmaster,
  ];

  /// <summary>
  /// Null until the first request. A forced rebuild replaces the whole array, so a caller that kept
  /// the earlier one goes on with the old rows.
  /// </summary>
  private static SpecialOfferDefinition[]? _specialOfferDefinitionsList;

  /// <summary>
  /// Makes the method a static member of InAppPurchases for its callers, although the rows are kept
  /// in this class.
  /// </summary>
  extension(InAppPurchases) {
    public static IReadOnlyList<SpecialOfferDefinition> GetSpecialOfferDefinitions(bool forceRegen = false) =>
      forceRegen || _specialOfferDefinitionsList is null ? _specialOfferDefinitionsList = Rows() : _specialOfferDefinitionsList;
  }

  // Id, popup, seconds for which it can be opened again, conditions
  private static SpecialOfferDefinition[] Rows() => [
    Row(BEST_DEAL,           typeof(BestDealView),                            0, new ConditionBestDeal(clearImpresion: 3), Basic()),
    Row(SPECIAL_OFFER,       typeof(SpecialOfferView),                    1_800, Basic(pause: 43_200, group: 1)),
    Row(SPECIAL_OFFER_BIG,   typeof(SpecialOfferBigView),                 1_800, Basic(pause: 43_200, group: 1, chance: .5f)),
    Row(RESPIN_OFFER,        typeof(LuckyWheelPopUpView),                     0, Basic()),
    Row(DEAL_OF_FUN,         typeof(DealOfFunPopUpView),                  1_800, Basic(pause: 43_200, group: 1, chance: 1f / 3)),
    // No moment brings these two. The free one is switched off besides: nobody has bought fewer than none.
    Row(JOKER_FRIEND,        typeof(SpecialOfferJokerFriendView),             0, WithoutJoker(forFree: false), Basic(fromSession: 2)),
    Row(JOKER_FRIEND_FREE,   typeof(JokerFriendFreeActionView),               0, WithoutJoker(forFree: true), Basic(fromSession: 2),
      new ConditionProduct(bought: 0, onlySession: false, LIMIT,
        new FilterConditionProduct(GameProductIds.OFFER_JOCKER_FRIEND_1, inclusive: true))),
    Row(CHOOSE_3,            typeof(Choose3View),                             0, Basic()),
    Row(PIGGY_FULL,          typeof(PigyFullPopupView),                       0, new ConditionPiggyFull(), Basic(pause: 600, group: 3)),
    new(CROSS_PROMO, new ConditionCrossPromo(), typeof(CrossPromoPopupView), timeDuration: 0, continueAction: true),
    Row(MYSTERY_OFFER,       typeof(SpecialOfferAngelBoxView),                0, Basic(timesARun: 3), At(SlotDefAngelNew),
      new ConditionProduct(bought: 1, onlySession: true, LIMIT, new FilterConditionCategory(CATEGORY_OFFER_ANGEL_BOX, inclusive: true))),
    Row(OFFER_BOOKS,         typeof(SpecialOfferBooksView),               1_800, Basic(pause: 43_200, group: 2, chance: .5f), At(Books)),
    Row(OFFER_BOOKS_V2,      typeof(SpecialOfferBooksV2View),             1_800, Basic(pause: 43_200, group: 2), At(Books)),
    Row(OFFER_DEVIL,         typeof(SpecialOfferDevilView),                   0, Basic(timesARun: 3, chance: .5f), At(SlotDefDevil)),
    Row(OFFER_DEVIL_GOLD,    typeof(SpecialOfferDevilGoldView),               0, Basic(timesARun: 3), At(SlotDefDevil)),
    Row(OFFER_SOCIAL,        typeof(SpecialOfferSocialView),                  0, Basic(timesARun: 3), At(Tournaments)),
    InCity(OFFER_BUILDING,       typeof(SpecialOfferBuildingView),     chance: .5f, new ConditionBuilding(AnyBuildingLeftToBuild, Castle, Airport)),
    InCity(OFFER_EXTRA_CURRENCY, typeof(SpecialOfferGemsView),         chance: 1),
    Row(BEST_DEAL_BIG,       typeof(BestDealView),                            0, Basic(pause: 900, group: 5, chance: .1f)),
    Row(BEST_DEAL_MEGA,      typeof(BestDealView),                            0, Basic(pause: 900, group: 5, chance: .2f)),
    Row(BEST_DEAL_HUGE,      typeof(BestDealView),                            0, Basic(pause: 900, group: 5, chance: 1f / 3)),
  ];

  /// <summary>
  /// Serves the rows with continueAction false; CROSS_PROMO calls the constructor directly because
  /// it needs true.
  /// </summary>
  private static SpecialOfferDefinition Row(string id, Type popup, float seconds, params Condition[] conditions) =>
    new(id, conditions, popup, seconds, continueAction: false);

  /// <summary>
  /// The common terms of the two city offers: once a run, from level 17, on the city screen, and
  /// open again for 300 seconds. Both are in group 4 with a pause of 172,800 seconds, or 48 hours,
  /// so a showing of one also holds back the other. The conditions in more are added after the
  /// three shared ones and replace none of them: the building offer ends up with four, the gems
  /// offer with three.
  /// </summary>
  private static SpecialOfferDefinition InCity(string id, Type popup, float chance, params Condition[] more) => Row(id, popup, 300, [
    Basic(timesARun: 1, pause: 172_800, group: 4, chance: chance),
    new ConditionPlayer(level: 17, ConditionPlayer.Compare.GREAT_EQ),
    new ConditionScreen(ConditionScreen.ConditionType.PREREQUISITE, typeof(CityBuilderScreenView)),
    .. more,
  ]).SetRunningScreensOverride(typeof(CityBuilderScreenView));

  /// <param name="pause">Seconds after a showing in which no offer of the group comes.</param>
  private static ConditionBasic Basic(int timesARun = int.MaxValue, int fromSession = 1, float pause = 0, int group = 0, float chance = 1) =>
    new(timesARun, fromSession, sessionTimeSaveZone: 0, sessionTimeGroupId: 0, pause, group, chance);

  /// <summary>
  /// The free offer turns on both the server switch and the free-not-used switch, the paid one
  /// turns both off, and neither sets the switch for an active joker.
  /// </summary>
  private static ConditionJokerFriend WithoutJoker(bool forFree) =>
    new(prerequisiteJokerActive: false, requireServerEnabled: forFree, onlyIfFreeNotUsed: forFree);

  /// <summary>
  /// Takes single ids or a whole array such as Tournaments.
  /// </summary>
  private static ConditionSlotDefinition At(params string[] machines) => new(machines, ConditionSlotDefinition.ConditionType.PREREQUISITE);
}
