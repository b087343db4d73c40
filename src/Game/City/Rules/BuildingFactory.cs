using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Controllers;
using Morvane.Game.Foundation.Storage;
using Morvane.Game.Services.Notifications;

namespace Morvane.Game.City.Rules;

/// <summary>Knows the catalogue and the city that is bound to it, and finds whatever belongs to an id.</summary>
public static partial class BuildingFactory {
  private static List<ABuildingDefinition> m_AllList = [];
  private static Dictionary<(Type Kind, string Id), ABuildingDefinition>? m_AllDefinitions;
  private static List<BuildingDefinitionVO> m_BuildingDefinitionVOs = [];

  /// <summary>Another login has brought another city.</summary>
  public static readonly Signal CityReplaced = new();

  private static UserProfileVo Profile => UserModel.Instance.UserProfileVo;

  /// <summary>Opens the player's city, a first one if he has none, and that of every later login.</summary>
  public static void InitPlayersCity() {
    Init(FoundCity());
    UserModel.SignalProfileReplaced.Add(BindAnew);
    NotificationWrapper.SignalPlanAnew.Add(CityHelper.PlanReminderAnew);
  }

  /// <summary>Only the first call does anything.</summary>
  public static void Init(CityBuilderStorageVO storageVo) {
    if (m_AllDefinitions != null) return;
    (m_AllDefinitions, m_AllList, m_OverrideCourse) = ([], [], []);
    Register([.. BuildingCatalogue.Buildings, .. BuildingCatalogue.Incomes, BuildingCatalogue.Fireworks]);
    BuildingDefinitionManazer.Instance.Register(new IncomeControler(updateTime: .9f));
    BuildingDefinitionManazer.Instance.Register(new FireworksControler(updateTime: .35f));
    ProfileHelper.SIGNAL_LEVEL_UP.Add(PlayerLevelLevelUp);
    Bind(storageVo);
  }

  /// <summary>Adds rows to the catalogue. Every special kind of income is also found as an income.</summary>
  public static void Register(params ABuildingDefinition[] rows) {
    foreach (var row in rows) {
      m_AllList.Add(row);
      m_AllDefinitions![(row.GetType(), row._BuildingDefinitionId)] = row;
      if (row is InComeBuildingDefinition) m_AllDefinitions[(typeof(InComeBuildingDefinition), row._BuildingDefinitionId)] = row;
    }
  }

  public static bool HasDefinition(string buildingDefinitionId, Type type) => m_AllDefinitions!.ContainsKey((type, buildingDefinitionId));

  public static T? GetDefinition<T>(string buildingDefinitionId) where T : ABuildingDefinition =>
    m_AllDefinitions!.GetValueOrDefault((typeof(T), buildingDefinitionId)) as T;

  public static T? GetDefinitionByUniqId<T>(string uniqId) where T : ABuildingDefinition =>
    GetVO<BuildingVO>(uniqId) is { } building ? GetDefinition<T>(building.BuildingDefinitionId) : null;

  /// <summary>Every record of a bound city has one.</summary>
  public static BuildingDefinition DefinitionOf(BuildingIdVO record) => GetDefinition<BuildingDefinition>(record.BuildingDefinitionId)!;

  /// <summary>The rows of exactly this kind, in the order of the catalogue.</summary>
  public static List<T> GetDefinitions<T>() where T : ABuildingDefinition => [.. m_AllList.Where(row => row.GetType() == typeof(T)).Cast<T>()];

  public static List<BuildingDefinition> GetUnlockedBuildings(
    int startLevelInclusive, int endLevelInclusive, bool filterCanPromo, bool filterShowInShop
  ) => GetDefinitions<BuildingDefinition>().FindAll(row =>
    row._UnlockOnPlayerLevel >= startLevelInclusive && row._UnlockOnPlayerLevel <= endLevelInclusive
    && (row._CanPromo || !filterCanPromo) && (row._ShowInShop || !filterShowInShop));

  public static BuildingDefinitionVO? GetBuildingDefinitionVo(string buildingDefinitionId) =>
    m_BuildingDefinitionVOs.Find(record => record.BuildingDefinitionId == buildingDefinitionId);

  public static BuildingDefinitionVO? GetBuildingDefinitionVo(ABuildingDefinition row) => GetBuildingDefinitionVo(row._BuildingDefinitionId);

  /// <summary>Makes the shop's records anew. A kind of which one stands begins with the course of that one.</summary>
  public static void CreateAnUpdateBuildingDefinitionVo(CityBuilderStorageVO storageVo) =>
    m_BuildingDefinitionVOs = GetDefinitions<BuildingDefinition>().ConvertAll(row => {
      var standing = storageVo._BuildingVOs.Find(building => building.BuildingDefinitionId == row._BuildingDefinitionId);
      return new BuildingDefinitionVO {
        BuildingDefinitionId = row._BuildingDefinitionId, UnlockCourse = standing?.CurrentCourse ?? 0,
        RecountCourse = standing?.RecountCourse ?? true,
      };
    });

  /// <summary>Marks the poorest building as new in the shop, if it is small beside this income.</summary>
  public static void UpdateBuildingDefinitionVo(long softCurrencyDailyIncome) {
    var poorest = GetDefinitions<InComeBuildingDefinition>()
      .Where(row => HasDefinition(row._BuildingDefinitionId, typeof(BuildingDefinition)))
      .Select(row => (Id: row._BuildingDefinitionId, Income: CityHelper.GetIncomeInShop(row, daily: true)))
      .Where(row => row.Income * InComeBuildingDefinition.MINIMUM_MULITPLIER_INCOME < softCurrencyDailyIncome)
      .OrderBy(row => row.Income).Select(row => row.Id).FirstOrDefault();
    if (poorest != null && !m_Storage._NewPointerShiftDefinition.Contains(poorest)) m_Storage._NewPointerShiftDefinition.Add(poorest);
  }

  private static CityBuilderStorageVO FoundCity() {
    if (Profile.CityBuilderState.UniqIdCounter == 0) {
      Profile.CityBuilderState = RecordJson.Read<CityBuilderStorageVO>(CityBuilderGameLogic.DEFAULT_CITY);
      Profile.CityBuilderState.UniqIdCounter++;
      // Only the migration gives the first decorations their worth; without one they would count as unpaid.
      Profile.CityBuildingsMigration = false;
    }
    return Profile.CityBuilderState;
  }

  private static void BindAnew() {
    Bind(FoundCity());
    CityReplaced.Dispatch();
  }

  private static void Bind(CityBuilderStorageVO storageVo) {
    SetStorage(storageVo);
    CreateAnUpdateBuildingDefinitionVo(storageVo);
    RecountCourcesBuilding();
    foreach (var (id, course) in BuildingCatalogue.ShopCourses) OverrideShopCourse(id, course);
    MigrateNewEconomy();
    Profile.Save();
  }
}
