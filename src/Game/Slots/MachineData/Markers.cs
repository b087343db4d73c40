namespace Morvane.Game.Slots.MachineData;

/// <summary>Numbers below 0 that stand in place of a multiplier, in the tables of wins and on the grids that bring more than lines.</summary>
public static class Markers {
  public const int FeatureStart = -1;
  public const int TigerEye = -10;
}
