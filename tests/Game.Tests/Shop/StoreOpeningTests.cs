using Morvane.Game.Outside.Store;
using Morvane.Game.Shop.Products;

namespace Morvane.Tests.Game.Shop;

public sealed class StoreOpeningTests {
  [Fact]
  public void A_closed_store_is_asked_every_ten_seconds_and_then_names_the_prices_that_it_knows() {
    using var data = new DataFolder();
    var store = new LateStore();
    using var game = new StartedGame(data.Path, new() { Store = store }).ToMenu();
    PurchaseScript.Instance.BuyProductById("SHOP_ITEM_1", callback: null);
    Assert.Contains("Not initialized. gameProductId: SHOP_ITEM_1", Assert.Single(game.Reports));
    game.Run(12);
    Assert.Equal((2, "$0.99"), (store.Attempts, PurchaseHelper.GetLocalizedPriceString("SHOP_ITEM_1")));

    game.Run(30);
    Assert.Equal(["failed", "tries", "failed", "tries", "success", "tries"], data.Logged("calls.log", "purchase_initialized", "info"));
    Assert.Equal(["1,09 €", "$4.99", ""], new[] { "SHOP_ITEM_1", "SHOP_ITEM_2", "NOTHING" }.Select(PurchaseHelper.GetLocalizedPriceString));
    Assert.Contains("NOTHING - purchaseProduct is null", game.Reports[^1]);
  }

  /// <summary>Opens at the third attempt, and sells one product.</summary>
  private sealed class LateStore : IStore {
    public int Attempts;

    public void Open(IReadOnlyList<StoreProduct> catalogue, IStoreListener listener) {
      if (++Attempts < 3) listener.OnInitializeFailed("PurchasingUnavailable");
      else listener.OnInitialized([new(catalogue[0].Id, "1,09 €", 1.09, "EUR")]);
    }

    public void Buy(StoreOrder order) => Assert.Fail("Nothing may be ordered.");

    public void Confirm(StorePurchase purchase) => Assert.Fail("Nothing was bought.");
  }
}
