/*
 * Holds one list of markers for each category and finds a marker by category and building id.
 * CreateButtonIfNotExist makes the layout, stores it, puts it in the scene's layer and has Attach
 * place it. The custom kinds get their turn in Update and decide about their own categories, while
 * the INCOME_READY coins are driven by IncomeControler. Init has to run before Instance is used,
 * and another Init starts with empty lists.
 */
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Markers;

/// <summary>Keeps the markers over the buildings: of each category at most one for a building.</summary>
public sealed class BuildingNotificationManazer {
  /// <summary>
  /// The numeric values index the prefab table and the lists, so the order here and in
  /// m_PrefabByCategory must stay the same.
  /// </summary>
  public enum Category { INCOME_READY, RECOMEND_POINTER, RECOMEND_UPGRADE, INCOME_READY_COLLECT, REMINING_TIME_COLLECT_INFO }

  /// <summary>Where on its building a marker hangs.</summary>
  public enum Align { Above, Door, Middle }

  private const float AboveRoof = 17, DoorHeight = 50;
  private const double PopSeconds = .35;

  /// <summary>
  /// Read by the category's number: INCOME_READY is 0 and takes the coin, RECOMEND_UPGRADE is 2 and
  /// takes the upgrade button. The number of lists also comes from this table, so a new category
  /// without an entry would index past the end.
  /// </summary>
  private static readonly string[] m_PrefabByCategory = [
    BuildingFactory.PrefabBuildingInGameButtonCoin, BuildingFactory.PrefabBuildingInGameButtonRecomendPointer,
    BuildingFactory.PrefabBuildingInGameButtonUpgrade, BuildingFactory.PrefabBuildingCollectFreeCoins,
    BuildingFactory.PrefabBuildingInGameReminingTimeInfo,
  ];

  private readonly List<InGameButton>[] m_InGameButtons = Array.ConvertAll(m_PrefabByCategory, _ => new List<InGameButton>());
  private readonly ANotificationBuildingCustom[] m_CustomNotification =
    [new NotificationRecomendPointer(), new NotificationRecomendCollect(), new NotificationReminingTime(), new NotificationRecomendUpgrade()];
  private readonly BuildingOperations m_buildingsOperation;
  private bool _isHidden;

  private BuildingNotificationManazer(BuildingOperations buildingsOperation) => m_buildingsOperation = buildingsOperation;

  public static BuildingNotificationManazer Instance { get; private set; }

  public static void Init(BuildingOperations buildingsOperation) => Instance = new(buildingsOperation);

  /// <summary>
  /// Finds a kind by its exact type, and gives null for a type that isn't in m_CustomNotification.
  /// </summary>
  public T? GetManazer<T>() where T : ANotificationBuildingCustom =>
    (T?)Array.Find(m_CustomNotification, static kind => kind.GetType() == typeof(T));

  /// <summary>
  /// Hands out the live list, which Remove shortens. Whoever removes markers while going through it
  /// must walk backwards by index, as UpgradeMarkers does.
  /// </summary>
  public List<InGameButton> GetButtonsInCategory(Category category) => m_InGameButtons[(int)category];

  public bool IsExist(Category category, string buildingUniqId) => GetButton(category, buildingUniqId) != null;

  public InGameButton? GetButton(Category category, string buildingUniqId) {
    foreach (var marker in GetButtonsInCategory(category))
      if (marker._UniqId == buildingUniqId) return marker;
    return null;
  }

  /// <summary>Null when there is one already, or no such building.</summary>
  public InGameButton? CreateButtonIfNotExist(Category category, string buildingUniqId, Action? customAction, Align AligntType) {
    if (IsExist(category, buildingUniqId) || m_buildingsOperation.GetBuilding(buildingUniqId) == null) return null;
    var marker = Layouts.Create(m_PrefabByCategory[(int)category]).Get<InGameButton>()!;
    marker._UniqId = buildingUniqId;
    marker.Object.Name = $"{category}-{buildingUniqId}";
    // A marker made in view mode starts hidden, and appears with the others when that mode ends.
    marker.Object.Active = !_isHidden;
    if (customAction != null) marker._SaveMouseDown.CLICK.Add(customAction);
    GetButtonsInCategory(category).Add(marker);
    m_buildingsOperation.m_CityBuilderScene.AddGraphicsGuiLayer(marker.Object);
    Attach(marker, AligntType);
    marker.PopIn(PopSeconds);
    return marker;
  }

  /// <summary>Hangs a marker at the present view of its building, if there is one.</summary>
  public void Attach(InGameButton marker, Align align) {
    var building = m_buildingsOperation.GetBuilding(marker._UniqId);
    // Without a view the marker keeps its former target; UpgradeMarkers tries again for its own
    // lost markers once a frame.
    if (building == null) return;
    // For a building 201 high, Above gives 218, Door 50 and Middle 100.5, which the cast below
    // cuts to 100.
    float height = align switch { Align.Above => building.Height() + AboveRoof, Align.Door => DoorHeight, _ => building.Height() / 2 };
    marker.SetTarget(building, (int)height, m_buildingsOperation.m_CityBuilderScene._ScrollRect);
  }

  public bool Remove(Category category, string buildingUniqId) {
    var marker = GetButton(category, buildingUniqId);
    if (marker == null) return false;
    GetButtonsInCategory(category).Remove(marker);
    marker.Object.Destroy();
    return true;
  }

  public void RemoveBuilding(string uniqId) {
    // Goes through the enum's values, so a new category is covered without a change here.
    foreach (var category in Enum.GetValues<Category>()) Remove(category, uniqId);
  }

  public void Update() {
    foreach (var kind in m_CustomNotification) kind.Update();
  }

  /// <summary>While the city is only looked at, there is nothing to collect or to upgrade.</summary>
  public void ViewMode(bool viewMode) {
    // Remembered for markers that are made later; the present ones are only hidden, so they keep
    // their targets and actions.
    _isHidden = viewMode;
    foreach (var marker in m_InGameButtons.SelectMany(markers => markers)) marker.Object.Active = !viewMode;
  }

  public void ClearView() {
    foreach (var markers in m_InGameButtons) {
      foreach (var marker in markers) marker.Object.Destroy();
      // Entries left behind would still count as existing, and would keep new markers from being
      // made for the same buildings.
      markers.Clear();
    }
  }
}
