using Morvane.Game.Data.Products;

namespace Morvane.Game.Shop.Products;

/// <summary>
/// Goods that another floor hands out: a spin of a wheel, a building, the joker friend. The profile lists each from the payment
/// until it is taken, so one that a run didn't get to comes at the next start.
/// </summary>
public static class PaidGoods {
  private static Dictionary<string, Action<GameProductVo>>? _couriers;

  private static List<string> Waiting => UserModel.Instance.UserProfileVo.PaidGoods;

  /// <summary>A step of the start. The courier is called when the player is free, for goods of the family that no popup waits for.</summary>
  public static void SetCourier(string categoryId, Action<GameProductVo> courier) => (_couriers ??= [])[categoryId] = courier;

  /// <summary>Call it in the update in which the goods are given, and give them only if it answers true.</summary>
  public static bool Take(string gameProductId) {
    if (!Waiting.Remove(gameProductId)) return false;
    Ledger.Keep();
    return true;
  }

  /// <summary>After a login: brings what earlier runs have left.</summary>
  public static void DeliverAll() {
    foreach (string id in Waiting)
      if (PurchaseHelper.GetGameProductById(id) is { } product) ScreenHolder.Instance.ShowWhenFree(delay: 0, () => Deliver(product));
  }

  internal static void Note(GameProductVo product) => Waiting.Add(product.GameProductId);

  /// <summary>Without a courier the goods stay on the list.</summary>
  internal static void Deliver(GameProductVo product) {
    if (Waiting.Contains(product.GameProductId)) _couriers?.GetValueOrDefault(product.CategoryId)?.Invoke(product);
  }
}
