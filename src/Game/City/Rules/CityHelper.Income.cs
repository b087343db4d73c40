using Morvane.Game.City.Catalogue;

namespace Morvane.Game.City.Rules;

/// <summary>The upgrade that is meant: the next one, the one that was made last, or the one after the next.</summary>
public enum IncomeLevel { CURRENT, PREV, NEXT }

// "daily" asks for a building's whole income; otherwise the answer is what one collection pays.
public static partial class CityHelper {
  /// <summary>The coins of income that a gem buys on average, for one who has spent so many. It grows 4.3 times with every digit.</summary>
  public static long GetAverageCourse(double spentExtraCurrency) {
    double digits = Math.Log(spentExtraCurrency / (Economy.ECO_MULTIPLIER * 588_595L)) / Math.Log(10);
    return Math.Max(AllDefinitions.Economy.MINIMUM_COURSE, (long)Math.Round(8 + 192 * Math.Pow(4.3, digits)));
  }

  public static long GetAverageCourseFromUserProfile() =>
    GetAverageCourse(ProfileHelper.GetCurrencyById(CurrencyID.EXTRA_CURRENCY_1, spent: true));

  /// <summary>What a new building of a kind would earn.</summary>
  public static long GetIncomeInShop(ABuildingDefinition defintion, bool daily) {
    var record = BuildingFactory.GetBuildingDefinitionVo(defintion)!;
    return RoundIncome(BuildingFactory.DefinitionOf(record).NewPrice * record.UnlockCourse, record, daily);
  }

  public static long GetIncomeBuilding(string uniqId, bool daily) =>
    BuildingFactory.GetVO<IncomeBuildingVO>(uniqId) is { } record && IncomeOf(record) is { } income
      ? (long)(record.CurrentIncome / (daily ? 1 : income._CollectCoef))
      : 0;

  /// <summary>What an upgrade adds to the income.</summary>
  public static long GetIncerementIncomeBuilding(BuildingVO inBuildingVo, IncomeLevel type, bool daily) {
    int level = inBuildingVo.CurrentBuildingLevel + type switch { IncomeLevel.PREV => -1, IncomeLevel.NEXT => 1, _ => 0 };
    return RoundIncome(BuildingFactory.DefinitionOf(inBuildingVo).UpgradePrice(level) * inBuildingVo.CurrentCourse, inBuildingVo, daily);
  }

  /// <summary>By how many percent the next upgrade raises an income.</summary>
  public static long GetPecentGrowUpgrade(long baseIncome, BuildingVO inBuildingVo) =>
    baseIncome == 0 ? 0 : (long)((double)GetIncerementIncomeBuilding(inBuildingVo, IncomeLevel.CURRENT, daily: true) / baseIncome * 100);

  /// <summary>A building is sold for all that was spent on it.</summary>
  public static long GetSellValue(string uniqId) => BuildingFactory.GetVO<BuildingVO>(uniqId)!.SpentExtraCurrency;

  public static InComeBuildingDefinition? IncomeOf(BuildingIdVO record) =>
    BuildingFactory.GetDefinition<InComeBuildingDefinition>(record.BuildingDefinitionId);

  /// <summary>A collection is a round sum: of one digit while it is small, later of two.</summary>
  private static long RoundIncome(float income, BuildingIdVO record, bool daily) {
    if (IncomeOf(record) is not { _CollectCoef: var collections }) return 0;
    float collection = income / collections;
    long whole = (long)(MathHelper.RoundToSignificantDigits(collection, collection < Economy.ECO_MULTIPLIER * 1000 ? 1 : 2) * collections);
    return (long)(whole / (daily ? 1 : collections));
  }
}
