namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>Free spins that bonus symbols start: how many there are is drawn, and what each of them wins.</summary>
public abstract class BonusSpinsFeatureGameData : FeatureGameData {
  public int BonusSymbolType;
  public List<BonusSpinsDef> BonusSpins = [];
  public List<MultiplierChance> MultiplierChances = [];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref BonusSymbolType);
    stream.Field(ref BonusSpins!);
    stream.Field(ref MultiplierChances!);
  }

  /// <summary>So many bonus symbols on the starting grid give so many free spins.</summary>
  public sealed class BonusSpinsDef : IMachineRecord {
    public int FreeSpins;
    public int BonusCount;
    public float PercentageChance;

    public void Transfer(RecordStream stream) {
      stream.Field(ref FreeSpins);
      stream.Field(ref BonusCount);
      stream.Field(ref PercentageChance);
    }
  }

  /// <summary>What one free spin wins, and how often.</summary>
  public sealed class MultiplierChance : IMachineRecord {
    public float Multiplier;
    public float PercentageChance;

    public void Transfer(RecordStream stream) {
      stream.Field(ref Multiplier);
      stream.Field(ref PercentageChance);
    }
  }
}

/// <summary>Free spins of the deep-sea machine.</summary>
public sealed class DeepSeaFeatureGameData : BonusSpinsFeatureGameData;

/// <summary>Free spins of the jewellery machine.</summary>
public sealed class JewelleryFeatureGameData : BonusSpinsFeatureGameData;
