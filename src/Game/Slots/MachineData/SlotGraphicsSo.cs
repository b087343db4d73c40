namespace Morvane.Game.Slots.MachineData;

/// <summary>The symbols that a machine's reels can show.</summary>
public sealed class SlotGraphicsSo : IMachineRecord {
  public SymbolsData Symbols = new();

  public void Transfer(RecordStream stream) => Symbols.Transfer(stream);
}

public sealed class SymbolsData : IMachineRecord {
  public List<Symbol> Data = [];

  public void Transfer(RecordStream stream) => stream.Field(ref Data!);
}
