namespace Morvane.Game.Data.Products;

/// <summary>Something that the game sells.</summary>
public sealed class GameProductVo(
  string gameProductId, string purchaseProductId, string categoryId, int purchaseTier, int baseValue, float percBonus,
  string saleProductId = ""
) {
  public string GameProductId = gameProductId;
  /// <summary>What the store charges for it; several products may share one.</summary>
  public string PurchaseProductId = purchaseProductId;
  public string CategoryId = categoryId;
  public int PurchaseTier = purchaseTier;
  /// <summary>How many times the family's amount of coins it holds.</summary>
  public int BaseValue = baseValue;
  /// <summary>What comes on top: 0.6 is 60 % more.</summary>
  public float PercBonus = percBonus;
  /// <summary>The store's product whose price is shown crossed out; empty for none.</summary>
  public string SaleProductId = saleProductId;
}
