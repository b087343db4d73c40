using Morvane.Engine;

namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>What starts the free spins of the book machines, and what they are to pay.</summary>
public sealed class BooksFeatureGameData : FeatureGameData {
  public FeatureSymbol[] FeatureSymbols = [];
  public ProbabilityOfMultiplierHolder[] FeatureMultipliers = [];

  private ProbabilityItem<float>[]? _multipliers;

  /// <summary>The multipliers as items of a draw, made once.</summary>
  public ProbabilityItem<float>[] GetFeatureMultipliersProbabilityItems() => _multipliers ??= Shares();

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref FeatureSymbols);
    stream.Field(ref FeatureMultipliers);
  }

  /// <summary>They are drawn when the bet is taken, so chances that don't sum to 1 are reported and count as shares of their sum.</summary>
  private ProbabilityItem<float>[] Shares() {
    var possible = Array.FindAll(FeatureMultipliers, entry => entry.Chance > 0);
    float sum = possible.Sum(entry => entry.Chance);
    if (Math.Round(sum, 2) != 1) Faults.Report(new InvalidDataException($"Sum of Probabilities isn`t 1 != {Math.Round(sum, 2)}"), "machine data");
    return [.. possible.Select(entry => new ProbabilityItem<float>(entry.Chance / sum, entry.Multiplier))];
  }

  /// <summary>The multiplier that a whole feature pays, with its chance.</summary>
  public sealed class ProbabilityOfMultiplierHolder : IMachineRecord {
    public float Chance;
    public float Multiplier;

    public void Transfer(RecordStream stream) {
      stream.Field(ref Chance);
      stream.Field(ref Multiplier);
    }
  }
}

/// <summary>A symbol that starts the feature when enough of it stand in the grid.</summary>
public sealed class FeatureSymbol : IMachineRecord {
  public int Type;
  public int MinOccurance;

  public void Transfer(RecordStream stream) {
    stream.Field(ref Type);
    stream.Field(ref MinOccurance);
  }
}
