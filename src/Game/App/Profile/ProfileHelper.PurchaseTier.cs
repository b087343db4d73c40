using Morvane.Game.Data.Products;

namespace Morvane.Game.App.Profile;

public static partial class ProfileHelper {
  /// <summary>How dear the things are that the player is offered.</summary>
  public static int GetCurrentPurchaseTier() => Profile.PlayerPurchaseTier;

  /// <summary>The player has been shown something to buy. After several times without a purchase he is offered cheaper things.</summary>
  public static void AddImpressionBuySomething() {
    UserProfileVo profile = Profile;
    InAppPurchases shop = AllDefinitions.InAppPurchases;
    profile.ImpressionBuySomethingCounter++;
    profile.ImpressionsToDecreasePurchaseTier--;
    long lastPurchase = profile.ProductsOwnedList.Count > 0 ? profile.ProductsOwnedList[^1].ImpressionBuySomethingNumber : 0;
    bool hasBoughtLately = profile.ImpressionBuySomethingCounter - lastPurchase < shop.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
    if (!hasBoughtLately && profile.ImpressionsToDecreasePurchaseTier <= 0) {
      profile.ImpressionsToDecreasePurchaseTier = shop.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
      profile.PlayerPurchaseTier = (int)Math.Round((double)(shop.PURCHASE_TIER_DECREASE_PERCENT_MAX * profile.PlayerPurchaseTier));
    }
    profile.Save();
  }
}
