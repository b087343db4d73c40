using Morvane.Game.App.Currencies;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.App.Profile;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation.Screens;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

public static partial class PurchaseHelper {
  private const float CountSeconds = .4f;

  /// <summary>Whether the player has got what a receipt stands for.</summary>
  public static bool IsDelivered(string purchaseToken) => purchaseToken != "" && Profile.ProductsOwnedList.Exists(bought => bought.Token == purchaseToken);

  /// <summary>Gives the player what he paid for. The goods and the receipt are stored together, before anything is shown.</summary>
  public static void ProcessValidPurchase(GameProductVo product, Action<string, bool>? callback, string purchaseToken) {
    long coinsBefore = ProfileHelper.GetSoftCurrency(), credits = GetCreditsValueByGameProductId(product, false);
    // Whoever saves the profile at the first news of the coins saves the receipt with them.
    BoughtGameProductVO bought = Record(product, purchaseToken);
    Action? show = Give(product, credits);
    RefreshPurchaseTier(product);
    UserModel.Instance.SaveUserProfile(true);
    show?.Invoke();

    PurchaseProductVo? ware = PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(product.PurchaseProductId);
    AnalyticsWrapper.TrackRealPayment(
      "HouseStore", purchaseToken, product.PurchaseProductId, product.GameProductId,
      ware?.StoreProduct?.Currency ?? "USD", ware?.StoreProduct?.Price ?? bought.BasePrice, bought.BasePrice, coinsBefore);
    callback?.Invoke(product.GameProductId, true);
  }

  /// <summary>Returns what shows the player his goods.</summary>
  private static Action? Give(GameProductVo product, long credits) {
    switch (product.CategoryId) {
      case CATEGORY_PIGGY:
        int piggy = PiggyBankHelper.GetPiggyIndexDefinition();
        PiggyBankHelper.BreakPiggy(credits);
        return () => ScreenHolder.Instance.ShowScreen<PigyCrashView>(view => view.SetParams(credits, piggy));
      case CATEGORY_OFFER_EXTRA_CURRENCY:
        long gems = GetGemsValue();
        ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, gems);
        return () => ScreenHolder.Instance.ShowScreen<PurchaseExtraCurrencyRewardPopupView>(view => view.SetParams(gems));
      // Its wheel pays.
      case CATEGORY_OFFER_DEAL_OF_FUN:
        return null;
      default:
        if (credits == 0) return null;
        ProfileHelper.AddSoftCurrency(credits, CurrencyDispatcher.SHOP_CREDITS, false, CountSeconds);
        return () => ScreenHolder.Instance.ShowScreen<PurchaseRewardPopupView>(view => view.SetParams(credits, "", true, null));
    }
  }

  private static BoughtGameProductVO Record(GameProductVo product, string purchaseToken) {
    var bought = new BoughtGameProductVO {
      GameProductId = product.GameProductId,
      PurchaseProductId = product.PurchaseProductId,
      CategoryId = product.CategoryId,
      BasePrice = PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(product.PurchaseProductId)?.BasePriceDynamic ?? 0,
      PurchaseTier = product.PurchaseTier,
      Session = Profile.SessionCounter,
      ImpressionBuySomethingNumber = Profile.ImpressionBuySomethingCounter,
      Token = purchaseToken,
    };
    Profile.ProductsOwnedList.Add(bought);
    Profile.ImpressionsToDecreasePurchaseTier = AllDefinitions.InAppPurchases.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
    Profile.SpinsAfterPurchaseCounter = AllDefinitions.PlayerRideOld.LOOSE_BRAIN_OFF_SPINS_AFTER_PURCHASE;
    Profile.Save();
    return bought;
  }

  /// <summary>The tier rises to what was bought, falls slowly towards cheaper products, and rises with frequent purchases.</summary>
  private static void RefreshPurchaseTier(GameProductVo product) {
    if (product.CategoryId == CATEGORY_RESPIN) return;
    InAppPurchases limits = AllDefinitions.InAppPurchases;
    int tier = Profile.PlayerPurchaseTier;
    if (tier < product.PurchaseTier) {
      Profile.PlayerPurchaseTier = product.PurchaseTier;
      return;
    }
    if (tier > product.PurchaseTier) {
      if (product.CategoryId is CATEGORY_PIGGY or CATEGORY_OFFER_BEST_DEAL) return;
      Profile.PlayerPurchaseTier = Math.Max((int)Math.Round(limits.PURCHASE_TIER_DECREASE_PERCENT_MAX * tier), product.PurchaseTier);
    }
    long recent = Profile.ImpressionBuySomethingCounter - limits.IMPRESSSIONS_PURCHASE_TIER_INCREASE;
    if (Profile.ProductsOwnedList.Count(bought => bought.ImpressionBuySomethingNumber >= recent) >= limits.TRANSACTIONS_PURCHASE_TIER_INCREASE) Profile.PlayerPurchaseTier++;
  }
}
