namespace Morvane.Game.Data.Products;

/// <summary>A field of a wheel that pays coins.</summary>
public sealed class WheelDefinition(int id, float probability, float baseCreditsMultiplicator) {
  public int _Id = id;
  public float _Probability = probability;
  public float _BaseCreditsMultiplicator = baseCreditsMultiplicator;
}
