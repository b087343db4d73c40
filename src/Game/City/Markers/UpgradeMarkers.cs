using Morvane.Game.App.Currencies;
using Morvane.Game.City.Popups;
using Morvane.Game.City.Rules;

namespace Morvane.Game.City.Markers;

/// <summary>Markers that follow a list of buildings, and open the upgrade of theirs.</summary>
public abstract class UpgradeMarkers(BuildingNotificationManazer.Category category, BuildingNotificationManazer.Align align)
  : ANotificationBuildingCustom(category) {
  protected abstract List<string> Wanted { get; }

  public override void Update() {
    var markers = GetButtonsInCategory();
    for (int i = markers.Count - 1; i >= 0; i--) {
      if (!Wanted.Contains(markers[i]._UniqId)) Markers.Remove(m_Category, markers[i]._UniqId);
      else if (markers[i].IsLost) Markers.Attach(markers[i], align);
    }
    foreach (string uniqId in Wanted)
      if (!Markers.IsExist(m_Category, uniqId) && BuildingFactory.HasVO(uniqId, typeof(BuildingVO))) Create(uniqId);
  }

  private void Create(string uniqId) => Markers.CreateButtonIfNotExist(m_Category, uniqId, () => {
    SoundModelNew.Instance.Play(AudioConstants.Click_sound);
    UpgradeBuildingPopUpView.Open(uniqId);
    Wanted.Remove(uniqId);
  }, align);
}

/// <summary>A hand over the buildings that the stored city points out.</summary>
public sealed class NotificationRecomendPointer()
  : UpgradeMarkers(BuildingNotificationManazer.Category.RECOMEND_POINTER, BuildingNotificationManazer.Align.Above) {
  protected override List<string> Wanted => BuildingFactory.GetStorage()._NewPointerShiftBuildingOnScene;
}

/// <summary>An arrow at the buildings whose repair or upgrade the player can pay.</summary>
public sealed class NotificationRecomendUpgrade()
  : UpgradeMarkers(BuildingNotificationManazer.Category.RECOMEND_UPGRADE, BuildingNotificationManazer.Align.Door) {
  private const int MostUpgrades = 5;

  public List<string> _AllRecomendUpgrades { get; } = [];

  protected override List<string> Wanted => _AllRecomendUpgrades;

  /// <summary>No repair is recommended before that of the bank, which the tutorial leads to.</summary>
  public void RefreshRecomendUpgrade() {
    var buildings = BuildingFactory.GetBuildingVo();
    bool mayRepair = buildings.Find(building => building.BuildingDefinitionId == "BuildingBank") is not { IsDestoroyed: true };
    bool mayUpgrade = ProfileHelper.GetPlayerLevel() >= AllDefinitions.Onboarding.UPGRADE_BUILDING_FROM_LEVEL;
    _AllRecomendUpgrades.Clear();
    foreach (var building in buildings) {
      var row = BuildingFactory.DefinitionOf(building);
      bool isOpen = building.IsDestoroyed ? mayRepair : mayUpgrade && _AllRecomendUpgrades.Count < MostUpgrades;
      if (isOpen && building.CurrentBuildingLevel < row._MaxLevel && Currency.CanBuy(row.GetNextPrice(building)))
        _AllRecomendUpgrades.Add(building.UniqId);
    }
  }
}
