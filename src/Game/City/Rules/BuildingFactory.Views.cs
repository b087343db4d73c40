/*
 * Creates the scene objects of the city from layouts. CreateBuilding joins a catalogue row to a
 * fresh Building and dresses it for a level or as a ruin; CreateInfoBox picks a layout by type and
 * hangs it under the given parent.
 */
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Cards;
using Morvane.Game.City.Catalogue;

namespace Morvane.Game.City.Rules;

public static partial class BuildingFactory {
  /// <summary>
  /// These paths must match the layouts' places, for the compiler can't check them.
  /// </summary>
  public const string
    PrefabBuilding = "Prefabs/CityBuilder/Building",
    PrefabBuildingParticle = "Prefabs/CityBuilder/ParticleBuilding",
    ParticlesBuildingAccept = "Prefabs/CityBuilder/ParticlesBuildingAccept",
    PrefabBuildingConsoleteText = "Prefabs/CityBuilder/ConsoleteText",
    PrefabBuildingCurrencyText = "Prefabs/CityBuilder/CurrencyText",
    PrefabBuildingFireworks = "Prefabs/CityBuilder/Fireworks2",
    PrefabBuildingInGameButtonCoin = "Prefabs/CityBuilder/InGameButtonCoin",
    PrefabBuildingCollectFreeCoins = "Prefabs/CityBuilder/InGameCollectFreeCoins",
    PrefabBuildingInGameReminingTimeInfo = "Prefabs/CityBuilder/InGameReminingTimeInfo",
    PrefabBuildingInGameButtonRecomendPointer = "Prefabs/CityBuilder/InGameButtonRecomendPointer",
    PrefabBuildingInGameButtonUpgrade = "Prefabs/CityBuilder/InGameButtonUpgrade";

  /// <summary>The view of a building at an upgrade level, or of its ruin.</summary>
  public static Building CreateBuilding(string buildingId, int upgrade, bool isDestroyed) {
    // The id must be in the catalogue, so Init has to come first.
    var row = GetDefinition<BuildingDefinition>(buildingId)!;
    var building = Layouts.Create(PrefabBuilding).Get<Building>()!;
    building.Object.Name = building._BuildingDefinitionId = buildingId;
    building._LayerDimenstion = row._LayerDimensionId;
    // LookAt chooses between the level's look and the ruin.
    building.Wear(row.LookAt(upgrade, isDestroyed));
    return building;
  }

  /// <summary>
  /// A type without a case of its own gets the classic box. Each layout must carry an
  /// AInfoBoxBuilding.
  /// </summary>
  public static AInfoBoxBuilding CreateInfoBox(BuildingDefinition.InfoboxType type, SceneObject parent) => Layouts.Create(type switch {
    BuildingDefinition.InfoboxType.FIREWORKS => "Prefabs/CityBuilder/InfoBoxes/InfoBoxBuildingFireworks",
    _ => "Prefabs/CityBuilder/InfoBoxes/InfoBoxBuildingClassic",
  }, parent).Get<AInfoBoxBuilding>()!;
}
