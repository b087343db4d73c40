using Morvane.Game.Shop.Products;
using Morvane.Game.Shop.Store;

namespace Morvane.Tests.Game.Shop;

/// <summary>What a player does at the store's window.</summary>
public static class Shopper {
  public static StoreWindowView Window => (StoreWindowView)ScreenHolder.Instance.GetScreenById<StoreWindowView>()!.Screen!;

  public static StartedGame ToStore(this StartedGame game) {
    game.ToMenu().RunUntil(() => PurchaseScript.Instance.IsInitialized);
    return game;
  }

  /// <summary>Pays for what was ordered, and waits for the answer.</summary>
  public static void Pay(this StartedGame game) {
    Window.BuyButton.Press();
    game.RunUntil(() => PurchaseScript.Instance.LastGameProduct is null);
  }
}
