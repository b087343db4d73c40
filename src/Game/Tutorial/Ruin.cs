using Morvane.Game.City;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Rules;

namespace Morvane.Game.Tutorial;

/// <summary>One of the four ruins with which a city begins, and the two steps that lead to its repair.</summary>
public sealed record Ruin(string Name) {
  public string Id => $"Building{Name}";
  public string SceneStep => $"{TutorialSteps.Folder}TutorialRepair{Name}Scene";
  public string InfoboxStep => $"{TutorialSteps.Folder}TutorialRepair{Name}Infobox";

  public string? UniqId => CityHelper.GetFirstUniqId(Id);
  public bool IsDestroyed => UniqId is { } id && BuildingFactory.GetVO<BuildingVO>(id)!.IsDestoroyed;

  /// <summary>Only while the city is open.</summary>
  public Building? Building => UniqId is { } id ? CityBuilderGameLogic.Instance.m_BuildingOperations.GetBuilding(id) : null;
}
