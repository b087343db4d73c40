namespace Morvane.Game.City;

/// <summary>The town that a new player finds: four ruins to repair, and some green.</summary>
public static class StartingCity {
  public static CityBuilderStorageVO Create() => new() {
    UniqIdCounter = 16,
    _BuildingVOs = [
      // Id, kind, ruin, coins of income for a gem, gems spent, layer, place in the layer, order
      Building("BuildingBank-1",     "BuildingBank",     true,  20, 0, 0,  21.0000153f,  2.74700022f),
      Building("BuildingChurch-2",   "BuildingChurch",   true,  20, 0, 1,      -154.5f,   2.7390008f),
      Building("BuildingSaloon-3",   "BuildingSaloon",   true,  20, 0, 0, -284.203156f,   2.7390008f),
      Building("BuildingStore-4",    "BuildingStore",    true,  20, 0, 1,  191.277786f,    2.736001f),
      Building("DecorBushInBloom-7", "DecorBushInBloom", false,  0, 1, 0, -110.969414f,        0.75f),
      Building("DecorLeafyTree2-8",  "DecorLeafyTree2",  false,  0, 3, 1, -261.498871f,   0.7270003f),
      Building("DecorTauntPoplar-9", "DecorTauntPoplar", false,  0, 5, 0,   169.79425f, 0.747000039f),
      Building("DecorGreenBush-10",  "DecorGreenBush",   false,  0, 1, 0, -165.770142f,       0.748f),
      Building("DecorThuja-11",      "DecorThuja",       false,  0, 2, 1,   293.11554f, 0.738000154f),
    ],
  };

  private static BuildingVO Building(
    string uniqId, string definitionId, bool isDestroyed, long course, long spentGems, int layer, float x, float order
  ) => new() {
    UniqId = uniqId,
    BuildingDefinitionId = definitionId,
    CurrentBuildingLevel = 1,
    IsDestoroyed = isDestroyed,
    CurrentCourse = course,
    SpentExtraCurrency = spentGems,
    LayerIndex = layer,
    LocalPositionX = x,
    OrderInLayer = order,
    RecountCourse = true,
  };
}
