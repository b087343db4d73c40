namespace Morvane.Game.Slots.MachineData;

/// <summary>What one symbol pays, and how it takes part in wins.</summary>
public sealed class SymbolPayTable : IMachineRecord {
  public int ItemType;

  /// <summary>Pays of a line, rising by count: the machines read the first and the last entries by their place.</summary>
  public List<Occurance> ClassicOccurances = [];

  /// <summary>Pays of the symbol anywhere in the grid.</summary>
  public List<Occurance> ScatterOccurances = [];

  /// <summary>By what a line's win is multiplied when exactly so many of this wild stand in it.</summary>
  public List<Occurance> WildMulitpliers = [];
  /// <summary>A file may carry these; they pay nothing.</summary>
  public List<Occurance> WholeSlotMultipliers = [];

  /// <summary>Factor on every line win of a grid that shows nothing but this symbol.</summary>
  public float FullScreenMultiplier;

  public ESymbolType m_Type;

  /// <summary>The row of a symbol; none for one that pays nothing.</summary>
  public static SymbolPayTable? Of(int symbolType, List<SymbolPayTable> payTables) {
    foreach (var row in payTables)
      if (row.ItemType == symbolType) return row;
    return null;
  }

  public bool IsType(ESymbolType type) => (m_Type & type) == type;

  public void Transfer(RecordStream stream) {
    stream.Field(ref ItemType);
    stream.Field(ref ClassicOccurances!);
    stream.Field(ref ScatterOccurances!);
    stream.Field(ref WildMulitpliers!);
    stream.Field(ref WholeSlotMultipliers!);
    stream.Field(ref FullScreenMultiplier);
    stream.Field(ref m_Type);
  }

  /// <summary>So many symbols, so many bets.</summary>
  public sealed class Occurance : IMachineRecord {
    public int Count;
    public float Win;

    public void Transfer(RecordStream stream) {
      stream.Field(ref Count);
      stream.Field(ref Win);
    }
  }
}

[Flags]
public enum ESymbolType {
  Classic = 1,
  Scatter = 2,
  Wild = 4,
  FullScreen = 8,
}
