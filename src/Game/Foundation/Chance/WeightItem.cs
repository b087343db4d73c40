namespace Morvane.Game.Foundation.Chance;

/// <summary>A value with its weight in a draw.</summary>
public sealed class WeightItem<T>(int weight, T value) : IWeight {
  public T Value => value;
  public int GetWeight => weight;
}
