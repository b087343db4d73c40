/*
 * Works out what a product brings and what it costs, as the offers show it. An id is turned into
 * its product, whose category picks a table of amounts by player level; that amount is multiplied
 * by the product's base value, its own bonus and, for two families, a drawn lot, then rounded. The
 * piggy bank and the best deal take their coins from elsewhere and skip all of this. Asking for a
 * value is not always a pure read: the first full value of a mystery box or devil's deal draws the
 * lot, stores it in the game state and saves.
 */
using Morvane.Engine;
using Morvane.Game.App.Device;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Machines;
using Morvane.Game.Data.Products;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

public static partial class PurchaseHelper {
  /// <summary>
  /// Significant digits kept in coin amounts: 1,234,567 becomes 1,230,000.
  /// </summary>
  private const int Digits = 3;

  /// <summary>
  /// An unknown id becomes a null product, and so 0 coins without a report.
  /// </summary>
  public static long GetCreditsValueByGameProductId(string gameProductId, bool getOnlyBaseIntervalValue) =>
    GetCreditsValueByGameProductId(GetGameProductById(gameProductId), getOnlyBaseIntervalValue);

  /// <summary>The coins that a product brings now; 0 for those that bring something else.</summary>
  /// <param name="getOnlyBaseIntervalValue">Leaves out the bonus.</param>
  public static long GetCreditsValueByGameProductId(GameProductVo? product, bool getOnlyBaseIntervalValue) {
    if (product is null) return 0;
    // What the bank holds now, neither rounded nor touched by the flag.
    if (product.CategoryId == CATEGORY_PIGGY) return PiggyBankHelper.GetCreditsInPiggy();
    // Here PercBonus is the whole factor, not an addition to 1 as in CoinsWithBonus: 0.5 gives
    // half of the player's highest balance. Decimal keeps digits of a large balance that a float
    // would lose.
    if (product.CategoryId == CATEGORY_OFFER_BEST_DEAL) return (long)(Profile.CreditBestDealMaxAchieved * (decimal)product.PercBonus);
    // The base value leaves out both the product's bonus and the lot, and so never draws one. With
    // a base of 1,000,000, a PercBonus of 0.5 and a factor of 2, the full value is 3,000,000.
    long coins = getOnlyBaseIntervalValue ? BaseCoins(product) : (long)(DrawnBonus(product.CategoryId) * CoinsWithBonus(product));
    return (long)MathHelper.RoundToSignificantDigits(coins, Digits);
  }

  /// <summary>The gems of the offer for the player's level.</summary>
  public static long GetGemsValue() =>
    IntervalHelper.GetBaseValue(Profile.PlayerLevel, AllDefinitions.Economy.EXTRA_CURRENCY_OFFER_CURRENCY_BY_LEVEL);

  public static PriceInfo GetLocalizedPriceStringByGameProcutId(string gameProductId) =>
    GetLocalizedPriceStringByGameProcutId(GetGameProductById(gameProductId));

  /// <summary>
  /// The coin value is the full one, so asking for the price of a mystery box can already fix its
  /// lot.
  /// </summary>
  public static PriceInfo GetLocalizedPriceStringByGameProcutId(GameProductVo? product) {
    if (product is not null)
      return new(GetLocalizedPriceString(product.PurchaseProductId), GetLocalizedPriceString(product.SaleProductId),
        GetCreditsValueByGameProductId(product, getOnlyBaseIntervalValue: false));
    Report(nameof(GetLocalizedPriceStringByGameProcutId), " - gameProduct is null ");
    return new("", "", CoinsValue: 0);
  }

  /// <summary>The store's price; the one of the catalogue while the store is closed.</summary>
  public static string GetLocalizedPriceString(string purchaseProductId) {
    // A product without a sale passes an empty id here; that is no fault, so nothing is reported.
    if (purchaseProductId == "") return "";
    // StoreProduct stays null until the store has answered, and also when the store doesn't list
    // this id.
    if (PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(purchaseProductId) is { } product)
      return product.StoreProduct?.PriceText ?? product.BasePriceText;
    Report(nameof(GetLocalizedPriceString), $"{purchaseProductId} - purchaseProduct is null ");
    return "";
  }

  /// <summary>Dollars; 0 for a product that nobody knows.</summary>
  public static double GetBasePriceDynamicByGameProductId(string gameProductId) => GetGameProductById(gameProductId) is { } product
    ? PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(product.PurchaseProductId)?.BasePriceDynamic ?? 0
    : 0;

  /// <summary>What the store tells and shows the player that he buys. A prize that is still to be revealed stays a secret.</summary>
  public static (string Title, string Picture) Describe(GameProductVo product) => product.CategoryId switch {
    CATEGORY_OFFER_EXTRA_CURRENCY => ($"{StringHelper.FormatCurrency(GetGemsValue(), prefix: false)} GEMS", "popups/gems"),
    CATEGORY_RESPIN => ("ONE LUCKY WHEEL SPIN", "kit/icon-wheel"),
    CATEGORY_OFFER_DEAL_OF_FUN => ("ONE GOLDEN WHEEL SPIN", "kit/icon-wheel"),
    CATEGORY_OFFER_JOCKER_FRIEND => ("THE JOKER FRIEND", "popups/joker-friend"),
    CATEGORY_OFFER_BUILDING => (product.GameProductId == GameProductIds.OFFER_BUILDING_0 ? "THE CASTLE" : "THE AIRPORT", "kit/icon-city"),
    CATEGORY_OFFER_ANGEL_BOX => ("ONE MYSTERY BOX", "offers/mystery-box"),
    CATEGORY_OFFER_DEVIL => ("THE DEVIL'S DEAL", "offers/die-1"),
    _ => ($"{GetLocalizedPriceStringByGameProcutId(product).CoinsValueString} COINS", "kit/coins-4"),
  };

