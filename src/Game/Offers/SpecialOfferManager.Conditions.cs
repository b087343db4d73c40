/*
 * Decides whether an offer may come at this moment. Allowing takes the offer's groups of
 * conditions, and GetFirstAllowConditions returns the first group that holds as a whole; each
 * condition goes through the switch in IsConditionTrue to the check for its type. The group that
 * won is handed on to CreateOffer, which starts the pauses its basic conditions name. Since a
 * check may throw a chance, asking twice can give two different answers.
 */
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Outside.Config;
using Morvane.Game.Services.CrossPromotion;
using Morvane.Game.Shop.Products;
using Morvane.Game.Slots.Engine;
using Morvane.Game.Wheels;
using static Morvane.Game.Data.Products.GameProductIds;

namespace Morvane.Game.Offers;

// Whether an offer may come.
public sealed partial class SpecialOfferManager {
  /// <summary>A group is asked in this order, and no further than to its first no.</summary>
  private static readonly Type[] AskingOrder = [
    typeof(ConditionBasic), typeof(ConditionProduct), typeof(ConditionBestDeal), typeof(ConditionPiggyFull), typeof(ConditionCrossPromo),
    typeof(ConditionPlayer), typeof(ConditionJokerFriend), typeof(ConditionTimer), typeof(ConditionSlotDefinition), typeof(ConditionScreen),
    typeof(ConditionBuilding),
  ];

  /// <summary>The first group whose conditions all hold; an empty one when there is none.</summary>
  public Condition[] GetFirstAllowConditions(Condition[][] groups, string specialOfferId) => Array.Find(groups, group => group
    .OrderBy(condition => Array.IndexOf(AskingOrder, condition.GetType()))
    .All(condition => IsConditionTrue(specialOfferId, condition))) ?? [];

  /// <summary>
  /// Keeps the order of the group and gives an empty list when the type is missing. CreateOffer
  /// finds the pauses to start with it, and ClearDealOfFun the best deal condition.
  /// </summary>
  private static List<T> GetConditions<T>(Condition[] conditions) where T : Condition => [.. conditions.OfType<T>()];

  /// <summary>The conditions that let an offer come now; null when it may not.</summary>
  private Condition[]? Allowing(SpecialOfferDefinition offer) =>
    offer.Condition is null ? [] : GetFirstAllowConditions(offer.Condition, offer.SpecialOfferId) is [_, ..] group ? group : null;

  /// <summary>
  /// A type without an arm here counts as true and doesn't hold an offer back. A new type needs its
  /// arm, and a place in AskingOrder too: one that isn't listed there has index -1 and is asked
  /// first.
  /// </summary>
  private bool IsConditionTrue(string specialOfferId, Condition condition) => condition switch {
    ConditionBasic basic => IsConditionTrue(specialOfferId, basic),
    ConditionProduct product => IsConditionTrue(product),
    ConditionBestDeal => HasBestDeal(),
    ConditionPiggyFull => PiggyBankHelper.IsPiggyBankFull(),
    ConditionCrossPromo => CrossPromo.Instance.CanShowCrossPromo(),
    ConditionPlayer player => IsConditionTrue(player),
    ConditionJokerFriend joker => IsConditionTrue(joker),
    ConditionTimer timer => TimeManager.Instance.IsRunning(timer._TimerId) == timer._IsTimerRunning,
    ConditionSlotDefinition machine => IsConditionTrue(machine),
    ConditionScreen screen => IsConditionTrue(screen),
    ConditionBuilding buildings => IsConditionTrue(buildings),
    _ => true,
  };

  /// <summary>
  /// All six must hold. With a maximum of 2 showings, an offer passes after 0 and 1 and is refused
  /// after 2. A chance of 1 or more needs no throw, and .25 passes for values below .25. The last
  /// three are pauses that CreateOffer starts, so their keys must be built there in the same way;
  /// here they are only looked at, because an offer that is asked about may still not be shown.
  /// </summary>
  private bool IsConditionTrue(string id, ConditionBasic basic) =>
    Profile.SessionCounter >= basic._SessionEnabled
    && (m_sessionInfos.GetValueOrDefault(id)?._SessionImpresion ?? 0) < basic._SessionMaxImpresion
    && (basic._SanceToShow >= 1 || Randomizer.Value() < basic._SanceToShow)
    && !TimeManager.Instance.IsRunning(SPECIAL_OFFER_TIME_GROUP_ID + basic._TimeGroupId)
    && !TimeManager.Instance.IsRunning(SPECIAL_OFFER_SAVE_TIME_ID + id)
    && (basic._SessionTimeSaveZone == 0
      || Randomizer.SanceInTime(id + basic._SessionTimeGroupId, basic._SessionTimeSaveZone, sance: 1, onlyView: true));

