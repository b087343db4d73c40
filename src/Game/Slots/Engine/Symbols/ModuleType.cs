namespace Morvane.Game.Slots.Engine.Symbols;

/// <summary>Which part of a machine a symbol belongs to; it decides how the symbol looks and moves.</summary>
public enum ModuleType {
  Non = 0,
  Collecting = 1,
  FeatureGame = 2,
}
