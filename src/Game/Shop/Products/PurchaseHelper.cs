using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

/// <summary>Chooses what is offered to the player, tells what it is worth, and gives him what he bought.</summary>
public static partial class PurchaseHelper {
  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public static GameProductVo? GetGameProductById(string gameProductId) =>
    AllDefinitions.InAppPurchases.GetAllGameProducts().FirstOrDefault(product => product.GameProductId == gameProductId);

  /// <summary>All packs of the coin shop, the cheapest first.</summary>
  public static List<GameProductVo> GetActualShopProductList() => ByTier(CATEGORY_SHOP);

  public static List<GameProductVo> GetActualOffer3OptionsProductList() => ByTier(CATEGORY_OFFER_3_OPTION);

  public static List<GameProductVo> GetActualOfferJokerFriendProductList() => ByTier(CATEGORY_OFFER_JOCKER_FRIEND);

  /// <summary>The one product of a family that suits what the player is used to buy.</summary>
  public static List<GameProductVo> GetActualSpecialOfferProducts(string targetCategory) => [Choose(ByTier(targetCategory), OfferedTier(targetCategory))];

  public static List<GameProductVo> GetActualSpecialOfferBigProducts() => GetActualSpecialOfferProducts(CATEGORY_OFFER_SPECIAL_BIG);

  public static List<GameProductVo> GetActualDealOfFunProducts() => GetActualSpecialOfferProducts(CATEGORY_OFFER_DEAL_OF_FUN);

  /// <summary>The hammer for the next piggy bank: at most one size above the biggest that the player has broken.</summary>
  public static List<GameProductVo> GetActualPiggyProducts() {
    List<GameProductVo> piggies = ByTier(CATEGORY_PIGGY);
    int broken = piggies[0].PurchaseTier;
    foreach (BoughtGameProductVO bought in Profile.ProductsOwnedList)
      if (bought.CategoryId == CATEGORY_PIGGY) broken = Math.Max(broken, bought.PurchaseTier);
    return [Choose(piggies, Math.Min(OfferedTier(CATEGORY_PIGGY), broken + 1))];
  }

  /// <summary>The deal made for a player who once had as many coins as this one; none for some amounts.</summary>
  public static List<GameProductVo> GetActualOfferBestDealProducts() {
    float unit = LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(Profile.PlayerLevel, AllDefinitions.Economy.GeBestDealCreditsLimitIntervals());
    BestDealDefinition? deal = AllDefinitions.InAppPurchases.GetBestDealDefinitions().LastOrDefault(deal =>
      (long)(deal.MultiplierMin * unit) <= Profile.CreditBestDealMaxAchieved && Profile.CreditBestDealMaxAchieved <= (long)(deal.MultiplierMax * unit));
    return deal != null && GetGameProductById(deal.GameProductId) is { } product ? [product] : [];
  }

  private static int OfferedTier(string categoryId) => AllDefinitions.InAppPurchases.GetOfferedTier(categoryId, Profile.PlayerPurchaseTier);

  private static List<GameProductVo> ByTier(string categoryId) =>
    [.. AllDefinitions.InAppPurchases.GetAllGameProducts().Where(product => product.CategoryId == categoryId).OrderBy(product => product.PurchaseTier)];

  private static GameProductVo Choose(List<GameProductVo> products, int tier) =>
    products.Find(product => product.PurchaseTier >= tier) ?? products[^1];
}
