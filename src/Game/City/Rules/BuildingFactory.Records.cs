using Morvane.Game.City.Catalogue;

namespace Morvane.Game.City.Rules;

// The bound city is worked on in place: every change here is one of the profile.
public static partial class BuildingFactory {
  private static CityBuilderStorageVO m_Storage = new();

  public static CityBuilderStorageVO GetStorage() => m_Storage;

  public static List<BuildingVO> GetBuildingVo() => m_Storage._BuildingVOs;

  /// <summary>Binds a city, and takes out of it what can't stand.</summary>
  public static void SetStorage(CityBuilderStorageVO storageVo) {
    m_Storage = storageVo;
    DropUnknown(storageVo._BuildingVOs);
    // The game ended during a preview: everything that was accepted has cost something.
    if (storageVo == Profile.CityBuilderState && Profile.CityBuildingsMigration)
      storageVo._BuildingVOs.RemoveAll(building => building.SpentExtraCurrency == 0 && !building.IsDestoroyed);
    DropOrphans(storageVo._IncomeBuildingVOs);
    DropOrphans(storageVo._FireworksBuildingVOs);

    foreach (var building in storageVo._BuildingVOs)
      building.CurrentBuildingLevel = Math.Clamp(building.CurrentBuildingLevel, 1, DefinitionOf(building)._MaxLevel);
    foreach (var income in storageVo._IncomeBuildingVOs) income.TimerUniqId = InComeBuildingDefinition.PREFIX_TIME_ID + income.UniqId;
  }

  public static bool HasVO(string uniqId, Type type) => Find(uniqId, type) != null;

  public static T? GetVO<T>(string uniqId) where T : ABuildingVO => (T?)Find(uniqId, typeof(T));

  public static bool RemoveVO<T>(string uniqId) where T : ABuildingVO =>
    GetVO<T>(uniqId) is { } record && ((List<T>)ListOf(typeof(T))).Remove(record);

  // Asked in every frame, so it makes no delegate.
  private static ABuildingVO? Find(string uniqId, Type kind) {
    var records = ListOf(kind);
    for (int i = 0; i < records.Count; i++)
      if (records[i].UniqId == uniqId) return records[i];
    return null;
  }

  private static IReadOnlyList<ABuildingVO> ListOf(Type kind) =>
    kind == typeof(BuildingVO) ? m_Storage._BuildingVOs
    : kind == typeof(IncomeBuildingVO) ? m_Storage._IncomeBuildingVOs
    : kind == typeof(FireworksBuildingVO) ? m_Storage._FireworksBuildingVOs
    : Array.Empty<ABuildingVO>();

  private static void DropUnknown<T>(List<T> records) where T : ABuildingVO {
    HashSet<string> seen = [];
    records.RemoveAll(record =>
      record is null || !HasDefinition(record.BuildingDefinitionId, typeof(BuildingDefinition)) || !seen.Add(record.UniqId));
  }

  private static void DropOrphans<T>(List<T> records) where T : ABuildingVO {
    DropUnknown(records);
    records.RemoveAll(record => GetVO<BuildingVO>(record.UniqId)?.BuildingDefinitionId != record.BuildingDefinitionId);
  }
}