  private static bool IsConditionTrue(ConditionProduct condition) {
    // Without a filter each purchase counts, since null is not false; _OnlySession leaves just
    // those of the current session.
    int count = Profile.ProductsOwnedList.Count(bought =>
      condition._Filter?.Counts(bought) != false && (!condition._OnlySession || bought.Session == Profile.SessionCounter));
    // The two are opposites: with _Bought at 1, PREREQUISITE holds from the first purchase on, and
    // LIMIT only before it.
    return condition._CondtionType switch {
      ConditionProduct.ConditionType.PREREQUISITE => count >= condition._Bought,
      ConditionProduct.ConditionType.LIMIT => count < condition._Bought,
      _ => false,
    };
  }

  /// <summary>The three greatest deals can be bought again and again, the others once a session.</summary>
  private static bool HasBestDeal() => PurchaseHelper.GetActualOfferBestDealProducts() is [{ GameProductId: var deal }]
    && (deal is OFFER_SPECIAL_DEAL5 or OFFER_SPECIAL_DEAL6 or OFFER_SPECIAL_DEAL7
      || !Profile.ProductsOwnedList.Exists(bought => bought.GameProductId == deal && bought.Session == Profile.SessionCounter));

  /// <summary>
  /// For level 10, GREAT holds from 11 and GREAT_EQ from 10. An unknown comparison keeps the offer
  /// away.
  /// </summary>
  private static bool IsConditionTrue(ConditionPlayer condition) => condition._Compare switch {
    ConditionPlayer.Compare.GREAT => Profile.PlayerLevel > condition._Level,
    ConditionPlayer.Compare.LESS => Profile.PlayerLevel < condition._Level,
    ConditionPlayer.Compare.EQUALS => Profile.PlayerLevel == condition._Level,
    ConditionPlayer.Compare.GREAT_EQ => Profile.PlayerLevel >= condition._Level,
    ConditionPlayer.Compare.LESS_EQ => Profile.PlayerLevel <= condition._Level,
    _ => false,
  };

  /// <summary>
  /// The first two demands count only when their flags are set, but the last is made each time:
  /// with _PrerequisiteJokerActive false, the offer comes only while no joker is active.
  /// </summary>
  private static bool IsConditionTrue(ConditionJokerFriend condition) =>
    (!condition._OnlyIfFreeNotUsed || Profile.JokerFriendFreeActivations == 0)
    && (!condition._RequireServerEnabled || ServerModel.Instance.CurrentServerConfig.JokerFriendFreeActivation)
    && JokerFriendScript.IsJokerFriendActiveZone() == condition._PrerequisiteJokerActive;

  private static bool IsConditionTrue(ConditionSlotDefinition condition) {
    // Without an open machine nothing is listed, so PREREQUISITE fails and the other type holds.
    bool isListed = LevelScreenView.Instance != null && LevelScreenView.Instance._CurrentSlotsDefinition is { } machine
      && condition._SlotIds.Contains(machine._SlotId);
    // Both types in one comparison: a listed machine suits PREREQUISITE, an unlisted one suits the
    // type that excludes.
    return isListed == (condition._CondtionType == ConditionSlotDefinition.ConditionType.PREREQUISITE);
  }

  private static bool IsConditionTrue(ConditionScreen condition) {
    // When no screen is current, none is listed: PREREQUISITE fails and LIMIT holds.
    bool isListed = ScreenHolder.Instance._currentScreenItem is { } shown && Array.Exists(condition.Screens, shown.IsScreen);
    return condition.CondtionType switch {
      ConditionScreen.ConditionType.PREREQUISITE => isListed,
      ConditionScreen.ConditionType.LIMIT => !isListed,
      _ => false,
    };
  }

  private static bool IsConditionTrue(ConditionBuilding condition) {
    // With two buildings and one still to build, left is 1: only AnyBuildingLeftToBuild holds, as
    // 1 is neither 0 nor 2. For an empty list left is 0, and both AllBuilded and AllNotBuilded
    // hold.
    int left = condition.BuildingsDefinitionIds.Count(PaidBuilding.CanStillBuild);
    return condition.CondtionType switch {
      ConditionBuilding.ConditionType.AllBuilded => left == 0,
      ConditionBuilding.ConditionType.AllNotBuilded => left == condition.BuildingsDefinitionIds.Length,
      ConditionBuilding.ConditionType.AnyBuildingLeftToBuild => left > 0,
      _ => false,
    };
  }
}
