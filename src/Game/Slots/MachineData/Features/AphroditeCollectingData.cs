/*
 * Carries the chances per cylinder and, for each symbol type, a chance and the bet multiplier that
 * goes with collecting it. Transfer hands over the base's Type first and then its own fields, in
 * one order that reading and writing share.
 */
namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>How often symbols to collect land, and what a full set pays.</summary>
public sealed class AphroditeCollectingData : CollectingData {
  public float ChanceToDropPerCylinder;
  public float ChanceToDisplayPerCylinder;
  public int NumberOfCollectsPerItem = 10;
  public List<SymbolChanceDef> SymbolDropChance = [];

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref ChanceToDropPerCylinder);
    stream.Field(ref ChanceToDisplayPerCylinder);
    stream.Field(ref NumberOfCollectsPerItem);
    stream.Field(ref SymbolDropChance!);
  }

  public sealed class SymbolChanceDef : IMachineRecord {
    public int SymbolType;
    public float Chance;
    public double BetMultiplierSymbolCollected;

    public void Transfer(RecordStream stream) {
      stream.Field(ref SymbolType);
      stream.Field(ref Chance);
      stream.Field(ref BetMultiplierSymbolCollected);
    }
  }
}
