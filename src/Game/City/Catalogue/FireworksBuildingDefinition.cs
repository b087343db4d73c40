namespace Morvane.Game.City.Catalogue;

/// <summary>How a new decoration shoots its fireworks: on which beat, of a bar of how many.</summary>
public sealed class FireworksBuildingDefinition(string id, string type, int synchronization, int timeInterval) : ABuildingDefinition(id) {
  public const string TYPE_A = "coins";

  public readonly string _Type = type;
  public readonly int _Synchronization = synchronization, _TimeInterval = timeInterval;
}
