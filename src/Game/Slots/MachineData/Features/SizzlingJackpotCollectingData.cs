/*
 * Adds the symbol types of the minor, major and grand jackpots to the collecting record, handed
 * over after the base's Type.
 */
namespace Morvane.Game.Slots.MachineData.Features;

/// <summary>The symbols that fill the three jackpots.</summary>
public sealed class SizzlingJackpotCollectingData : CollectingData {
  public int MinorSymbol;
  public int MajorSymbol;
  public int GrandSymbol;

  public override void Transfer(RecordStream stream) {
    base.Transfer(stream);
    stream.Field(ref MinorSymbol);
    stream.Field(ref MajorSymbol);
    stream.Field(ref GrandSymbol);
  }
}
