namespace Morvane.Game.Shop.Products;

/// <summary>A finished purchase, as the profile keeps it.</summary>
public sealed class BoughtGameProductVO {
  public string GameProductId = "";
  public string PurchaseProductId = "";
  public string CategoryId = "";
  public double BasePrice;
  public int PurchaseTier;
  public int Session;
  public long ImpressionBuySomethingNumber;
  public string Token = "";

  /// <summary>What it has brought; earlier versions of the game left it at 0.</summary>
  public long Coins;
}
