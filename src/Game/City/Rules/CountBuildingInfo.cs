namespace Morvane.Game.City.Rules;

/// <summary>How many of each kind stand in a city.</summary>
public sealed class CountBuildingInfo(List<BuildingVO> buildings) {
  private readonly Dictionary<string, int> m_Counts = new(buildings.CountBy(building => building.BuildingDefinitionId));

  public int TotalBuilings { get; } = buildings.Count;

  public int Count(string buildingDefinitionId) => m_Counts.GetValueOrDefault(buildingDefinitionId);
}
