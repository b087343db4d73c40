namespace Morvane.Game.Outside.Store;

/// <summary>A store that sells the products of a catalogue. Its answers come on the game's thread.</summary>
public interface IStore {
  /// <summary>Asks for the store's own prices. What was paid for in an earlier run and not delivered comes right after them.</summary>
  void Open(IReadOnlyList<StoreProduct> catalogue, IStoreListener listener);

  /// <summary>Lets the player pay. The next order may come when this one was answered.</summary>
  void Buy(StoreOrder order);

  /// <summary>The player has his goods for good.</summary>
  void Confirm(StorePurchase purchase);
}

/// <summary>Hears from the store.</summary>
public interface IStoreListener {
  void OnInitialized(IReadOnlyList<StoreProduct> products);

  void OnInitializeFailed(string reason);

  /// <summary>Something was paid for. It comes again at every start until it is confirmed.</summary>
  void ProcessPurchase(StorePurchase purchase);

  void OnPurchaseFailed(StoreOrder order, string reason);
}

/// <summary>A product at its price.</summary>
/// <param name="PriceText">The price as the player reads it.</param>
public sealed record StoreProduct(string Id, string PriceText, double Price, string Currency);

/// <param name="Payload">Comes back with the purchase.</param>
/// <param name="Title">What the player is told that he buys.</param>
/// <param name="Picture">And what he is shown.</param>
public sealed record StoreOrder(string ProductId, string Payload, string Title, string Picture);

/// <summary>A receipt.</summary>
public sealed class StorePurchase {
  public string ProductId = "";
  public string Payload = "";

  /// <summary>No two purchases share one. Who holds it can ask the store about the purchase, so it is never logged.</summary>
  public string Token = "";
}
