namespace Morvane.Game.Slots.MachineData;

/// <summary>Keys of the notes that have a name of their own.</summary>
public static class PrototypeConsts {
  /// <summary>What the whole feature is to pay, in bets.</summary>
  public const int FeatureMultiplier = 1000;
}
