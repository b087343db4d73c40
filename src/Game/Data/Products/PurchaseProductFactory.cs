/*
 * Builds the price list, which ties each id from PurchaseProductIds to the id the store knows and
 * to a price in dollars, and looks entries up by the first of these. Each factory makes its own
 * entries when it is constructed. The array can't be replaced, but its entries can be changed, and
 * their StoreProduct starts out null. Until the store names a price, BasePriceText shows the one
 * given here, rounded to two decimals, so that 0.99f reads $0.99 although a float can't hold it
 * exactly.
 */
using static Morvane.Game.Data.Products.PurchaseProductIds;

namespace Morvane.Game.Data.Products;

/// <summary>What the store sells for money. The game's own products each name one of these as their price.</summary>
public sealed class PurchaseProductFactory {
  // Our id, the store's id, dollars
  public readonly PurchaseProductVo[] ProductList = [
    new(SHOP_ITEM_1,            "shop_item_1",              0.99f),
    new(SHOP_ITEM_2,            "shop_item_2",              4.99f),
    new(SHOP_ITEM_3,            "shop_item_3",             19.99f),
    new(SHOP_ITEM_4,            "shop_item_4",             49.99f),
    new(SHOP_ITEM_5,            "shop_item_5",             99.99f),
    new(OFFER_3OPTIONS_STARTER, "offer_3options_starter",   2.99f),
    new(OFFER_3OPTIONS_POPULAR, "offer_3options_popular",  14.99f),
    new(OFFER_3OPTIONS_BEST,    "offer_3options_best",     29.99f),
    new(OFFER_BALLANCE_1,       "offer_ballance1",          2.99f),
    new(OFFER_BALLANCE_2,       "offer_ballance2",         14.99f),
    new(GOLDEN_WHEEL_1,         "golden_wheel1",            2.99f),
    new(GOLDEN_WHEEL_2,         "golden_wheel2",            4.99f),
    new(GOLDEN_WHEEL_3,         "golden_wheel3",            7.99f),
    new(GOLDEN_WHEEL_4,         "golden_wheel4",           11.99f),
    new(GOLDEN_WHEEL_5,         "golden_wheel5",           14.99f),
    new(GOLDEN_WHEEL_6,         "golden_wheel6",           19.99f),
    new(GOLDEN_WHEEL_7,         "golden_wheel7",           29.99f),
    new(GOLDEN_WHEEL_8,         "golden_wheel8",           39.99f),
    new(SPECIAL_OFFER_1,        "special_offer1",           0.99f),
    new(SPECIAL_OFFER_2,        "special_offer2",           2.99f),
    new(SPECIAL_OFFER_3,        "special_offer3",           4.99f),
    new(SPECIAL_OFFER_4,        "special_offer4",           7.99f),
    new(SPECIAL_OFFER_5,        "special_offer5",          11.99f),
    new(SPECIAL_OFFER_6,        "special_offer6",          14.99f),
    new(SPECIAL_OFFER_7,        "special_offer7",          19.99f),
    new(SPECIAL_OFFER_8,        "special_offer8",          29.99f),
    new(SPECIAL_OFFER_9,        "special_offer9",          69.99f),
    new(SPECIAL_OFFER_10,       "special_offer10",        199.99f),
    new(SPECIAL_OFFER_11,       "special_offer11",        299.99f),
    new(BREAK_PIGGY_1,          "break_piggy1",             2.99f),
    new(BREAK_PIGGY_2,          "break_piggy2",             5.99f),
    new(BREAK_PIGGY_3,          "break_piggy3",            11.99f),
    new(BREAK_PIGGY_4,          "break_piggy4",            23.99f),
    new(RESPIN_WHEEL,           "respin_wheel",             0.99f),
    new(OFFER_SPECIAL_DEAL1,    "offer_special_deal1",      4.99f),
    new(OFFER_SPECIAL_DEAL2,    "offer_special_deal2",      9.99f),
    new(OFFER_SPECIAL_DEAL3,    "offer_special_deal3",     14.99f),
    new(OFFER_SPECIAL_DEAL4,    "offer_special_deal4",     19.99f),
    new(OFFER_SPECIAL_DEAL5,    "offer_special_deal5",     24.99f),
    new(OFFER_SPECIAL_DEAL6,    "offer_special_deal6",     49.99f),
    new(OFFER_SPECIAL_DEAL7,    "offer_special_deal7",     99.99f),
    new(OFFER_JOCKER_FRIEND_1,  "offer_joker_friend1",      1.99f),
  ];

  /// <summary>
  /// Goes through the list from the top and returns the first entry whose ProductId is exactly the
  /// same, case included, or null when there is none, so callers must check. It compares our id and
  /// not the store's: "SHOP_ITEM_1" finds the entry at 0.99, while "shop_item_1" finds nothing. The
  /// entry itself is returned and not a copy, so a StoreProduct set on it is seen by whoever asks
  /// this factory for the same id later.
  /// </summary>
  public PurchaseProductVo? GetPurchaseProductById(string productId) =>
    Array.Find(ProductList, product => product.ProductId == productId);
}
