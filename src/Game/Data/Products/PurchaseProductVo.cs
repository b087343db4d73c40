using System.Globalization;
using Morvane.Game.Outside.Store;

namespace Morvane.Game.Data.Products;

/// <summary>Something that the store charges for.</summary>
public sealed class PurchaseProductVo(string productId, string storeId, float basePriceDynamic) {
  public string ProductId = productId;
  public string StoreId = storeId;
  /// <summary>Dollars, shown while the store names no price.</summary>
  public double BasePriceDynamic = basePriceDynamic;

  public string BasePriceText => string.Create(CultureInfo.InvariantCulture, $"${BasePriceDynamic:F2}");

  /// <summary>What the store says about it; null until the store is open, and when it doesn't sell this.</summary>
  public StoreProduct? StoreProduct;
}
