namespace Morvane.Game.Shop.Products;

/// <summary>What a product costs and brings now.</summary>
/// <param name="PriceSale">The old price, crossed out beside the new one; empty for none.</param>
public readonly record struct PriceInfo(string Price, string PriceSale, long CoinsValue) {
  public string CoinsValueString => StringHelper.FormatCurrency(CoinsValue, prefix: false);
}
