/*
 * Rebuilds each building's cost and income from today's prices, pricing every step at the course
 * for the total spent so far, so the order of the buildings matters.
 */
namespace Morvane.Game.City.Rules;

public static partial class BuildingFactory {
  private const long StarterCourse = 20, Collections = 4;

  /// <summary>Once a profile: counts anew what every building has cost and earns, as if it had been built at today's prices.</summary>
  public static void MigrateNewEconomy() {
    if (Profile.CityBuildingsMigration) return;
    long total = 0;
    foreach (var building in GetBuildingVo()) {
      var row = DefinitionOf(building);
      var record = GetVO<IncomeBuildingVO>(building.UniqId);
      bool isStarter = row._BuildingDestroyed != null;
      long spent = row.NewPrice;
      if (record != null || !isStarter) total += spent;
      long income = spent * (isStarter ? StarterCourse : CityHelper.GetAverageCourse(total));
      for (int level = 1; level < building.CurrentBuildingLevel; level++) {
        long price = row.UpgradePrice(level);
        spent += price;
        total += price;
        income += price * CityHelper.GetAverageCourse(total);
      }
      building.SpentExtraCurrency = spent;
      // Rounds the share of one collection, so the whole divides evenly: 12,340 / 4 = 3,085
      // becomes 3,100, and 12,400 is stored.
      record?.CurrentIncome = (long)(MathHelper.RoundToSignificantDigits(income / Collections, 2) * Collections);
    }
    Profile.ExtraCurrency1Spent = total;
    Profile.CityBuildingsMigration = true;
  }
}
