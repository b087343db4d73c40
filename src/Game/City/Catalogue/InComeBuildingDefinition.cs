namespace Morvane.Game.City.Catalogue;

/// <summary>How a building pays.</summary>
public class InComeBuildingDefinition(string id, float time, bool readyOnBuild, float collectCoef) : ABuildingDefinition(id) {
  /// <summary>Before a building's id this makes the id of its countdown.</summary>
  public const string PREFIX_TIME_ID = "timedCustomCome-";

  /// <summary>A building is small beside a city that earns so many times as much.</summary>
  public const long MINIMUM_MULITPLIER_INCOME = 10;

  /// <summary>Seconds between two collections.</summary>
  public readonly float _Time = time;

  /// <summary>A new building pays at once.</summary>
  public readonly bool _ReadyOnBuild = readyOnBuild;

  /// <summary>The income of a building is paid in so many collections.</summary>
  public readonly float _CollectCoef = collectCoef;
}
