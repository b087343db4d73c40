using Morvane.Game.App.Currencies;
using Morvane.Game.App.PiggyBank;
using Morvane.Game.Data.Products;
using Morvane.Game.Outside.Store;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Piggy;
using Morvane.Game.Shop.Rewards;
using Morvane.Game.Slots.Outcome;
using static Morvane.Game.Data.Products.ProductCategoryIds;

namespace Morvane.Game.Shop.Products;

public static partial class PurchaseHelper {
  private const float CountSeconds = .4f;

  public static readonly Signal<BoughtGameProductVO> SIGNAL_PURCHASE_SUCCESS = new();

  /// <summary>Whether the player has got what a receipt stands for.</summary>
  public static bool IsDelivered(string purchaseToken) =>
    purchaseToken != "" && Profile.ProductsOwnedList.Exists(bought => bought.Token == purchaseToken);

  /// <summary>Gives the player what he paid for. Goods and receipt are on the disk together before anything is shown or told.</summary>
  /// <param name="callback">Null for a purchase that nobody waits for: it is shown when the player is free.</param>
  /// <param name="missedCoins">What it has already brought in another profile of the player; 0 for a new purchase.</param>
  public static void ProcessValidPurchase(GameProductVo product, Action<string, bool>? callback, string purchaseToken, long missedCoins = 0) {
    long coinsBefore = ProfileHelper.GetSoftCurrency();
    long credits = missedCoins > 0 ? missedCoins : CoinsOf(product);
    // Whoever saves the profile at the first news of the coins saves the receipt with them.
    BoughtGameProductVO bought = Record(product, credits, purchaseToken);
    Action? show = null;
    if (missedCoins == 0) show = Give(product, credits, isAwaited: callback is not null);
    else AddCoins(credits);
    if (credits != 0) BrainScript.TrackRealPaymentAddCredit(credits);
    RefreshPurchaseTier(product);
    DrawNextBonus(product.CategoryId);

    UserModel.Instance.SaveUserProfile(forceCloud: true, onDisk: () => {
      if (callback is not null) show?.Invoke();
      else if (show is not null) ScreenHolder.Instance.ShowWhenFree(delay: 0, show);
      TrackPayment(bought, coinsBefore);
      callback?.Invoke(product.GameProductId, true);
      SIGNAL_PURCHASE_SUCCESS.Dispatch(bought);
    });
  }

  /// <summary>After a login: gives what was bought in a profile that this one has replaced. One popup shows all its coins.</summary>
  public static void DeliverMissed() {
    long coins = 0;
    foreach (BoughtGameProductVO receipt in Profile.MissedPurchases.ToArray()) {
      if (GetGameProductById(receipt.GameProductId) is not { } product) continue;
      // Within the same write: the goods, their receipt, and that nothing is missing any more.
      Profile.MissedPurchases.Remove(receipt);
      if (IsDelivered(receipt.Token)) continue;
      ProcessValidPurchase(product, callback: null, receipt.Token, receipt.Coins);
      coins += receipt.Coins;
    }
    if (coins > 0) UserModel.Instance.SaveUserProfile(forceCloud: true, onDisk: () =>
      ScreenHolder.Instance.ShowWhenFree(delay: 0, () => PurchaseRewardPopupView.Show(coins)));
  }

  public static void ProcessFailedPurchase(GameProductVo product, Action<string, bool>? callback) =>
    callback?.Invoke(product.GameProductId, false);

  /// <summary>
  /// Returns what shows the player his goods; null when whoever sold them does that. Coins fly to the balance when he collects them, so
  /// it doesn't show them before.
  /// </summary>
  private static Action? Give(GameProductVo product, long credits, bool isAwaited) {
    switch (product.CategoryId) {
      case CATEGORY_PIGGY:
        int piggy = PiggyBankHelper.GetPiggyIndexDefinition();
        PiggyBankHelper.BreakPiggy(credits);
        return () => ScreenHolder.Instance.ShowScreen<PigyCrashView>(view => view.SetParams(credits, piggy));
      case CATEGORY_OFFER_EXTRA_CURRENCY:
        long gems = GetGemsValue();
        ProfileHelper.AddCurrencyById(CurrencyID.EXTRA_CURRENCY_1, gems);
        return () => ScreenHolder.Instance.ShowScreen<PurchaseExtraCurrencyRewardPopupView>(view => view.SetParams(gems));
      case CATEGORY_RESPIN or CATEGORY_OFFER_DEAL_OF_FUN or CATEGORY_OFFER_BUILDING or CATEGORY_OFFER_JOCKER_FRIEND:
        PaidGoods.Note(product);
        return isAwaited ? null : () => PaidGoods.Deliver(product);
      case CATEGORY_OFFER_ANGEL_BOX when isAwaited:
        ProfileHelper.AddSoftCurrency(credits, CurrencyDispatcher.DEFAULT, onlyRealCurrency: true, CountSeconds);
        return null;
      default:
        return credits > 0 ? GiveCoins(credits) : null;
    }
  }

  private static Action GiveCoins(long credits) {
    AddCoins(credits);
    return () => PurchaseRewardPopupView.Show(credits);
  }

  private static void AddCoins(long credits) =>
    ProfileHelper.AddSoftCurrency(credits, CurrencyDispatcher.SHOP_CREDITS, onlyRealCurrency: true, CountSeconds);

  // The golden wheel's value is only the base of what its fields pay.
  private static long CoinsOf(GameProductVo product) =>
    product.CategoryId == CATEGORY_OFFER_DEAL_OF_FUN ? 0 : GetCreditsValueByGameProductId(product, getOnlyBaseIntervalValue: false);

  private static void TrackPayment(BoughtGameProductVO bought, long coinsBefore) {
    StoreProduct? ware = PurchaseScript.Instance.ProductFactory.GetPurchaseProductById(bought.PurchaseProductId)?.StoreProduct;
    AnalyticsWrapper.TrackRealPayment(
      "AndroidStore", bought.Token, bought.PurchaseProductId, bought.GameProductId,
      ware?.Currency ?? "USD", ware?.Price ?? bought.BasePrice, bought.BasePrice, coinsBefore);
  }

  private static BoughtGameProductVO Record(GameProductVo product, long coins, string purchaseToken) {
    var bought = new BoughtGameProductVO {
      GameProductId = product.GameProductId,
      PurchaseProductId = product.PurchaseProductId,
      CategoryId = product.CategoryId,
      BasePrice = GetBasePriceDynamicByGameProductId(product.GameProductId),
      PurchaseTier = product.PurchaseTier,
      Session = Profile.SessionCounter,
      ImpressionBuySomethingNumber = Profile.ImpressionBuySomethingCounter,
      Token = purchaseToken,
      Coins = coins,
    };
    Profile.ProductsOwnedList.Add(bought);
    Profile.ImpressionsToDecreasePurchaseTier = AllDefinitions.InAppPurchases.IMPRESSSIONS_PURCHASE_TIER_DECREASE;
    Profile.SpinsAfterPurchaseCounter = AllDefinitions.PlayerRideOld.LOOSE_BRAIN_OFF_SPINS_AFTER_PURCHASE;
    Profile.Save(byPlayer: true);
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
    if (Profile.ProductsOwnedList.Count(bought => bought.ImpressionBuySomethingNumber >= recent) >= limits.TRANSACTIONS_PURCHASE_TIER_INCREASE)
      Profile.PlayerPurchaseTier++;
  }
}
