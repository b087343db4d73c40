namespace Morvane.Game.City.Rules;

// A course is the coins of income that one gem buys. Dearer things get better courses, and all together meet the player's average.
public static partial class BuildingFactory {
  private const long NoOverride = -1;
  private const double MostAboveAverage = 1.1;

  private static Dictionary<(string Id, int Level), long> m_OverrideCourse = [];

  /// <summary>All ways to spend gems as of the last recount, the cheapest first.</summary>
  public static List<CanSpendInfo> AllAvaibaleSpending { get; private set; } = [];

  public static void PlayerLevelLevelUp(LevelUpVo levelInfo) => RecountCourcesBuilding();

  /// <summary>Fixes the course of a new building.</summary>
  public static void OverrideShopCourse(string buildingDefinitionId, long newCourse) {
    if (GetBuildingDefinitionVo(buildingDefinitionId) is { } record) (record.UnlockCourse, record.RecountCourse) = (newCourse, false);
  }

  /// <summary>Fixes the course that a recount gives to a building at a level.</summary>
  public static void AddOverrideCourse(string buildingId, int level, long course) => m_OverrideCourse[(buildingId, level)] = course;

  public static long GetOverrideCruse(string buildingId, int level) => m_OverrideCourse.GetValueOrDefault((buildingId, level), NoOverride);

  /// <summary>Gives a course to every way of spending that waits for one.</summary>
  public static void RecountCourcesBuilding() {
    List<CanSpendInfo> options = [.. Purchases().Concat(Upgrades()).OrderBy(option => option._ExtraCurrency1)];
    long least = AllDefinitions.Economy.MINIMUM_COURSE;
    (long Course, long Price)? measure = null;
    foreach (var option in options) {
      if (!option._RecountCourse) continue;
      long course;
      if (measure is var (lastCourse, lastPrice)) course = (long)((double)option._ExtraCurrency1 / lastPrice * lastCourse);
      else {
        course = FairCourse(option, options);
        // One that had to be lifted is no measure for the rest: the next one shares out anew what is left.
        if (course >= least) measure = (course, option._ExtraCurrency1);
        else course = least;
      }
      Settle(option, course);
    }
    AllAvaibaleSpending = options;
  }

  private static IEnumerable<CanSpendInfo> Purchases() {
    var counts = CityHelper.GetCountInfo();
    foreach (var row in GetUnlockedBuildings(startLevelInclusive: 0, Profile.PlayerLevel, filterCanPromo: false, filterShowInShop: false)) {
      string id = row._BuildingDefinitionId;
      int left = row._TimesBuy - counts.Count(id);
      if (left <= 0 || row._BuildingDestroyed != null || row.IsDecoration) continue;
      var record = GetBuildingDefinitionVo(row)!;
      yield return new() {
        _IsIdDefinition = true, _Id = id, _BuildingDefinitionId = id, _ExtraCurrency1 = row.NewPrice, _BuildingLevel = 1,
        _CountLeft = left, _Course = record.UnlockCourse, _RecountCourse = record.RecountCourse,
      };
    }
  }

  private static IEnumerable<CanSpendInfo> Upgrades() =>
    from building in GetBuildingVo()
    let row = DefinitionOf(building)
    where building.CurrentBuildingLevel != row._MaxLevel && !building.IsDestoroyed
    select new CanSpendInfo {
      _Id = building.UniqId, _BuildingDefinitionId = building.BuildingDefinitionId,
      _ExtraCurrency1 = row.UpgradePrice(building.CurrentBuildingLevel),
      _BuildingLevel = building.CurrentBuildingLevel, _CountLeft = 1, _Course = building.CurrentCourse, _RecountCourse = building.RecountCourse,
    };

  /// <summary>The course with which all options together would meet the average, if the open ones had courses in step with their prices.</summary>
  private static long FairCourse(CanSpendInfo option, List<CanSpendInfo> options) {
    long prices = 0, openSquares = 0, settled = 0;
    foreach (var other in options) {
      prices += other._ExtraCurrency1;
      if (other._RecountCourse) openSquares += (long)Math.Pow(other._ExtraCurrency1, 2);
      else settled += other._ExtraCurrency1 * other._Course;
    }
    long average = CityHelper.GetAverageCourseFromUserProfile();
    long fair = (long)((double)option._ExtraCurrency1 / openSquares * (average * prices - settled));
    return Math.Min(fair, (long)Math.Round(average * MostAboveAverage));
  }

  private static void Settle(CanSpendInfo option, long course) {
    long given = GetOverrideCruse(option._BuildingDefinitionId, option._BuildingLevel);
    (option._Course, option._RecountCourse) = (given == NoOverride ? course : given, false);
    if (option._IsIdDefinition) OverrideShopCourse(option._Id, option._Course);
    else if (GetVO<BuildingVO>(option._Id) is { } building) (building.CurrentCourse, building.RecountCourse) = (option._Course, false);
  }
}
