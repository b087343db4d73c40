/*
 * Names the ids by which PurchaseProductFactory lists and finds what is sold for money. Their
 * values come in two styles, upper case like the constant's name or lower case like the store's
 * id, so use the constants and don't derive the text from the name.
 */
namespace Morvane.Game.Data.Products;

/// <summary>What the store charges for.</summary>
public static class PurchaseProductIds {
  /// <summary>
  /// Here the value repeats the name, and the store's id in the price list is a different string.
  /// </summary>
  public const string SHOP_ITEM_1 = "SHOP_ITEM_1", SHOP_ITEM_2 = "SHOP_ITEM_2", SHOP_ITEM_3 = "SHOP_ITEM_3", SHOP_ITEM_4 = "SHOP_ITEM_4",
    SHOP_ITEM_5 = "SHOP_ITEM_5";
  public const string OFFER_3OPTIONS_STARTER = "OFFER_3OPTIONS_STARTER", OFFER_3OPTIONS_POPULAR = "OFFER_3OPTIONS_POPULAR",
    OFFER_3OPTIONS_BEST = "OFFER_3OPTIONS_BEST";
  public const string OFFER_BALLANCE_1 = "OFFER_BALLANCE_1", OFFER_BALLANCE_2 = "OFFER_BALLANCE_2";
  /// <summary>
  /// From here to GOLDEN_WHEEL_8 the value equals the store's id in the price list: GOLDEN_WHEEL_1
  /// is "golden_wheel1", without the second underscore.
  /// </summary>
  public const string GOLDEN_WHEEL_1 = "golden_wheel1", GOLDEN_WHEEL_2 = "golden_wheel2", GOLDEN_WHEEL_3 = "golden_wheel3",
    GOLDEN_WHEEL_4 = "golden_wheel4", GOLDEN_WHEEL_5 = "golden_wheel5", GOLDEN_WHEEL_6 = "golden_wheel6",
    GOLDEN_WHEEL_7 = "golden_wheel7", GOLDEN_WHEEL_8 = "golden_wheel8";
  public const string SPECIAL_OFFER_1 = "special_offer1", SPECIAL_OFFER_2 = "special_offer2", SPECIAL_OFFER_3 = "special_offer3",
    SPECIAL_OFFER_4 = "special_offer4", SPECIAL_OFFER_5 = "special_offer5", SPECIAL_OFFER_6 = "special_offer6",
    SPECIAL_OFFER_7 = "special_offer7", SPECIAL_OFFER_8 = "special_offer8", SPECIAL_OFFER_9 = "special_offer9",
    SPECIAL_OFFER_10 = "special_offer10", SPECIAL_OFFER_11 = "special_offer11";
  public const string BREAK_PIGGY_1 = "break_piggy1", BREAK_PIGGY_2 = "break_piggy2", BREAK_PIGGY_3 = "break_piggy3",
    BREAK_PIGGY_4 = "break_piggy4";
  public const string RESPIN_WHEEL = "respin_wheel";
  public const string OFFER_SPECIAL_DEAL1 = "OFFER_SPECIAL_DEAL1", OFFER_SPECIAL_DEAL2 = "OFFER_SPECIAL_DEAL2",
    OFFER_SPECIAL_DEAL3 = "OFFER_SPECIAL_DEAL3", OFFER_SPECIAL_DEAL4 = "OFFER_SPECIAL_DEAL4", OFFER_SPECIAL_DEAL5 = "OFFER_SPECIAL_DEAL5",
    OFFER_SPECIAL_DEAL6 = "OFFER_SPECIAL_DEAL6", OFFER_SPECIAL_DEAL7 = "OFFER_SPECIAL_DEAL7";
  /// <summary>
  /// The store's id for this one is spelled differently, "offer_joker_friend1", so lowering the
  /// case doesn't lead to it.
  /// </summary>
  public const string OFFER_JOCKER_FRIEND_1 = "OFFER_JOCKER_FRIEND_1";
}