  /// <summary>The least and the most that a deal with the devil can bring. Neither tells of the lot that was drawn.</summary>
  public static (long Least, long Most) GetDevilRange(GameProductVo product) {
    DevilSlot devil = AllDefinitions.DevilSlot;
    // Works from the definitions and leaves the stored lot alone, so showing the range draws
    // nothing. For 1,000,000 coins, a default multiplier of 2 and a highest lot of 5, it is
    // 2,000,000 to 10,000,000.
    double least = (double)devil.DEVIL_OFFER_DEFAULT_MULTIPLIER * CoinsWithBonus(product);
    // Max throws on an empty table, so at least one lot must be defined.
    double most = least * devil.DEVIL_OFFER_RANDOM_MULTIPLIER.Max(lot => lot.Value);
    return ((long)MathHelper.RoundToSignificantDigits(least, Digits), (long)MathHelper.RoundToSignificantDigits(most, Digits));
  }

  /// <summary>
  /// A category without a table gives 0, which stays 0 through every later factor.
  /// </summary>
  private static long BaseCoins(GameProductVo product) =>
    UnitOf(product.CategoryId) is { } unit
      ? LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(Profile.PlayerLevel, unit) * product.BaseValue
      : 0;

  /// <summary>
  /// PercBonus is a fraction on top: 0.25 turns 1,000,000 into 1,250,000. The cast drops what is
  /// left of a coin.
  /// </summary>
  private static long CoinsWithBonus(GameProductVo product) => (long)(BaseCoins(product) * (1 + product.PercBonus));

  /// <summary>
  /// Null means that the category isn't paid by level. A new family that sells coins needs a case
  /// here, or it is worth 0.
  /// </summary>
  private static IReadOnlyList<LevelProgressIntervalVo>? UnitOf(string categoryId) => categoryId switch {
    CATEGORY_SHOP => AllDefinitions.Economy.GetShopProgressIntervals(),
    CATEGORY_OFFER_3_OPTION or CATEGORY_OFFER_BALLANCE => AllDefinitions.Economy.GetOfferProgressIntervals(),
    CATEGORY_OFFER_SOCIAL or CATEGORY_OFFER_SPECIAL or CATEGORY_OFFER_SPECIAL_BIG or CATEGORY_OFFER_DEVIL_GOLD or CATEGORY_OFFER_ANGEL_BOX
      or CATEGORY_OFFER_ROULETTE or CATEGORY_OFFER_DEVIL or CATEGORY_OFFER_DEAL_OF_FUN =>
        AllDefinitions.Economy.GetDealOfFunProgressIntervals(),
    _ => null,
  };

  /// <summary>Two families add a bonus by lot. It stays until something of the family is bought, so that what is shown is what is given.</summary>
  private static float DrawnBonus(string categoryId) => categoryId switch {
    CATEGORY_OFFER_ANGEL_BOX => State.SpecialOfferAngelBoxCurrentRandomBonusMultiplier is not 0 and var lot ? lot : DrawNextBonus(categoryId),
    CATEGORY_OFFER_DEVIL => AllDefinitions.DevilSlot.DEVIL_OFFER_DEFAULT_MULTIPLIER
      * (State.SpecialOfferDevilCurrentRandomBonusMultiplier is not 0 and var lot ? lot : DrawNextBonus(categoryId)),
    _ => 1,
  };

  /// <summary>
  /// Called while the stored lot is 0, which stands for none drawn yet.
  /// </summary>
  private static float DrawNextBonus(string categoryId) {
    // Without this, any other category would fall to the second branch below and overwrite the
    // mystery box's lot.
    if (categoryId is not (CATEGORY_OFFER_ANGEL_BOX or CATEGORY_OFFER_DEVIL)) return 1;
    AngelSlot angel = AllDefinitions.AngelSlot;
    // Each branch stores the lot in its family's own field and yields the same value, so the two
    // families never share one.
    float lot = categoryId == CATEGORY_OFFER_DEVIL
      ? State.SpecialOfferDevilCurrentRandomBonusMultiplier =
        Randomizer.RandomWithProbability(AllDefinitions.DevilSlot.DEVIL_OFFER_RANDOM_MULTIPLIER).Value
      : State.SpecialOfferAngelBoxCurrentRandomBonusMultiplier =
        Randomizer.Range(angel.ANGEL_BOX_OFFER_RANDOM_MIN_MULTIPLIER, angel.ANGEL_BOX_OFFER_RANDOM_MAX_MULTIPLIER);
    // Saved at once, so that a restart doesn't draw again and change an offer that the player has
    // seen.
    GameModel.Instance.Save(instantSave: true);
    return lot;
  }

  private static GameStateVO State => GameModel.Instance.GameState;

  /// <summary>
  /// The exception is handed over, not thrown: callers go on and return their empty fallback.
  /// </summary>
  private static void Report(string method, string problem) =>
    Faults.Report(new InvalidOperationException($"/ error: {problem}"), $"ProfileHelper/{method}");
}
