using System.Runtime.CompilerServices;
using Morvane.Engine;
using Morvane.Game.Data.Products;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

/// <summary>Chooses what is offered to the player, tells what it is worth, and gives him what he bought.</summary>
public static partial class PurchaseHelper {
  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  public static GameProductVo? GetGameProductById(string gameProductId) =>
    AllDefinitions.InAppPurchases.GetAllGameProducts().FirstOrDefault(product => product.GameProductId == gameProductId);

  /// <summary>All packs of the coin shop, the cheapest first.</summary>
  public static List<GameProductVo> GetActualShopProductList() => AtLeast(5, CATEGORY_SHOP, " the shop needs at least 5 products");

  public static List<GameProductVo> GetActualOffer3OptionsProductList() =>
    AtLeast(3, CATEGORY_OFFER_3_OPTION, " the three-option offer needs at least 3 products");

  public static List<GameProductVo> GetActualOfferBallanceProductList() =>
    AtLeast(2, CATEGORY_OFFER_BALLANCE, " the balance offer needs at least 2 products");

  public static List<GameProductVo> GetActualOfferJokerFriendProductList() => ByTier(CATEGORY_OFFER_JOCKER_FRIEND);

  /// <summary>The one product of a family that suits what the player is used to buy; none when the family is empty.</summary>
  public static List<GameProductVo> GetActualSpecialOfferProducts(string targetCategory) => OneOf(targetCategory);

  public static List<GameProductVo> GetActualSpecialOfferBigProducts() => OneOf(CATEGORY_OFFER_SPECIAL_BIG);

  public static List<GameProductVo> GetActualDealOfFunProducts() => OneOf(CATEGORY_OFFER_DEAL_OF_FUN);

  /// <summary>The hammer for the next piggy bank: at most one size above the biggest that the player has broken.</summary>
  public static List<GameProductVo> GetActualPiggyProducts() {
    List<GameProductVo> piggies = AtLeast(1, CATEGORY_PIGGY, "the piggy bank needs at least 1 product of ProductCategoryIds.CATEGORY_PIGGY");
    int broken = piggies.Count > 0 ? piggies[0].PurchaseTier : 0;
    foreach (BoughtGameProductVO bought in Profile.ProductsOwnedList)
      if (bought.CategoryId == CATEGORY_PIGGY) broken = Math.Max(broken, bought.PurchaseTier);
    return Choose(piggies, Math.Min(OfferedTier(CATEGORY_PIGGY), broken + 1));
  }

  /// <summary>The deal made for a player who once had as many coins as this one; none for some amounts.</summary>
  public static List<GameProductVo> GetActualOfferBestDealProducts() {
    float unit =
      LevelProgressIntervalVo.GetIntervalValueByPlayerLevel(Profile.PlayerLevel, AllDefinitions.Economy.GeBestDealCreditsLimitIntervals());
    BestDealDefinition? deal = AllDefinitions.InAppPurchases.GetBestDealDefinitions().LastOrDefault(deal =>
      (long)(deal.MultiplierMin * unit) <= Profile.CreditBestDealMaxAchieved
        && Profile.CreditBestDealMaxAchieved <= (long)(deal.MultiplierMax * unit));
    if (deal is null) return [];
    if (GetGameProductById(deal.GameProductId) is { } product) return [product];
    Faults.Report(
      new InvalidDataException($"selectedGameProduct.IsNullOrDestroyed() gameProductSelectedId: {deal.GameProductId}"),
      $"Profilehelper/{nameof(GetActualOfferBestDealProducts)}");
    return [];
  }

  private static int OfferedTier(string categoryId) => AllDefinitions.InAppPurchases.GetOfferedTier(categoryId, Profile.PlayerPurchaseTier);

  private static List<GameProductVo> ByTier(string categoryId) =>
    [.. AllDefinitions.InAppPurchases.GetAllGameProducts().Where(product => product.CategoryId == categoryId)
      .OrderBy(product => product.PurchaseTier)];

  private static List<GameProductVo> AtLeast(int count, string categoryId, string problem, [CallerMemberName] string method = "") {
    List<GameProductVo> products = ByTier(categoryId);
    if (products.Count < count) Faults.Report(new InvalidDataException($"/ error:{problem}"), $"Profilehelper/{method}");
    return products;
  }

  private static List<GameProductVo> OneOf(string categoryId, [CallerMemberName] string method = "") =>
    Choose(AtLeast(1, categoryId, "the offer needs at least 1 product", method), OfferedTier(categoryId));

  private static List<GameProductVo> Choose(List<GameProductVo> products, int tier) =>
    products.Count == 0 ? [] : [products.Find(product => product.PurchaseTier >= tier) ?? products[^1]];
}
