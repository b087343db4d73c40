namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>What a symbol sounds like on one occasion.</summary>
public sealed class CylinderItemSoundData {
  public enum SoundType {
    Normal = 0,
    PreAnim = 1,
    OnCylinderStop = 2,
    /// <summary>One sound for each line of a win, so that they can climb.</summary>
    OnWinLineArrayIncremental = 3,
    /// <summary>One of them, drawn by lot.</summary>
    NormalRandom = 4,
    /// <summary>A wild acts, because it has made a win.</summary>
    Lead = 5,
  }

  public SoundType Type;
  /// <summary>The smallest number of symbols for which this is made.</summary>
  public int ItemsCount;
  public int SymbolType = DefaultCylinderItem.AllSymbolType;
  public List<SoundData> Sounds = [];
}

public sealed class SoundData {
  public string Id = "";
}
