using Morvane.Game.Foundation.Storage;
using Morvane.Game.Outside.Store;

namespace Morvane.Game.Shop.Store;

/// <summary>The store of this PC: a window that asks, and no money. It keeps each purchase until the game has delivered it.</summary>
public sealed class HouseStore : IStore {
  private const string ReceiptsKey = "StorePurchases";
  private const double LongestWait = 2;

  /// <summary>What can go wrong with a store on the network, for those who want to see it.</summary>
  public static bool Fails;

  /// <summary>Seconds until it answers.</summary>
  public static double Delay;

  private List<StorePurchase> _undelivered = [];
  private IReadOnlyList<StoreProduct> _products = [];
  private IStoreListener _listener = null!;

  public void Open(IReadOnlyList<StoreProduct> catalogue, IStoreListener listener) {
    (_products, _listener) = (catalogue, listener);
    _undelivered = SimpleLocalStorage.Get<List<StorePurchase>>(ReceiptsKey) ?? [];
    listener.OnInitialized(catalogue);
    foreach (StorePurchase purchase in _undelivered.ToArray()) listener.ProcessPurchase(purchase);
  }

  public void Buy(StoreOrder order) {
    StoreProduct product = _products.First(known => known.Id == order.ProductId);
    ScreenHolder.Instance.ShowScreen<StoreWindowView>(window => window.SetParams(order, product.PriceText, isBought => {
      if (isBought) Pay(order, window);
      else _listener.OnPurchaseFailed(order, "UserCancelled");
    }));
  }

  public void Confirm(StorePurchase purchase) {
    _undelivered.Remove(purchase);
    Keep();
  }

  private void Pay(StoreOrder order, StoreWindowView window) {
    bool fails = Fails;
    var purchase = new StorePurchase { ProductId = order.ProductId, Payload = order.Payload, Token = Guid.NewGuid().ToString("N") };
    if (!fails) {
      _undelivered.Add(purchase);
      Keep();
    }
    if (Delay > 0) CallBackManager.Instance.AddCallBack(Delay, Answer);
    else Answer();

    void Answer() {
      if (fails) {
        window.ShowFailure();
        _listener.OnPurchaseFailed(order, "PaymentDeclined");
      } else {
        // Not before the goods are on the disk: what lies beneath would show for a moment. A disk that fails holds them back, not the player.
        UserModel.Instance.SaveUserProfile(forceCloud: true, onDisk: window.EndPayment);
        CallBackManager.Instance.AddCallBack(LongestWait, window.EndPayment);
        _listener.ProcessPurchase(purchase);
      }
    }
  }

  private void Keep() => SimpleLocalStorage.Set(ReceiptsKey, _undelivered);
}
