namespace Morvane.Game.City;

/// <summary>How every building with an income pays.</summary>
public static class InComeBuildingDefinition {
  /// <summary>Before a building's id this makes the id of its countdown.</summary>
  public const string PREFIX_TIME_ID = "timedCustomCome-";
  /// <summary>Seconds between two collections.</summary>
  public const float _Time = 10_800;
  /// <summary>The income of a building is paid in so many collections.</summary>
  public const float _CollectCoef = 4;
}
