/*
 * Holds the fixed tables from which the city's buildings, decorations, incomes, fireworks and gem
 * courses are defined. The tables are joined by nothing but the id string: a building that earns
 * has a row in Buildings and its id in Incomes, and may have a course in ShopCourses. Nothing here
 * checks that they agree, so a new or changed id has to be carried through each table that names
 * it. Players' records keep the same id as BuildingDefinitionId, so renaming one has the effect of
 * taking the row out. The titles are only for display.
 */
using static Morvane.Game.City.Catalogue.BuildingDefinition;
using static Morvane.Game.City.Catalogue.BuildingDefinition.Category;

namespace Morvane.Game.City.Catalogue;

/// <summary>Everything that can stand in the city. A row that is taken out takes the building from every player who has it.</summary>
public static class BuildingCatalogue {
  /// <summary>
  /// BuildingBank, read as an example: on the western shelf from player level 1, up to level 15,
  /// price 100 growing by 1.37, with looks from levels 1, 5, 10 and 15; at level 7 it wears
  /// BuildingBankUpg2. The looks start at level 1 and their levels rise along the row. A row that
  /// sets _BuildingDestroyed makes every new building of its kind begin as a ruin. Titles repeat,
  /// as with Tree and Fountain, so only the id tells rows apart. A decoration's look is given in
  /// full and may differ from its id, as for DecorStreetLamp.
  /// </summary>
  public static readonly BuildingDefinition[] Buildings = [
    // Id, title, shelf, from player level, highest level, price, its growth a level, levels it costs at first,
    // and from which level on it has which look: the id with this ending
    new("BuildingBank",             "Bank",              BuildingWestern,      1, 15, 100,    1.37,  1, (1, "Upg1"), (5, "Upg2"), (10, "Upg3"), (15, "Upg4"))
      { _BuildingDestroyed = new(BUILDINGS + "BuildingBank") },
    new("BuildingChurch",           "Station",           BuildingWestern,      1, 15, 100,   1.238,  1, (1, "Upg1"), (5, "Upg2"), (15, "Upg3"))
      { _BuildingDestroyed = new(BUILDINGS + "BuildingChurch") },
    new("BuildingSaloon",           "Saloon",            BuildingWestern,      1, 15, 100,   1.215,  1, (1, "Upg1"), (5, "Upg2"), (15, "Upg3"))
      { _BuildingDestroyed = new(BUILDINGS + "BuildingSaloon") },
    new("BuildingStore",            "Town Hall",         BuildingWestern,      1, 15, 100,   1.181,  1, (1, ""), (5, "Upg1"), (15, "Upg2"))
      { _BuildingDestroyed = new(BUILDINGS + "BuildingStore0") },
    new("BuildingSheriff",          "Sheriff's Office",  BuildingWestern,     15, 15,  90,    1.23,  2, (1, "Upg1"), (5, "Upg2"), (15, "Upg3")),
    new("BuildingWildWest",         "Wild West",         BuildingWestern,     15, 15,  65,    1.26,  3, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingGlitterGirls",     "Glitter Girls",     BuildingWestern,     20, 15,  49,    1.25,  5, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingShip",             "Swinging Ship",     BuildingAmusement,   20, 15,  36,    1.19,  6, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingParisBalloon",     "Paris Balloon",     BuildingAmusement,   26, 15,  40,    1.25,  6, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingRockCafe",         "Rock Cafe",         BuildingAmusement,   32, 15,  33,   1.253,  7, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingLVTower",          "LV Tower",          BuildingAmusement,   40, 15,  30,    1.25,  8, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingHauntedMill",      "Haunted Mill",      BuildingAmusement,   50, 10,  14,   1.303, 11, (1, ""), (10, "Upg1")),
    new("BuildingCircusHotel",      "Circus Hotel",      BuildingAmusement,   70, 10,  16,  1.3766, 10, (1, ""), (10, "Upg1")),
    new("BuildingBigEye",           "Big Eye",           BuildingAmusement,   90, 10,  16,   1.304, 12, (1, ""), (10, "Upg1")),
    new("BuildingFountainHotel",    "Fountain Hotel",    BuildingAmusement,  150, 10,  13,   1.379, 12, (1, ""), (10, "Upg1")),
    new("BuildingChinaRed",         "Garden House",      BuildingChinatown,   26, 15,  24,     1.2,  8, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingChinaYellow",      "Pagoda Tower",      BuildingChinatown,   40, 15,   5,   1.239, 15, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingChinaDevil",       "Forbidden Palace",  BuildingChinatown,   70, 15,  10,   1.252, 13, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingChinaSand",        "Great Wall Fort",   BuildingChinatown,  110, 15,  10,   1.239, 15, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingChinaRoundTemple", "Temple of Heaven",  BuildingChinatown,  130, 10,   8,    1.29, 15, (1, ""), (10, "Upg1")),
    new("BuildingChinaGoldTemple",  "Golden Temple",     BuildingChinatown,  190, 10,   8,    1.31, 15, (1, ""), (10, "Upg1")),
    new("BuildingChinaLotosTemple", "Shaolin Temple",    BuildingChinatown,  230, 10,   8,  1.3465, 15, (1, ""), (10, "")),
    new("BuildingLilaDome",         "Lila Dome",         BuildingFuturistic, 130, 10,   3,  1.3045, 18, (1, ""), (10, "")),
    new("BuildingCrystalHouse",     "Crystal House",     BuildingFuturistic, 150, 10,   4,   1.302, 18, (1, ""), (10, "")),
    new("BuildingYellowGallery",    "Yellow Gallery",    BuildingFuturistic, 170, 10,   4,  1.3045, 18, (1, ""), (10, "")),
    new("BuildingGlassHouse",       "Glass House",       BuildingFuturistic, 190, 10,   5,  1.3045, 18, (1, ""), (10, "")),
    new("BuildingFuturum",          "Futurum",           BuildingFuturistic, 210, 10,   6,  1.3045, 18, (1, ""), (10, "")),
    new("BuildingOyaSuperMarket",   "Oya Supermarket",   BuildingFuturistic, 230, 10,   8, 1.28555, 18, (1, ""), (10, "")),
    new("BuildingBigOneMarket",     "Big One Market",    BuildingFuturistic, 250, 10,   7,  1.3045, 18, (1, ""), (10, "")),
    new("BuildingStatueOfLiberty",  "Statue of Liberty", BestOf,              32, 15,  19,   1.202, 10, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingEiffelTower",      "Eiffel Tower",      BestOf,              50, 10,  89,    1.36,  4, (1, ""), (10, "Upg1")),
    new("BuildingEmeraldPyramid",   "Emerald Pyramid",   BestOf,              90, 10,  10,     1.4, 10, (1, ""), (10, "Upg1")),
    new("BuildingSpiralTower",      "Spiral Tower",      BestOf,             110, 10,  10,   1.405, 11, (1, ""), (10, "")),
    new("BuildingColoseum",         "Colosseum",         BestOf,             170, 10,  10,  1.3879, 12, (1, ""), (10, "")),
    new("BuildingImperialHotel",    "Imperial Hotel",    BestOf,             210, 10,  10,    1.35, 13, (1, ""), (10, "")),
    new("BuildingSailHotel",        "Sail Hotel",        BestOf,             250, 10,   8,   1.351, 14, (1, ""), (10, "")),

    // Id, title, price, look
    new("DecorBushInBloom",       "Bush",           1, "DecorBushInBloom"),
    new("DecorGreenBush",         "Green Bush",     1, "DecorGreenBush"),
    new("DecorThuja",             "Thuja",          2, "DecorThuja"),
    new("DecorLeafyTree2",        "Tree",           3, "DecorLeafyTree2"),
    new("DecorTauntPoplar",       "Poplar",         5, "DecorTauntPoplar"),
    new("DecorLeafyTree1",        "Tree",           5, "DecorLeafyTree1"),
    new("DecorPalmTree",          "Palm Tree",     10, "DecorPalmTree"),
    new("DecorWhiteBench",        "White Bench",    1, "DecorWhiteBench"),
    new("DecorCityBench",         "City Bench",     3, "DecorCityBench"),
    new("DecorGreenBench",        "Green Bench",    3, "DecorGreenBench"),
    new("DecorModernBench",       "Modern Bench",   5, "DecorModernBench"),
    new("DecorStreetLampFloor",   "Garden Lamp",    3, "DecorstreetLampFloor"),
    new("DecorMiniLamp",          "Mini Lamp",      5, "DecorMiniLamp"),
    new("DecorStreetLamp",        "Street Lamp",    8, "DecorstreetLamp"),
    new("DecorSmallFountain",     "Fountain",      10, "DecorSmallFountain"),
    new("DecorClassicalFountain", "Fountain",      20, "DecorClassicalFountain"),
    new("DecorMediumFence",       "Medium Fence",   5, "DecorMediumFence"),
    new("DecorGlassFence",        "Glass Fence",    1, "DecorGlassFence"),
    new("DecorColumn1",           "Port Column",    2, "DecorColumn2"),
    new("DecorColumn2",           "Castle Column",  3, "DecorColumn1"),
    new("DecorDumpster1",         "Dumpster",       2, "DecorDumpster1"),
    new("DecorBalanceStones",     "Stacked Stones", 5, "DecorBalanceStones"),
    new("DecorBigStatue",         "Big Statue",    20, "DecorBigStatue"),
    new("DecorBilboard",          "Billboard",     10, "DecorBilboard"),
    new("DecorHydrant",           "Hydrant",        3, "DecorHydrant"),
    new("DecorPhoneBooth",        "Phone Booth",    8, "DecorPhoneBooth"),
    new("DecorDestinationArrows", "Signpost",       5, "DecorDestinationArrows"),

    // These come as offers
    new("BuildingCastle",           "Castle",            NoDisplayedAtShop,    1, 15,  66,     1.3,  5, (1, ""), (5, "Upg1"), (15, "Upg2")),
    new("BuildingAirport",          "Airport",           NoDisplayedAtShop,    1, 15, 110,    1.21, 10, (1, ""), (5, "Upg1"), (15, "Upg2")),
  ];

  /// <summary>Every building pays every three hours, a quarter of its income each time. Ids of mere looks can never be placed.</summary>
  public static readonly InComeBuildingDefinition[] Incomes = Array.ConvertAll([
    "BuildingBank", "BuildingChurch", "BuildingSaloon", "BuildingSheriff", "BuildingBankUpg1", "BuildingChurchUpg1",
    "BuildingSaloonUpg1", "BuildingSheriffUpg1", "BuildingStore", "BuildingStore0", "BuildingWildWest", "BuildingGlitterGirls",
    "BuildingShip", "BuildingParisBalloon", "BuildingRockCafe", "BuildingLVTower", "BuildingHauntedMill", "BuildingCircusHotel",
    "BuildingBigEye", "BuildingFountainHotel", "BuildingChinaRed", "BuildingChinaYellow", "BuildingChinaDevil", "BuildingChinaSand",
    "BuildingChinaRoundTemple", "BuildingChinaGoldTemple", "BuildingChinaLotosTemple", "BuildingLilaDome", "BuildingCrystalHouse",
    "BuildingYellowGallery", "BuildingGlassHouse", "BuildingFuturum", "BuildingOyaSuperMarket", "BuildingBigOneMarket",
    "BuildingStatueOfLiberty", "BuildingEiffelTower", "BuildingEmeraldPyramid", "BuildingSpiralTower", "BuildingColoseum",
    "BuildingImperialHotel", "BuildingSailHotel", "BuildingBankUpg2", "BuildingChurchUpg2", "BuildingSaloonUpg2", "BuildingSheriffUpg2",
    "BuildingStoreUpg1", "BuildingWildWestUpg1", "BuildingGlitterGirlsUpg1", "BuildingShipUpg1", "BuildingParisBalloonUpg1",
    "BuildingRockCafeUpg1", "BuildingLVTowerUpg1", "BuildingHauntedMillUpg1", "BuildingCircusHotelUpg1", "BuildingBigEyeUpg1",
    "BuildingFountainHotelUpg1", "BuildingChinaRedUpg1", "BuildingChinaYellowUpg1", "BuildingChinaDevilUpg1", "BuildingChinaSandUpg1",
    "BuildingChinaRoundTempleUpg1", "BuildingChinaGoldTempleUpg1", "BuildingStatueOfLibertyUpg1", "BuildingEiffelTowerUpg1",
    "BuildingEmeraldPyramidUpg1", "BuildingBankUpg3", "BuildingBankUpg4", "BuildingStoreUpg2", "BuildingWildWestUpg2",
    "BuildingGlitterGirlsUpg2", "BuildingShipUpg2", "BuildingParisBalloonUpg2", "BuildingRockCafeUpg2", "BuildingLVTowerUpg2",
    "BuildingChinaRedUpg2", "BuildingChinaYellowUpg2", "BuildingChinaDevilUpg2", "BuildingChinaSandUpg2", "BuildingStatueOfLibertyUpg2",
    "BuildingAirport", "BuildingAirportUpg1", "BuildingAirportUpg2", "BuildingCastle", "BuildingCastleUpg1", "BuildingCastleUpg2",
  ], (string id) => new InComeBuildingDefinition(id, time: 10_800, readyOnBuild: true, collectCoef: 4));

  /// <summary>The shop has no decoration of this id.</summary>
  public static readonly FireworksBuildingDefinition Fireworks =
    new("DecorFireworks", FireworksBuildingDefinition.TYPE_A, synchronization: 1, timeInterval: 5);

  /// <summary>Coins of income that a gem buys in a new building, where that doesn't depend on what the player has spent.</summary>
  public static readonly (string Id, long Course)[] ShopCourses = [
    ("BuildingSheriff", 20), ("BuildingWildWest", 20), ("BuildingShip", 20), ("BuildingGlitterGirls", 20), ("BuildingParisBalloon", 20),
    ("BuildingChinaRed", 22), ("BuildingRockCafe", 22), ("BuildingStatueOfLiberty", 24), ("BuildingLVTower", 24),
    ("BuildingChinaYellow", 22), ("BuildingHauntedMill", 28), ("BuildingEiffelTower", 24), ("BuildingCircusHotel", 30),
    ("BuildingChinaDevil", 26), ("BuildingBigEye", 40), ("BuildingEmeraldPyramid", 26), ("BuildingChinaSand", 30),
    ("BuildingSpiralTower", 30), ("BuildingChinaRoundTemple", 40), ("BuildingLilaDome", 40), ("BuildingFountainHotel", 50),
    ("BuildingCrystalHouse", 48), ("BuildingYellowGallery", 50), ("BuildingColoseum", 44), ("BuildingChinaGoldTemple", 50),
    ("BuildingGlassHouse", 60), ("BuildingFuturum", 70), ("BuildingImperialHotel", 50), ("BuildingChinaLotosTemple", 60),
    ("BuildingOyaSuperMarket", 70), ("BuildingBigOneMarket", 70), ("BuildingSailHotel", 60),
  ];
}
