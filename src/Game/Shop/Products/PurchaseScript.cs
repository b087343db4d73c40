using System.Collections;
using Morvane.Engine;
using Morvane.Game.Data.Products;
using Morvane.Game.Foundation;
using Morvane.Game.Outside;
using Morvane.Game.Outside.Store;
using Morvane.Game.Services.Analytics;
using Morvane.Game.Shop.Store;

namespace Morvane.Game.Shop.Products;

/// <summary>Orders products in the store, and delivers what was paid for.</summary>
public sealed class PurchaseScript : Component, IStoreListener {
  private const double RetrySeconds = 10;

  private readonly IStore _store = OutsideServices.Current.Store ?? new HouseStore();
  private Action<string, bool>? LastCallback;
  private int m_NumberOferInitialization;
  private double m_TimeToInicialize;

  public static PurchaseScript Instance { get; private set; }

  public PurchaseProductFactory ProductFactory = new();

  /// <summary>The store has answered: from now on it sells.</summary>
  public bool IsInitialized { get; private set; }

  /// <summary>What is being bought; null from the answer on.</summary>
  public GameProductVo? LastGameProduct { get; private set; }

  /// <summary>Asks the store until it answers. What was bought in an earlier run and not delivered comes then.</summary>
  public IEnumerator RepeatableInit() {
    while (true) {
      InitializePurchasing();
      TrackInitialization("tries");
      if (IsInitialized) yield break;
      yield return Wait.Seconds(RetrySeconds);
    }
  }

  /// <param name="callback">Told exactly once, with the product's id and whether it was bought; at once when the purchase can't start.</param>
  public void BuyProductById(string gameProductId, Action<string, bool>? callback) {
    // A quick second press finds the store at work.
    if (LastGameProduct != null) Refuse(null);
    else if (PurchaseHelper.GetGameProductById(gameProductId) is not { } product)
      Refuse("the product to buy is not defined in AllDefinitions.GetAllGameProducts().");
    else if (!IsInitialized) Refuse("Not initialized.");
    else if (ProductFactory.GetPurchaseProductById(product.PurchaseProductId) is not { StoreProduct: not null } ware)
      Refuse("the product is unknown to PurchaseProductFactory or to the store, or not available for purchase.");
    else {
      (LastGameProduct, LastCallback) = (product, callback);
      var (title, picture) = PurchaseHelper.Describe(product);
      _store.Buy(new(ware.StoreId, gameProductId, title, picture));
    }

    void Refuse(string? problem) {
      if (problem is not null) Report($"{problem} gameProductId: {gameProductId}", nameof(BuyProductById));
      callback?.Invoke(gameProductId, false);
    }
  }

  /// <summary>Only some phones' stores keep purchases to restore; ours brings what is undelivered by itself.</summary>
  public void RestorePurchases() => Report(IsInitialized
    ? $"RestorePurchases FAIL.Not supported on this platform.Current = {Environment.OSVersion.Platform}"
    : "RestorePurchases FAIL. Not initialized. ", nameof(RestorePurchases));

  public void OnInitialized(IReadOnlyList<StoreProduct> products) {
    IsInitialized = true;
    TrackInitialization("success");
    foreach (PurchaseProductVo product in ProductFactory.ProductList)
      product.StoreProduct = products.FirstOrDefault(known => known.Id == product.StoreId);
  }

  public void OnInitializeFailed(string reason) => TrackInitialization("failed", reason);

  /// <summary>The receipt alone says what to deliver, so a late one is right too, and one that comes again gives nothing.</summary>
  public void ProcessPurchase(StorePurchase purchase) {
    if (PurchaseHelper.GetGameProductById(purchase.Payload) is not { } product || !IsPaidWith(product, purchase)) {
      Report($"'{purchase.ProductId}' was paid for '{purchase.Payload}'", nameof(ProcessPurchase));
      if (IsAwaited(purchase.Payload)) Answer(purchase.Payload, isBought: false);
      return;
    }
    if (!PurchaseHelper.IsDelivered(purchase.Token)) {
      bool isAwaited = IsAwaited(product.GameProductId);
      if (!isAwaited) AnalyticsWrapper.TrackPurchaseRestored(product.PurchaseProductId, product.GameProductId);
      PurchaseHelper.ProcessValidPurchase(product, isAwaited ? Answer : null, purchase.Token);
    }
    UserModel.Instance.SaveUserProfile(forceCloud: true, onDisk: () => _store.Confirm(purchase));
  }

  public void OnPurchaseFailed(StoreOrder order, string reason) {
    if (!IsAwaited(order.Payload)) return;
    AnalyticsWrapper.TrackPurchaseFailed(LastGameProduct!.PurchaseProductId, LastGameProduct.GameProductId, reason);
    PurchaseHelper.ProcessFailedPurchase(LastGameProduct, Answer);
  }

  protected override void OnCreate() => Instance = this;

  private void InitializePurchasing() {
    if (IsInitialized) return;
    m_NumberOferInitialization++;
    m_TimeToInicialize = Clock.RealNow;
    _store.Open(
      [.. ProductFactory.ProductList.Select(ware => new StoreProduct(ware.StoreId, ware.BasePriceText, ware.BasePriceDynamic, "USD"))], this);
  }

  private void TrackInitialization(string info, string extendedInfo = "") =>
    AnalyticsWrapper.TrackPurchaseInicialized(info, m_NumberOferInitialization, (float)(Clock.RealNow - m_TimeToInicialize), extendedInfo);

  private bool IsPaidWith(GameProductVo product, StorePurchase purchase) =>
    ProductFactory.GetPurchaseProductById(product.PurchaseProductId)?.StoreId == purchase.ProductId;

  private bool IsAwaited(string gameProductId) => LastGameProduct?.GameProductId == gameProductId;

  /// <summary>Tells whoever waits; from now on another order may come.</summary>
  private void Answer(string gameProductId, bool isBought) {
    LastGameProduct = null;
    Once.Take(ref LastCallback)?.Invoke(gameProductId, isBought);
  }

  private static void Report(string problem, string method) =>
    Faults.Report(new InvalidOperationException($"/ error: {problem}"), $"{nameof(PurchaseScript)}/{method}");
}
