using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>How a symbol moves on one occasion.</summary>
public sealed class CylinderItemAnimData {
  public enum AnimType {
    /// <summary>It is part of the win that is being shown.</summary>
    Normal = 0,
    /// <summary>A big win is about to be celebrated.</summary>
    PreAnim = 1,
    /// <summary>Others win, and it steps back.</summary>
    NonWin = 2,
    /// <summary>The win to which it belonged waits to be collected.</summary>
    Collect = 3,
  }

  public ModuleType Module;
  public AnimType AnimationType;
  /// <summary>The symbol for which this is made; -1 serves every one.</summary>
  public int SymbolType = DefaultCylinderItem.AllSymbolType;
  /// <summary>The smallest win, in bets, for which this is made.</summary>
  public float WinMultiplier;
  /// <summary>Whether the symbol's own picture stays visible.</summary>
  public bool DefaultImageEnabled = true;
  /// <summary>The factor of wilds for which this is made.</summary>
  public float JokerMultiplier = DefaultCylinderItem.DefaultJokerMultiplier;
  public float Duration = .3f;
  /// <summary>By how much each symbol of a line starts later than the one before.</summary>
  public float Delay = .2f;
  public int Repeats = 1;
  public List<ActivateObjectData> Animations = [];
  public List<AnimateObjectData> AnimateDefaultSo = [];
}

/// <summary>What is shown for as long as a symbol stands on the reel.</summary>
public sealed class CylinderItemDisplayData {
  public ModuleType Module;
  public int SymbolType = DefaultCylinderItem.AllSymbolType;
  public bool DefaultImageEnabled = true;
  public List<ActivateObjectData> Displays = [];
}

/// <summary>A part of the symbol that is switched on.</summary>
public sealed class ActivateObjectData {
  public SceneObject? ActivateObject;
}

/// <summary>Settings for one of the symbol's own effects.</summary>
public sealed class AnimateObjectData {
  public ScriptableData? PlayAnim;
}
