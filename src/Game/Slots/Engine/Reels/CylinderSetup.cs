using Morvane.Game.Slots.Engine.Symbols;
using Morvane.Game.Slots.MachineData;

namespace Morvane.Game.Slots.Engine.Reels;

/// <summary>What one reel shows during a spin: first the filler, then the column of the result, then one symbol that rests above it.</summary>
public sealed class CylinderSetup(DefaultCylinder cylinder, List<Symbol> availableSymbolsInColumn) {
  public readonly DefaultCylinder Cylinder = cylinder;

  /// <summary>The symbols that may serve as filler on this reel.</summary>
  public readonly List<Symbol> AvailableSymbolsInColumn = availableSymbolsInColumn;

  public readonly List<CylinderItemSetting> RotateItems = [];

  /// <summary>The lowest row first.</summary>
  public readonly List<CylinderItemSetting> FinalItems = [];

  public CylinderItemSetting? LastItem;

  public void FillDataToCylinder() => Cylinder.FillData(this);
}

/// <summary>One symbol of a strip. Machine modules may exchange it before the reels start.</summary>
public sealed class CylinderItemSetting(Symbol symbol) {
  public readonly Symbol Symbol = symbol;
  public int ItemType = symbol.Type;
  public int Stack = symbol.Stack;
  public ModuleType ModuleType;
}
