namespace Morvane.Game.City.Catalogue;

/// <summary>One side of a kind of building: what it is, what it earns, what it shoots into the sky. All sides share one id.</summary>
public abstract class ABuildingDefinition(string buildingDefinitionId) {
  public readonly string _BuildingDefinitionId = buildingDefinitionId;
}
