namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>Free spins in which every bonus symbol stays and pays.</summary>
public sealed class LuckyFeatureGameData : FeatureGameData {
  public int BonusSymbolType;
  public double WinPerBonusFromCurrentBetMultiplier;
  public List<BonusSpinsDef> BonusSpins = [];
  public List<DesiredWilds> WildsDefinition = [];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref BonusSymbolType);
    stream.Field(ref WinPerBonusFromCurrentBetMultiplier);
    stream.Field(ref BonusSpins!);
    stream.Field(ref WildsDefinition!);
  }

  /// <summary>So many bonus symbols on the starting grid give so many free spins.</summary>
  public sealed class BonusSpinsDef : IMachineRecord {
    public int FreeSpins;
    public int BonusCount;

    public void Transfer(RecordStream stream) {
      stream.Field(ref FreeSpins);
      stream.Field(ref BonusCount);
    }
  }

  /// <summary>How many symbols the whole feature collects, how often, and in how many spins.</summary>
  public sealed class DesiredWilds : IMachineRecord {
    public int DesiredWildCount;
    public float Chance;
    public List<int> SpinsCount = [];

    public void Transfer(RecordStream stream) {
      stream.Field(ref DesiredWildCount);
      stream.Field(ref Chance);
      stream.Field(ref SpinsCount!);
    }
  }
}
