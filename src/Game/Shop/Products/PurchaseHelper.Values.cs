using System.Globalization;
using Morvane.Engine;
using Morvane.Game.App.Device;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Chance;
using Morvane.Game.Foundation.Numbers;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

public static partial class PurchaseHelper {
  private const int Digits = 3;

  public static long GetCreditsValueByGameProductId(string gameProductId, bool getOnlyBaseIntervalValue) =>
    GetCreditsValueByGameProductId(GetGameProductById(gameProductId), getOnlyBaseIntervalValue);

  /// <summary>The coins that a product brings now; 0 for those that bring something else.</summary>
  /// <param name="getOnlyBaseIntervalValue">Leaves out the bonus.</param>
  public static long GetCreditsValueByGameProductId(GameProductVo? product, bool getOnlyBaseIntervalValue) {
    if (product is null) return 0;
    if (product.CategoryId == CATEGORY_PIGGY) return PiggyBankHelper.GetCreditsInPiggy();
    if (product.CategoryId == CATEGORY_OFFER_BEST_DEAL) return (long)((double)Profile.CreditBestDealMaxAchieved * product.PercBonus);
    if (UnitOf(product.CategoryId) is not { } unit) return 0;
    long coins = LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(Profile.PlayerLevel, unit) * product.BaseValue;
    if (!getOnlyBaseIntervalValue) coins = (long)(DrawnBonus(product.CategoryId) * (long)(coins * (1 + product.PercBonus)));
    return (long)MathHelper.RoundToSignificantDigits(coins, Digits);
  }

  /// <summary>The gems of the offer for the player's level.</summary>
  public static long GetGemsValue() => IntervalHelper.GetBaseValue(Profile.PlayerLevel, AllDefinitions.Economy.EXTRA_CURRENCY_OFFER_CURRENCY_BY_LEVEL);

  public static PriceInfo GetLocalizedPriceStringByGameProcutId(string gameProductId) =>
    GetLocalizedPriceStringByGameProcutId(GetGameProductById(gameProductId));

  public static PriceInfo GetLocalizedPriceStringByGameProcutId(GameProductVo? product) {
    if (product is not null)
      return new(GetLocalizedPriceString(product.PurchaseProductId), GetLocalizedPriceString(product.SaleProductId), GetCreditsValueByGameProductId(product, false));
    Report(nameof(GetLocalizedPriceStringByGameProcutId), " - gameProduct is null ");
    return new("", "", 0);
  }

  /// <summary>The store's price; the one of the catalogue while the store is closed.</summary>
  public static string GetLocalizedPriceString(string purchaseProductId) {
    if (purchaseProductId == "") return "";
    if (PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(purchaseProductId) is { } product)
      return product.StoreProduct?.PriceText ?? string.Create(CultureInfo.InvariantCulture, $"${product.BasePriceDynamic:F2}");
    Report(nameof(GetLocalizedPriceString), $"{purchaseProductId} - purchaseProduct is null ");
    return "";
  }

  /// <summary>What the store tells the player that he buys.</summary>
  public static string GetTitle(GameProductVo product) => product.CategoryId switch {
    CATEGORY_OFFER_EXTRA_CURRENCY => $"{StringHelper.FormatCurrency(GetGemsValue(), false)} GEMS",
    _ => $"{StringHelper.FormatCurrency(GetCreditsValueByGameProductId(product, false), false)} COINS",
  };

  private static IReadOnlyList<LevelProgressIntervalVo>? UnitOf(string categoryId) => categoryId switch {
    CATEGORY_SHOP => AllDefinitions.Economy.GetShopProgressIntervals(),
    CATEGORY_OFFER_3_OPTION or CATEGORY_OFFER_BALLANCE => AllDefinitions.Economy.GetOfferProgressIntervals(),
    CATEGORY_OFFER_SOCIAL or CATEGORY_OFFER_SPECIAL or CATEGORY_OFFER_SPECIAL_BIG or CATEGORY_OFFER_DEVIL_GOLD or CATEGORY_OFFER_ANGEL_BOX
      or CATEGORY_OFFER_ROULETTE or CATEGORY_OFFER_DEVIL or CATEGORY_OFFER_DEAL_OF_FUN => AllDefinitions.Economy.GetDealOfFunProgressIntervals(),
    _ => null,
  };

  /// <summary>Two families add a bonus by lot. It stays until something of the family is bought, so that what is shown is what is given.</summary>
  private static float DrawnBonus(string categoryId) {
    GameStateVO state = GameModel.Instance.GameState;
    AngelSlot angel = AllDefinitions.AngelSlot;
    DevilSlot devil = AllDefinitions.DevilSlot;
    return categoryId switch {
      CATEGORY_OFFER_ANGEL_BOX => Keep(ref state.SpecialOfferAngelBoxCurrentRandomBonusMultiplier,
        () => Randomizer.Range(angel.ANGEL_BOX_OFFER_RANDOM_MIN_MULTIPLIER, angel.ANGEL_BOX_OFFER_RANDOM_MAX_MULTIPLIER)),
      CATEGORY_OFFER_DEVIL => devil.DEVIL_OFFER_DEFAULT_MULTIPLIER * Keep(ref state.SpecialOfferDevilCurrentRandomBonusMultiplier,
        () => Randomizer.RandomWithProbability(devil.DEVIL_OFFER_RANDOM_MULTIPLIER).Value),
      _ => 1,
    };

    static float Keep(ref float bonus, Func<float> draw) {
      if (bonus == 0) {
        bonus = draw();
        GameModel.Instance.Save(false);
      }
      return bonus;
    }
  }

  private static void Report(string method, string problem) =>
    Faults.Report(new InvalidOperationException($"/ error: {problem}"), $"ProfileHelper/{method}");
}
