namespace Morvane.Game.Slots.MachineData;

/// <summary>One prepared result of a spin: the whole grid, chosen before the reels move.</summary>
public sealed class WinPrototypeVo : IMachineRecord {
  public bool IsWin;

  /// <summary>What the grid pays, in bets; or one of the <see cref="Markers"/>.</summary>
  public float BetWinMultiplier;

  /// <summary>The symbols reel by reel, each reel from its lowest row up.</summary>
  public List<int> SymbolTypes = [];

  /// <summary>Notes on the grid. Absent and empty differ: some machines draw losing grids only among those without notes.</summary>
  public List<Parameter>? Parameters;

  public bool IsMarked(int marker) => Multipliers.AreEqual(BetWinMultiplier, marker);

  public float GetParameter(int key) {
    if (Parameters != null)
      foreach (var parameter in Parameters)
        if (parameter.Key == key) return parameter.Value;
    return 0;
  }

  public void SetParameter(int key, float value) {
    RemoveParameter(key);
    Parameters!.Add(new() { Key = key, Value = value });
  }

  public void RemoveParameter(int key) {
    EnsurePrametersInstance();
    var index = Parameters!.FindIndex(parameter => parameter.Key == key);
    if (index >= 0) Parameters.RemoveAt(index);
  }

  public void EnsurePrametersInstance() => Parameters ??= [];

  public override bool Equals(object? other) =>
    other is WinPrototypeVo grid && grid.IsWin == IsWin && Multipliers.AreEqual(grid.BetWinMultiplier, BetWinMultiplier)
    && grid.SymbolTypes.SequenceEqual(SymbolTypes)
    && (grid.Parameters == null ? Parameters == null : Parameters != null && grid.Parameters.SequenceEqual(Parameters));

  public override int GetHashCode() {
    var hash = new HashCode();
    foreach (var symbol in SymbolTypes) hash.Add(symbol);
    return hash.ToHashCode();
  }

  public void Transfer(RecordStream stream) {
    stream.Field(ref IsWin);
    stream.Field(ref BetWinMultiplier);
    stream.Field(ref SymbolTypes!);
    stream.Field(ref Parameters);
  }
}
