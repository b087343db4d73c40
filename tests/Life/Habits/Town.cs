using Morvane.Game.City;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.Data;

namespace Morvane.Life.Habits;

/// <summary>What is still to be done in the city, the cheapest first. Of each kind of decoration one is enough.</summary>
public static class Town {
  public static bool IsFinished =>
    BuildingCatalogue.Buildings.All(row => CityHelper.GetCount(row._BuildingDefinitionId) > 0) && ToRaise(int.MaxValue).Count == 0;

  public static BuildingVO? AnyDecoration => BuildingFactory.GetBuildingVo().Find(house => BuildingFactory.DefinitionOf(house).IsDecoration);

  public static List<BuildingDefinition> ToBuy(int level) => [.. BuildingCatalogue.Buildings
    .Where(row => row._ShowInShop && row._Category != BuildingDefinition.Category.NoDisplayedAtShop && row._UnlockOnPlayerLevel <= level)
    .Where(row => CityHelper.GetCount(row._BuildingDefinitionId) == 0).OrderBy(row => row.NewPrice)];

  public static List<BuildingVO> ToRaise(int level) => [.. BuildingFactory.GetBuildingVo()
    .Where(house => PriceOf(house) is not null && (house.IsDestoroyed || level >= AllDefinitions.Onboarding.UPGRADE_BUILDING_FROM_LEVEL))
    .OrderBy(PriceOf)];

  /// <summary>Of the repair or the next level; null at the highest.</summary>
  public static long? PriceOf(BuildingVO house) => BuildingFactory.DefinitionOf(house) is var row
    && (house.IsDestoroyed || house.CurrentBuildingLevel < row._MaxLevel) ? row.GetNextPrice(house)[0]._Value : null;
}
