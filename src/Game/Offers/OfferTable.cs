using Morvane.Game.Data;
using Morvane.Game.Offers.Conditions;
using static Morvane.Game.Data.Machines.SlotsFactory;
using static Morvane.Game.Data.Products.ProductCategoryIds;
using static Morvane.Game.Offers.Conditions.ConditionProduct.ConditionType;

namespace Morvane.Game.Offers;

/// <summary>All special offers.</summary>
public static class OfferTable {
  private const int Always = int.MaxValue;
  private const string City = "CityBuilderScreenView";

  // Id, popup, seconds for which it stands, conditions. The first of these: times a run, first session of the player, seconds of
  // pause, group that pauses together, chance
  private static readonly SpecialOfferDefinition[] _specialOfferDefinitionsList = [
    new("bestDeal",        "BestDealView",                    0, new ConditionBasic(Always, 1, 0, 0, 1), new ConditionBestDeal(3)),
    new("specialOffer",    "SpecialOfferView",            1_800, new ConditionBasic(Always, 1, 43_200, 1, 1)),
    new("specialOfferBig", "SpecialOfferBigView",         1_800, new ConditionBasic(Always, 1, 43_200, 1, 0.5f)),
    new("respinOffer",     "LuckyWheelPopUpView",             0, new ConditionBasic(Always, 1, 0, 0, 1)),
    new("dealOfFun",       "DealOfFunPopUpView",          1_800, new ConditionBasic(Always, 1, 43_200, 1, 1f / 3)),
    new("JokerFriend",     "SpecialOfferJokerFriendView",     0, new ConditionBasic(Always, 2, 0, 0, 1), new ConditionJokerFriend(false, false, false)),
    new("JokerFriendFree", "JokerFriendFreeActionView",       0, new ConditionBasic(Always, 2, 0, 0, 1), new ConditionJokerFriend(false, true, true), new ConditionProduct(0, false, LIMIT, new FilterConditionProduct("OFFER_JOCKER_FRIEND_1"))),
    new("choose3",         "Choose3View",                     0, new ConditionBasic(Always, 1, 0, 0, 1)),
    new("piggyFull",       "PigyFullPopupView",               0, new ConditionBasic(Always, 1, 600, 3, 1), new ConditionPiggyFull()),
    new("CrossPromo",      "CrossPromoPopupView",             0, new ConditionCrossPromo()) { _ContinueAction = true },
    new("mysteryOffer",    "SpecialOfferAngelBoxView",        0, new ConditionBasic(3, 1, 0, 0, 1), new ConditionProduct(1, true, LIMIT, new FilterConditionCategory(CATEGORY_OFFER_ANGEL_BOX)), At(SlotDefAngelNew)),
    new("booksOffer",      "SpecialOfferBooksView",       1_800, new ConditionBasic(Always, 1, 43_200, 2, 0.5f), At(SlotDefBooks, SlotDefBooks6)),
    new("booksOfferV2",    "SpecialOfferBooksV2View",     1_800, new ConditionBasic(Always, 1, 43_200, 2, 1), At(SlotDefBooks, SlotDefBooks6)),
    new("devilOffer",      "SpecialOfferDevilView",           0, new ConditionBasic(3, 1, 0, 0, 0.5f), At(SlotDefDevil)),
    new("devilOfferGold",  "SpecialOfferDevilGoldView",       0, new ConditionBasic(3, 1, 0, 0, 1), At(SlotDefDevil)),
    new("socialOffer",     "SpecialOfferSocialView",          0, new ConditionBasic(3, 1, 0, 0, 1), At(SlotDefSocialJunior, SlotDefSocialNovice, SlotDefSocialVeteran, SlotDefSocialExpert, SlotDefSocialMaster, SlotDefSocialGrandmaster)),
    new("buildingOffer",   "SpecialOfferBuildingView",      300, new ConditionBasic(1, 1, 172_800, 4, 0.5f), FromLevel(17), InCity(), CanBuild("BuildingCastle", "BuildingAirport")) { allowedScreens = [City] },
    new("gemsOffer",       "SpecialOfferGemsView",          300, new ConditionBasic(1, 1, 172_800, 4, 1), FromLevel(17), InCity()) { allowedScreens = [City] },
    new("bestDealBig",     "BestDealView",                    0, new ConditionBasic(Always, 1, 900, 5, 0.1f)),
    new("bestDealMega",    "BestDealView",                    0, new ConditionBasic(Always, 1, 900, 5, 0.2f)),
    new("bestDealHuge",    "BestDealView",                    0, new ConditionBasic(Always, 1, 900, 5, 1f / 3)),
  ];

  public static IReadOnlyList<SpecialOfferDefinition> GetSpecialOfferDefinitions(this InAppPurchases _) => _specialOfferDefinitionsList;

  private static ConditionSlotDefinition At(params string[] machines) =>
    new(machines, ConditionSlotDefinition.ConditionType.PREREQUISITE);

  private static ConditionPlayer FromLevel(int level) => new(level, ConditionPlayer.Compare.GREAT_EQ);

  private static ConditionScreen InCity() => new(ConditionScreen.ConditionType.PREREQUISITE, City);

  private static ConditionBuilding CanBuild(params string[] buildings) =>
    new(ConditionBuilding.ConditionType.AnyBuildingLeftToBuild, buildings);
}
