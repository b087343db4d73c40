namespace Morvane.Game.Slots.MachineData;

/// <summary>Keys of the notes that have a name of their own.</summary>
public static class PrototypeConsts {
  /// <summary>What the whole feature is to pay, in bets.</summary>
  public const int FeatureMultiplier = 1000;

  /// <summary>Kept for notes that machine files may carry; no other note may take their numbers.</summary>
  public const int IsChipChance = 1001, IsFeatureGame = 1002, IsFeatureHigh = 1003, IsFeatureLow = 1004, IsTigerEye = 1004;
  public const int Feature1 = 1005, Feature2 = 1006, Feature3 = 1007, NiceLoose = 1008;
}
