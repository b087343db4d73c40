namespace Morvane.Game.Foundation.Chance;

/// <summary>A value with its chance in a draw, or with the threshold from which it holds in a step table.</summary>
public sealed class ProbabilityItem<T> {
  public ProbabilityItem() { }

  public ProbabilityItem(double probability, T value) {
    Probability = probability;
    Value = value;
  }

  public double Probability { get; set; }
  public T Value { get; set; }
}
