namespace Morvane.Game.Slots.MachineData;

/// <summary>A symbol on the reels of a machine.</summary>
public sealed class Symbol : IMachineRecord, IWeight {
  public string Name = "";
  public int Type;

  /// <summary>How many cells of a reel the symbol fills.</summary>
  public int Stack = 1;

  /// <summary>How often it rolls past, compared with the others.</summary>
  public int Weight = 1;

  public ESymbolRule Rule;

  /// <summary>On which reels it may roll past.</summary>
  public List<bool> IncludeInColumns = [];

  public bool IsStack => Stack > 1;

  public int GetWeight => Weight;

  public void Transfer(RecordStream stream) {
    stream.Field(ref Name);
    stream.Field(ref Type);
    stream.Field(ref Stack);
    stream.Field(ref Weight);
    stream.Field(ref Rule);
    stream.Field(ref IncludeInColumns!);
  }
}

public enum ESymbolRule {
  None = 0,
  OncePerColumn = 1,
}
