/*
 * Lists what the game sells and ties each product to a store product, a family and an amount of
 * coins. Plain names are the game's own ids and names after Store are the store's; both are
 * strings, so the compiler won't notice a swap. The amount is the units plus the bonus:
 * SHOP_ITEM_3 has 20 units and bonus 9, which makes 20 × (1 + 9) = 200. Best deals and piggy banks
 * are described elsewhere in this class by the same product ids, so those ids need their rows
 * here. GetAllGameProducts hands the table out.
 */
using static Morvane.Game.Data.Products.GameProductIds;
using static Morvane.Game.Data.Products.ProductCategoryIds;
using Store = Morvane.Game.Data.Products.PurchaseProductIds;

namespace Morvane.Game.Data.Products;

public partial class InAppPurchases {
  // Product, what the store charges for it, family, tier, how many units of the family's coins, bonus, the old price shown
  private readonly GameProductVo[] _allGameProducts = [
    new(SHOP_ITEM_1,            Store.SHOP_ITEM_1,            CATEGORY_SHOP,                   1,   1,           0),
    new(SHOP_ITEM_2,            Store.SHOP_ITEM_2,            CATEGORY_SHOP,                   5,   5,        0.6f),
    new(SHOP_ITEM_3,            Store.SHOP_ITEM_3,            CATEGORY_SHOP,                  20,  20,           9),
    new(SHOP_ITEM_4,            Store.SHOP_ITEM_4,            CATEGORY_SHOP,                  50,  50,          19),
    new(SHOP_ITEM_5,            Store.SHOP_ITEM_5,            CATEGORY_SHOP,                 100, 100,          19),

    new(OFFER_3OPTIONS_STARTER, Store.OFFER_3OPTIONS_STARTER, CATEGORY_OFFER_3_OPTION,         3,   3, 0.06666667f),
    new(OFFER_3OPTIONS_POPULAR, Store.OFFER_3OPTIONS_POPULAR, CATEGORY_OFFER_3_OPTION,        15,  15,  5.6666665f),
    new(OFFER_3OPTIONS_BEST,    Store.OFFER_3OPTIONS_BEST,    CATEGORY_OFFER_3_OPTION,        30,  30,          15),

    new(OFFER_BALLANCE_1,       Store.OFFER_BALLANCE_1,       CATEGORY_OFFER_BALLANCE,         3,   3, 0.06666667f),
    new(OFFER_BALLANCE_2,       Store.OFFER_BALLANCE_2,       CATEGORY_OFFER_BALLANCE,        15,  15,  5.6666665f),

    new(OFFER_JOCKER_FRIEND_1,  Store.OFFER_JOCKER_FRIEND_1,  CATEGORY_OFFER_JOCKER_FRIEND,    2,   2,           0),

    new(OFFER_ANGEL_BOX_1,      Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_ANGEL_BOX,        5,   5,           3),
    new(OFFER_ANGEL_BOX_2,      Store.GOLDEN_WHEEL_3,         CATEGORY_OFFER_ANGEL_BOX,        8,   8,           4),
    new(OFFER_ANGEL_BOX_3,      Store.GOLDEN_WHEEL_4,         CATEGORY_OFFER_ANGEL_BOX,       12,  12,  5.6666665f),
    new(OFFER_ANGEL_BOX_4,      Store.GOLDEN_WHEEL_5,         CATEGORY_OFFER_ANGEL_BOX,       15,  15,           7),
    new(OFFER_ANGEL_BOX_5,      Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_ANGEL_BOX,       20,  20,           9),
    new(OFFER_ANGEL_BOX_6,      Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_ANGEL_BOX,       30,  30,  12.333333f),
    new(OFFER_ANGEL_BOX_7,      Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_ANGEL_BOX,       50,  50,  12.333333f),
    new(OFFER_ANGEL_BOX_8,      Store.SPECIAL_OFFER_9,        CATEGORY_OFFER_ANGEL_BOX,       70,  70,  12.333333f),
    new(OFFER_ANGEL_BOX_9,      Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_ANGEL_BOX,      100, 100,  12.333333f),
    new(OFFER_ANGEL_BOX_10,     Store.SPECIAL_OFFER_10,       CATEGORY_OFFER_ANGEL_BOX,      200, 200,  12.333333f),
    new(OFFER_ANGEL_BOX_11,     Store.SPECIAL_OFFER_11,       CATEGORY_OFFER_ANGEL_BOX,      300, 300,  12.333333f),

    new(OFFER_DEVIL_1,          Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_DEVIL,            5,   5,  1.6666666f),
    new(OFFER_DEVIL_2,          Store.OFFER_SPECIAL_DEAL2,    CATEGORY_OFFER_DEVIL,           10,  10,  2.3333333f),
    new(OFFER_DEVIL_3,          Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_DEVIL,           20,  20,  5.6666665f),
    new(OFFER_DEVIL_4,          Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_DEVIL,           30,  30,   7.888889f),
    new(OFFER_DEVIL_5,          Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_DEVIL,           50,  50,   7.888889f),
    new(OFFER_DEVIL_6,          Store.SPECIAL_OFFER_9,        CATEGORY_OFFER_DEVIL,           70,  70,   7.888889f),
    new(OFFER_DEVIL_7,          Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_DEVIL,          100, 100,   7.888889f),
    new(OFFER_DEVIL_8,          Store.SPECIAL_OFFER_10,       CATEGORY_OFFER_DEVIL,          200, 200,   7.888889f),
    new(OFFER_DEVIL_9,          Store.SPECIAL_OFFER_11,       CATEGORY_OFFER_DEVIL,          300, 300,   7.888889f),

    new(OFFER_DEVIL_GOLD_1,     Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_DEVIL_GOLD,       5,   5,           3),
    new(OFFER_DEVIL_GOLD_2,     Store.GOLDEN_WHEEL_3,         CATEGORY_OFFER_DEVIL_GOLD,       8,   8,           4),
    new(OFFER_DEVIL_GOLD_3,     Store.GOLDEN_WHEEL_4,         CATEGORY_OFFER_DEVIL_GOLD,      12,  12,  5.6666665f),
    new(OFFER_DEVIL_GOLD_4,     Store.GOLDEN_WHEEL_5,         CATEGORY_OFFER_DEVIL_GOLD,      15,  15,           7),
    new(OFFER_DEVIL_GOLD_5,     Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_DEVIL_GOLD,      20,  20,           9),
    new(OFFER_DEVIL_GOLD_6,     Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_DEVIL_GOLD,      30,  30,  12.333333f),
    new(OFFER_DEVIL_GOLD_7,     Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_DEVIL_GOLD,      50,  50,  12.333333f),
    new(OFFER_DEVIL_GOLD_8,     Store.SPECIAL_OFFER_9,        CATEGORY_OFFER_DEVIL_GOLD,      70,  70,  12.333333f),
    new(OFFER_DEVIL_GOLD_9,     Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_DEVIL_GOLD,     100, 100,  12.333333f),
    new(OFFER_DEVIL_GOLD_10,    Store.SPECIAL_OFFER_10,       CATEGORY_OFFER_DEVIL_GOLD,     200, 200,  12.333333f),
    new(OFFER_DEVIL_GOLD_11,    Store.SPECIAL_OFFER_11,       CATEGORY_OFFER_DEVIL_GOLD,     300, 300,  12.333333f),

    new(OFFER_SOCIAL_1,         Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_SOCIAL,           5,   5,        3.8f),
    new(OFFER_SOCIAL_2,         Store.GOLDEN_WHEEL_3,         CATEGORY_OFFER_SOCIAL,           8,   8,           5),
    new(OFFER_SOCIAL_3,         Store.GOLDEN_WHEEL_4,         CATEGORY_OFFER_SOCIAL,          12,  12,           7),
    new(OFFER_SOCIAL_4,         Store.GOLDEN_WHEEL_5,         CATEGORY_OFFER_SOCIAL,          15,  15,        8.6f),
    new(OFFER_SOCIAL_5,         Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_SOCIAL,          20,  20,          11),
    new(OFFER_SOCIAL_6,         Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_SOCIAL,          30,  30,          15),
    new(OFFER_SOCIAL_7,         Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_SOCIAL,          50,  50,          15),
    new(OFFER_SOCIAL_8,         Store.SPECIAL_OFFER_9,        CATEGORY_OFFER_SOCIAL,          70,  70,          15),
    new(OFFER_SOCIAL_9,         Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_SOCIAL,         100, 100,          15),
    new(OFFER_SOCIAL_10,        Store.SPECIAL_OFFER_10,       CATEGORY_OFFER_SOCIAL,         200, 200,          15),
    new(OFFER_SOCIAL_11,        Store.SPECIAL_OFFER_11,       CATEGORY_OFFER_SOCIAL,         300, 300,          15),

    new(OFFER_ROULETTE_1,       Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_ROULETTE,         5,   5,           3),
    new(OFFER_ROULETTE_2,       Store.GOLDEN_WHEEL_3,         CATEGORY_OFFER_ROULETTE,         8,   8,           4),
    new(OFFER_ROULETTE_3,       Store.GOLDEN_WHEEL_4,         CATEGORY_OFFER_ROULETTE,        12,  12,  5.6666665f),
    new(OFFER_ROULETTE_4,       Store.GOLDEN_WHEEL_5,         CATEGORY_OFFER_ROULETTE,        15,  15,           7),
    new(OFFER_ROULETTE_5,       Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_ROULETTE,        20,  20,           9),
    new(OFFER_ROULETTE_6,       Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_ROULETTE,        30,  30,  12.333333f),
    new(OFFER_ROULETTE_7,       Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_ROULETTE,        50,  50,  12.333333f),
    new(OFFER_ROULETTE_8,       Store.SPECIAL_OFFER_9,        CATEGORY_OFFER_ROULETTE,        70,  70,  12.333333f),
    new(OFFER_ROULETTE_9,       Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_ROULETTE,       100, 100,  12.333333f),
    new(OFFER_ROULETTE_10,      Store.SPECIAL_OFFER_10,       CATEGORY_OFFER_ROULETTE,       200, 200,  12.333333f),
    new(OFFER_ROULETTE_11,      Store.SPECIAL_OFFER_11,       CATEGORY_OFFER_ROULETTE,       300, 300,  12.333333f),

    new(OFFER_SPECIAL_1,        Store.SPECIAL_OFFER_1,        CATEGORY_OFFER_SPECIAL,          1,   1,        0.6f, Store.SHOP_ITEM_2),
    new(OFFER_SPECIAL_2,        Store.SPECIAL_OFFER_2,        CATEGORY_OFFER_SPECIAL,          3,   3,        2.2f, Store.SPECIAL_OFFER_4),
    new(OFFER_SPECIAL_3,        Store.SPECIAL_OFFER_3,        CATEGORY_OFFER_SPECIAL,          5,   5,           3, Store.SPECIAL_OFFER_5),
    new(OFFER_SPECIAL_4,        Store.SPECIAL_OFFER_4,        CATEGORY_OFFER_SPECIAL,          8,   8,           4, Store.SHOP_ITEM_3),
    new(OFFER_SPECIAL_5,        Store.SPECIAL_OFFER_5,        CATEGORY_OFFER_SPECIAL,         12,  12,  5.6666665f, Store.SPECIAL_OFFER_8),
    new(OFFER_SPECIAL_6,        Store.SPECIAL_OFFER_6,        CATEGORY_OFFER_SPECIAL,         15,  15,           7, Store.GOLDEN_WHEEL_8),
    new(OFFER_SPECIAL_7,        Store.SPECIAL_OFFER_7,        CATEGORY_OFFER_SPECIAL,         20,  20,           9, Store.SHOP_ITEM_4),
    new(OFFER_SPECIAL_8,        Store.SPECIAL_OFFER_8,        CATEGORY_OFFER_SPECIAL,         30,  30,  12.333333f, Store.SHOP_ITEM_5),

    new(OFFER_SPECIAL_BIG_1,    Store.SPECIAL_OFFER_1,        CATEGORY_OFFER_SPECIAL_BIG,      1,   1,        0.6f, Store.SHOP_ITEM_2),
    new(OFFER_SPECIAL_BIG_2,    Store.SPECIAL_OFFER_2,        CATEGORY_OFFER_SPECIAL_BIG,      3,   3,        2.2f, Store.SPECIAL_OFFER_4),
    new(OFFER_SPECIAL_BIG_3,    Store.SPECIAL_OFFER_3,        CATEGORY_OFFER_SPECIAL_BIG,      5,   5,           3, Store.SPECIAL_OFFER_5),
    new(OFFER_SPECIAL_BIG_4,    Store.SPECIAL_OFFER_4,        CATEGORY_OFFER_SPECIAL_BIG,      8,   8,           4, Store.SHOP_ITEM_3),
    new(OFFER_SPECIAL_BIG_5,    Store.SPECIAL_OFFER_5,        CATEGORY_OFFER_SPECIAL_BIG,     12,  12,  5.6666665f, Store.SPECIAL_OFFER_8),
    new(OFFER_SPECIAL_BIG_6,    Store.SPECIAL_OFFER_6,        CATEGORY_OFFER_SPECIAL_BIG,     15,  15,           7, Store.GOLDEN_WHEEL_8),
    new(OFFER_SPECIAL_BIG_7,    Store.SPECIAL_OFFER_7,        CATEGORY_OFFER_SPECIAL_BIG,     20,  20,           9, Store.SHOP_ITEM_4),
    new(OFFER_SPECIAL_BIG_8,    Store.SPECIAL_OFFER_8,        CATEGORY_OFFER_SPECIAL_BIG,     30,  30,  12.333333f, Store.SHOP_ITEM_5),

    new(OFFER_DEAL_OF_FUN_1,    Store.GOLDEN_WHEEL_1,         CATEGORY_OFFER_DEAL_OF_FUN,      3,   3,        2.2f),
    new(OFFER_DEAL_OF_FUN_2,    Store.GOLDEN_WHEEL_2,         CATEGORY_OFFER_DEAL_OF_FUN,      5,   5,           3),
    new(OFFER_DEAL_OF_FUN_3,    Store.GOLDEN_WHEEL_3,         CATEGORY_OFFER_DEAL_OF_FUN,      8,   8,           4),
    new(OFFER_DEAL_OF_FUN_4,    Store.GOLDEN_WHEEL_4,         CATEGORY_OFFER_DEAL_OF_FUN,     12,  12,  5.6666665f),
    new(OFFER_DEAL_OF_FUN_5,    Store.GOLDEN_WHEEL_5,         CATEGORY_OFFER_DEAL_OF_FUN,     15,  15,           7),
    new(OFFER_DEAL_OF_FUN_6,    Store.GOLDEN_WHEEL_6,         CATEGORY_OFFER_DEAL_OF_FUN,     20,  20,           9),
    new(OFFER_DEAL_OF_FUN_7,    Store.GOLDEN_WHEEL_7,         CATEGORY_OFFER_DEAL_OF_FUN,     30,  30,  12.333333f),
    new(OFFER_DEAL_OF_FUN_8,    Store.GOLDEN_WHEEL_8,         CATEGORY_OFFER_DEAL_OF_FUN,     40,  40,          14),

    new(OFFER_SPECIAL_DEAL1,    Store.OFFER_SPECIAL_DEAL1,    CATEGORY_OFFER_BEST_DEAL,        5,   1,           1),
    new(OFFER_SPECIAL_DEAL2,    Store.OFFER_SPECIAL_DEAL2,    CATEGORY_OFFER_BEST_DEAL,       10,   1,           1),
    new(OFFER_SPECIAL_DEAL3,    Store.OFFER_SPECIAL_DEAL3,    CATEGORY_OFFER_BEST_DEAL,       15,   1,           1),
    new(OFFER_SPECIAL_DEAL4,    Store.OFFER_SPECIAL_DEAL4,    CATEGORY_OFFER_BEST_DEAL,       20,   1,           1),
    new(OFFER_SPECIAL_DEAL5,    Store.OFFER_SPECIAL_DEAL5,    CATEGORY_OFFER_BEST_DEAL,       25,   1,           1),
    new(OFFER_SPECIAL_DEAL6,    Store.OFFER_SPECIAL_DEAL6,    CATEGORY_OFFER_BEST_DEAL,       50,   1,           1),
    new(OFFER_SPECIAL_DEAL7,    Store.OFFER_SPECIAL_DEAL7,    CATEGORY_OFFER_BEST_DEAL,      100,   1,        1.1f),

    new(PIGGY_BANK_BREAK1,      Store.BREAK_PIGGY_1,          CATEGORY_PIGGY,                  3,   1,           0),
    new(PIGGY_BANK_BREAK2,      Store.BREAK_PIGGY_2,          CATEGORY_PIGGY,                  6,   1,           0),
    new(PIGGY_BANK_BREAK3,      Store.BREAK_PIGGY_3,          CATEGORY_PIGGY,                 12,   1,           0),
    new(PIGGY_BANK_BREAK4,      Store.BREAK_PIGGY_4,          CATEGORY_PIGGY,                 24,   1,           0),

    new(LUCKY_WHEEL_RESPIN_1,   Store.RESPIN_WHEEL,           CATEGORY_RESPIN,                 1,   1,           0),

    new(OFFER_BUILDING_0,       Store.SPECIAL_OFFER_1,        CATEGORY_OFFER_BUILDING,         1,   1,           0),
    new(OFFER_BUILDING_1,       Store.SPECIAL_OFFER_3,        CATEGORY_OFFER_BUILDING,         5,   1,           0),

    new(OFFER_EXTRACURRENCY_1,  Store.SPECIAL_OFFER_3,        CATEGORY_OFFER_EXTRA_CURRENCY,   1,   1,           0),
  ];

  /// <summary>
  /// Gives the products in the order of the table, from the same array at each call; the fields of
  /// a GameProductVo can be written, so a change made by one caller is seen by the others that use
  /// this instance. A search by store product can match several rows: Store.GOLDEN_WHEEL_2 pays for
  /// OFFER_ANGEL_BOX_1, OFFER_DEVIL_1 and OFFER_DEAL_OF_FUN_2 among others, so only GameProductId
  /// tells what was bought. Tier and units differ in some rows, as in OFFER_SPECIAL_DEAL6 with tier
  /// 50 and one unit, so neither can stand in for the other. A subclass may override this, and code
  /// that reads the field directly would miss that.
  /// </summary>
  public virtual IReadOnlyList<GameProductVo> GetAllGameProducts() => _allGameProducts;
}
