using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using static Morvane.Game.Shop.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

/// <summary>Chooses what is offered to the player.</summary>
public static partial class PurchaseHelper {
  /// <summary>The hammer for the next piggy bank: at most one size above the biggest that the player has broken.</summary>
  public static List<GameProductVo> GetActualPiggyProducts() {
    List<GameProductVo> piggies = ByTier(CATEGORY_PIGGY);
    int broken = piggies[0].PurchaseTier;
    foreach (BoughtGameProductVO bought in UserModel.Instance.UserProfileVo.ProductsOwnedList)
      if (bought.CategoryId == CATEGORY_PIGGY) broken = Math.Max(broken, bought.PurchaseTier);
    return [Choose(piggies, Math.Min(OfferedTier(CATEGORY_PIGGY), broken + 1))];
  }

  private static int OfferedTier(string categoryId) =>
    AllDefinitions.InAppPurchases.GetOfferedTier(categoryId, UserModel.Instance.UserProfileVo.PlayerPurchaseTier);

  private static List<GameProductVo> ByTier(string categoryId) =>
    [.. AllDefinitions.InAppPurchases.GetAllGameProducts().Where(product => product.CategoryId == categoryId).OrderBy(product => product.PurchaseTier)];

  private static GameProductVo Choose(List<GameProductVo> products, int tier) =>
    products.Find(product => product.PurchaseTier >= tier) ?? products[^1];
}
