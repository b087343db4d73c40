namespace Morvane.Game.Slots.Engine;

public enum SpinType {
  NormalSpinStart = 0,
  /// <summary>Part of a feature game.</summary>
  FeaturedSpin = 1,
  /// <summary>Given as a reward.</summary>
  FreeSpinStart = 2,
}
