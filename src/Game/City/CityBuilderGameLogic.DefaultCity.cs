namespace Morvane.Game.City;

public sealed partial class CityBuilderGameLogic {
  /// <summary>The town that a new player finds: four ruins to repair, and some green.</summary>
  public const string DEFAULT_CITY = """
    { "UniqIdCounter": 15, "_BuildingVOs": [
      { "UniqId": "BuildingBank-1", "BuildingDefinitionId": "BuildingBank", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "IsDestoroyed": true, "CurrentCourse": 20, "LayerIndex": 0, "LocalPositionX": 21.0000153, "OrderInLayer": 2.74700022 },
      { "UniqId": "BuildingChurch-2", "BuildingDefinitionId": "BuildingChurch", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "IsDestoroyed": true, "CurrentCourse": 20, "LayerIndex": 1, "LocalPositionX": -154.5, "OrderInLayer": 2.7390008 },
      { "UniqId": "BuildingSaloon-3", "BuildingDefinitionId": "BuildingSaloon", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "IsDestoroyed": true, "CurrentCourse": 20, "LayerIndex": 0, "LocalPositionX": -284.203156, "OrderInLayer": 2.7390008 },
      { "UniqId": "BuildingStore-4", "BuildingDefinitionId": "BuildingStore", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "IsDestoroyed": true, "CurrentCourse": 20, "LayerIndex": 1, "LocalPositionX": 191.277786, "OrderInLayer": 2.736001 },
      { "UniqId": "DecorBushInBloom-7", "BuildingDefinitionId": "DecorBushInBloom", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "SpentExtraCurrency": 1, "LayerIndex": 0, "LocalPositionX": -110.969414, "OrderInLayer": 0.75 },
      { "UniqId": "DecorLeafyTree2-8", "BuildingDefinitionId": "DecorLeafyTree2", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "SpentExtraCurrency": 3, "LayerIndex": 1, "LocalPositionX": -261.498871, "OrderInLayer": 0.7270003 },
      { "UniqId": "DecorTauntPoplar-9", "BuildingDefinitionId": "DecorTauntPoplar", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "SpentExtraCurrency": 5, "LayerIndex": 0, "LocalPositionX": 169.79425, "OrderInLayer": 0.747000039 },
      { "UniqId": "DecorGreenBush-10", "BuildingDefinitionId": "DecorGreenBush", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "SpentExtraCurrency": 1, "LayerIndex": 0, "LocalPositionX": -165.770142, "OrderInLayer": 0.748 },
      { "UniqId": "DecorThuja-11", "BuildingDefinitionId": "DecorThuja", "CurrentBuildingLevel": 1, "RecountCourse": true,
        "SpentExtraCurrency": 2, "LayerIndex": 1, "LocalPositionX": 293.11554, "OrderInLayer": 0.738000154 }
    ] }
    """;
}
