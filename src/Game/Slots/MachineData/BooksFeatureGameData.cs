using Morvane.Game.Foundation.Chance;

namespace Morvane.Game.Slots.MachineData;

/// <summary>What starts the free spins of the book machines, and what they are to pay.</summary>
public sealed class BooksFeatureGameData : FeatureGameData {
  public FeatureSymbol[] FeatureSymbols = [];
  public ProbabilityOfMultiplierHolder[] FeatureMultipliers = [];

  private ProbabilityItem<float>[]? _multipliers;

  /// <summary>The multipliers as items of a draw, made once.</summary>
  public ProbabilityItem<float>[] GetFeatureMultipliersProbabilityItems() =>
    _multipliers ??= [.. FeatureMultipliers.Select(entry => new ProbabilityItem<float>(entry.Chance, entry.Multiplier))];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref FeatureSymbols);
    stream.Field(ref FeatureMultipliers);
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
