namespace Morvane.Game.Data.Products;

/// <summary>The best deal for players whose highest balance lies in this range.</summary>
public sealed class BestDealDefinition(string gameProductId, float multiplierMin, float multiplierMax) {
  public string GameProductId = gameProductId;
  public float MultiplierMin = multiplierMin;
  public float MultiplierMax = multiplierMax;
}
