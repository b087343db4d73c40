using Morvane.Game.City.Catalogue;

namespace Morvane.Game.City.Rules;

/// <summary>What others ask of the city: what stands in it, what it earns and when.</summary>
public static partial class CityHelper {
  public static string? GetFirstUniqId(string buildingId) =>
    BuildingFactory.GetBuildingVo().Find(building => building.BuildingDefinitionId == buildingId)?.UniqId;

  public static int GetCount(string buildingDefinitionId) =>
    BuildingFactory.GetBuildingVo().Count(building => building.BuildingDefinitionId == buildingDefinitionId);

  /// <summary>A building of this kind that waits for its repair.</summary>
  public static BuildingVO? FindRuin(string buildingDefinitionId) =>
    BuildingFactory.GetBuildingVo().Find(building => building.IsDestoroyed && building.BuildingDefinitionId == buildingDefinitionId);

  public static CountBuildingInfo GetCountInfo() => new(BuildingFactory.GetBuildingVo());

  public static CityInfo GetCityInfo() {
    int buildings = 0, upgrades = 0, decorations = 0;
    foreach (var building in BuildingFactory.GetBuildingVo()) {
      if (BuildingFactory.DefinitionOf(building).IsDecoration) decorations++;
      else {
        if (!building.IsDestoroyed) buildings++;
        upgrades += building.CurrentBuildingLevel - 1;
      }
    }
    return new(Incomes.Sum(income => income.CurrentIncome), buildings, upgrades, decorations);
  }

  /// <summary>Whether the player's level opens a building in the shop and there is room for one more of it.</summary>
  public static bool IsOnSale(BuildingDefinition row) =>
    ProfileHelper.GetPlayerLevel() >= row._UnlockOnPlayerLevel && GetCount(row._BuildingDefinitionId) < row._TimesBuy;

  /// <summary>The dearest thing that the city's shop or an upgrade offers; of equally dear ones the first.</summary>
  public static CanSpendInfo? GetMostExpensiveCanSpendInfo() => BuildingFactory.AllAvaibaleSpending
    .Where(option => option._ExtraCurrency1 > 1 && !(option._IsIdDefinition && IsOnlyOffered(option._BuildingDefinitionId)))
    .MaxBy(option => option._ExtraCurrency1);

  /// <summary>How many times the player could pay for the dearest thing.</summary>
  public static double GetMostExpensCostExceeded() => GetMostExpensiveCanSpendInfo() is { } dearest
    ? ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: false) / dearest._ExtraCurrency1
    : 0;

  public static bool GetIsMostExpensCostExceeded() =>
    GetMostExpensCostExceeded() >= AllDefinitions.Onboarding.GET_MOST_EXPENS_COST_EXCEEDED_LIMIT;

  private static List<IncomeBuildingVO> Incomes => BuildingFactory.GetStorage()._IncomeBuildingVOs;

  private static bool IsOnlyOffered(string id) =>
    BuildingFactory.GetDefinition<BuildingDefinition>(id)!._Category == BuildingDefinition.Category.NoDisplayedAtShop;
}
