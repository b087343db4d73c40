namespace Morvane.Game.Offers;

/// <summary>The names under which offers are counted and timed in the profile.</summary>
public static class OfferIds {
  public const string BEST_DEAL = "bestDeal";
  public const string SPECIAL_OFFER = "specialOffer";
  public const string SPECIAL_OFFER_BIG = "specialOfferBig";
  public const string RESPIN_OFFER = "respinOffer";
  public const string DEAL_OF_FUN = "dealOfFun";
  public const string JOKER_FRIEND = "JokerFriend";
  public const string JOKER_FRIEND_FREE = "JokerFriendFree";
  public const string CHOOSE_3 = "choose3";
  public const string PIGGY_FULL = "piggyFull";
  public const string CROSS_PROMO = "CrossPromo";
  public const string MYSTERY_OFFER = "mysteryOffer";
  public const string OFFER_BOOKS = "booksOffer";
  public const string OFFER_BOOKS_V2 = "booksOfferV2";
  public const string OFFER_DEVIL = "devilOffer";
  public const string OFFER_DEVIL_GOLD = "devilOfferGold";
  public const string OFFER_SOCIAL = "socialOffer";
  public const string OFFER_BUILDING = "buildingOffer";
  public const string OFFER_EXTRA_CURRENCY = "gemsOffer";
  public const string BEST_DEAL_BIG = "bestDealBig";
  public const string BEST_DEAL_MEGA = "bestDealMega";
  public const string BEST_DEAL_HUGE = "bestDealHuge";

  /// <summary>Free spins for coming back. No moment of the game brings them.</summary>
  public const string FREE_SPINS_OFFER = "FREE_SPINS_OFFER";

  // News that takes its turn among the offers, and has no row in their table
  public const string WELCOME_BONUS = "WelcomeBonus";
  public const string NEW_MACHINES = "newMachines";
  public const string LIVE_OPS = "liveOps";
  public const string CROSS_PROMO_REWARD = "CrossPromoReward";
  public const string UPDATE_NEW_VERSION = "UPDATE_NEW_VERSION";
  public const string UPDATE_NEW_VERSION_REWARD = "UPDATE_NEW_VERSION_REWARD";
}
