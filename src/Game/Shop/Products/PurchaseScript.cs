using System.Collections;
using System.Globalization;
using Morvane.Engine;
using Morvane.Engine.Scene;
using Morvane.Game.Data;
using Morvane.Game.Data.Products;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Store;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Store;

namespace Morvane.Game.Shop.Products;

/// <summary>Orders products in the store, and delivers what was paid for.</summary>
public sealed class PurchaseScript : Component, IStoreListener {
  private const double RetrySeconds = 10;

  private readonly IStore _store = OutsideServices.Current.Store ?? new HouseStore();

  public static PurchaseScript Instance { get; private set; }

  public PurchaseProductFactory ProductFactory = new();

  /// <summary>The store has answered: from now on it sells.</summary>
  public bool IsInitialized { get; private set; }

  /// <summary>What is being bought, and who waits for it.</summary>
  public GameProductVo? LastGameProduct { get; private set; }
  private Action<string, bool>? LastCallback;

  /// <summary>Asks the store until it answers. What was bought in an earlier run and not delivered comes then.</summary>
  public IEnumerator OpenStore() {
    StoreProduct[] catalogue = [.. ProductFactory.ProductList.Select(product => new StoreProduct(
      product.StoreId, string.Create(CultureInfo.InvariantCulture, $"${product.BasePriceDynamic:F2}"), product.BasePriceDynamic, "USD"))];
    while (!IsInitialized) {
      _store.Open(catalogue, this);
      if (!IsInitialized) yield return Wait.Seconds(RetrySeconds);
    }
  }

  /// <param name="callback">Told once, with the product's id and whether it was bought.</param>
  public void BuyProductById(string gameProductId, Action<string, bool>? callback) {
    // A quick second press finds the store at work.
    if (LastGameProduct != null) return;
    if (PurchaseHelper.GetGameProductById(gameProductId) is not { } product) {
      Report("the product to buy is not defined in AllDefinitions.GetAllGameProducts(). gameProductId: ");
      return;
    }
    if (!IsInitialized) {
      Report("Not initialized. gameProductId: ");
      return;
    }
    if (ProductFactory.GetPurchaseProductById(product.PurchaseProductId) is not { StoreProduct: not null } ware) {
      Report("the product is unknown to PurchaseProductFactory or to the store, or not available for purchase. gameProductId: ");
      return;
    }
    (LastGameProduct, LastCallback) = (product, callback);
    _store.Buy(new(ware.StoreId, gameProductId, PurchaseHelper.GetTitle(product)));

    void Report(string problem) =>
      Faults.Report(new InvalidOperationException($"/ error: {problem}{gameProductId}"), $"{nameof(PurchaseScript)}/{nameof(BuyProductById)}");
  }

  public void StoreOpened(IReadOnlyList<StoreProduct> products) {
    IsInitialized = true;
    foreach (PurchaseProductVo product in ProductFactory.ProductList) product.StoreProduct = products.FirstOrDefault(known => known.Id == product.StoreId);
  }

  public void StoreNotOpened(string reason) =>
    Faults.Report(new InvalidOperationException(reason), $"{nameof(PurchaseScript)}/{nameof(OpenStore)}");

  /// <summary>The receipt alone says what to deliver, so a late one is right too, and one that comes again gives nothing.</summary>
  public bool ProcessPurchase(StorePurchase purchase) {
    if (PurchaseHelper.GetGameProductById(purchase.Payload) is not { } product || !IsPaidWith(product, purchase)) {
      Faults.Report(new InvalidDataException($"'{purchase.ProductId}' was paid for '{purchase.Payload}'"), $"{nameof(PurchaseScript)}/{nameof(ProcessPurchase)}");
      return false;
    }
    var callback = AnswerTo(purchase.Payload);
    if (!PurchaseHelper.IsDelivered(purchase.Token)) PurchaseHelper.ProcessValidPurchase(product, callback, purchase.Token);
    return true;
  }

  public void PurchaseFailed(StoreOrder order, string reason) {
    AnalyticsWrapper.TrackPurchaseFailed(order.ProductId, order.Payload, reason);
    AnswerTo(order.Payload)?.Invoke(order.Payload, false);
  }

  protected override void OnCreate() => Instance = this;

  private bool IsPaidWith(GameProductVo product, StorePurchase purchase) =>
    ProductFactory.GetPurchaseProductById(product.PurchaseProductId)?.StoreId == purchase.ProductId;

  /// <summary>Whoever waits for this very product; from now on another order may come.</summary>
  private Action<string, bool>? AnswerTo(string gameProductId) {
    if (LastGameProduct?.GameProductId != gameProductId) return null;
    var callback = LastCallback;
    (LastGameProduct, LastCallback) = (null, null);
    return callback;
  }
}
