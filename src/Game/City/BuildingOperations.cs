/*
 * Turns stored BuildingVO records into Building views in the scene, and takes such views out
 * again. Loading, buying and upgrading all go through CreateBuildingFromVO, which has the factory
 * make the view, ties it to its record, chooses a place, writes that place back into the record
 * and only then hands the view to the scene. The view and the player's state share one record
 * object, so a place stored through the view is at once in the state. Removing a view doesn't
 * touch the list of records; CreateNewBuilding is the one method here that adds to it.
 */
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Streets;

namespace Morvane.Game.City;

/// <summary>Puts the views of stored buildings into the scene, and takes them out.</summary>
public sealed class BuildingOperations(CityBuilderScene cityBuilderScene) {
  public CityBuilderScene m_CityBuilderScene { get; } = cityBuilderScene;

  /// <summary>Buildings whose stored place makes no sense come last, and take what is free then.</summary>
  public void LoadView(List<BuildingVO> buildingsVOs) {
    // False sorts before true and the sort is stable, so records with a usable place come first in
    // their stored order. The question is asked again in the loop, when the earlier buildings
    // already stand in the scene.
    foreach (var record in buildingsVOs.OrderBy(record => !m_CityBuilderScene.HasPlaceFor(record)).ToList()) {
      bool isLost = !m_CityBuilderScene.HasPlaceFor(record);
      // The record's own place is what CreateBuildingFromVO falls back on when no free one is
      // found, so a senseless place must be replaced by a usable one first.
      if (isLost) PutInTheMiddle(record);
      CreateBuildingFromVO(record, isLost, record.CurrentBuildingLevel, record.IsDestoroyed);
    }
  }

  /// <param name="newBuildingPosition">Looks for a free place; without one the record's own holds.</param>
  public Building CreateBuildingFromVO(BuildingVO buildingVo, bool newBuildingPosition, int upgrade, bool isDestroyed) {
    // Level and ruin flag are the caller's and only choose the look; the record's own level and
    // flag are not changed here.
    var building = BuildingFactory.CreateBuilding(buildingVo.BuildingDefinitionId, upgrade, isDestroyed);
    (building._UniqId, building._BuildingVo) = (buildingVo.UniqId, buildingVo);
    (building._LayerIndex, building._LocalPositionX, building._OrderInLayer) =
      newBuildingPosition
        && m_CityBuilderScene.GetNewPositionToDeplDeploy(building._LayerDimenstion, building.Width()) is { _CanDeploy: true } free
        ? (free._LayerIndex, free._LocalPositionX, free._OrderInLayer)
        : (buildingVo.LayerIndex, buildingVo.LocalPositionX, buildingVo.OrderInLayer);
    // Must follow the lines that set _BuildingVo and the place, since it copies the one into the
    // other. A free place that was found gets into the record this way; when the record's own
    // place was kept, nothing changes.
    building.StorePlace();
    m_CityBuilderScene.AddBuilding(building);
    return building;
  }

  /// <summary>
  /// Makes a record at level 1 that is not yet in the player's state; the caller adds it. It begins
  /// as a ruin when its definition has a destroyed look, as BuildingBank does. The definition must
  /// exist, and the place in the middle is only a start that a free place may replace.
  /// </summary>
  public BuildingVO CreateNewBuildingVO(string definitionId, string uniqId) => PutInTheMiddle(new() {
    UniqId = uniqId, BuildingDefinitionId = definitionId, CurrentBuildingLevel = 1, RecountCourse = true,
    IsDestoroyed = BuildingFactory.GetDefinition<BuildingDefinition>(definitionId)!._BuildingDestroyed != null,
  });

  /// <summary>Adds a building to the player's city at a free place, and leads the view there.</summary>
  public void CreateNewBuilding(string uniqId, string definitionId) {
    var record = CreateNewBuildingVO(definitionId, uniqId);
    var building = m_CityBuilderScene.SelectBuilding(CreateBuildingFromVO(record, newBuildingPosition: true, 1, record.IsDestoroyed));
    building.AnimateBuilding();
    m_CityBuilderScene.AnimateBuilding(building);
    m_CityBuilderScene.ShowBuilding(building, defaultView: false, isTutorial: false);
    // The record is added once its view stands, so it already carries the place that StorePlace
    // wrote. It is the same object that the view holds, and later moves reach the stored list
    // without another step.
    UserModel.Instance.UserProfileVo.CityBuilderState.BuildingVOs.Add(record);
  }

  /// <summary>Replaces a building's view by that of its present state.</summary>
  public Building UpgradeBuilding(string uniqId, bool wasDestroyed) {
    // The old view has to go before the new one comes: both carry the same id, and GetBuilding
    // returns the first match. This also drops the selection.
    RemoveBuilding(uniqId);
    var record = BuildingFactory.GetVO<BuildingVO>(uniqId)!;
    // The new view takes the stored place without a search, so an upgraded building stays where it
    // was. Level and ruin flag must already be updated in the record when this method is called.
    var building = CreateBuildingFromVO(record, newBuildingPosition: false, record.CurrentBuildingLevel, record.IsDestoroyed);
    building.AnimateUpgrade();
    // Removing the old view has dropped the selection, so the new view is chosen again. Only a
    // building that was a ruin until now is returned unselected.
    return wasDestroyed ? building : m_CityBuilderScene.SelectBuilding(building);
  }

  /// <summary>
  /// A view with this id must be in the scene.
  /// </summary>
  public void RemoveBuilding(string uniqId) => RemoveBuilding(GetBuilding(uniqId)!);

  public void RemoveBuilding(Building building) {
    // The selection is dropped whichever building is chosen, and before the view leaves, so that
    // the scene is not left with a chosen building that is gone.
    m_CityBuilderScene.UnSelectCurrentBuilding();
    m_CityBuilderScene.RemoveBuilding(building);
  }

  /// <summary>
  /// Takes the last view again and again until none is left, because the list shrinks with each
  /// removal and could not be walked with foreach. The records stay, so LoadView can build the
  /// views anew.
  /// </summary>
  public void ClearView() {
    while (m_CityBuilderScene._Building is [.., var last]) m_CityBuilderScene.RemoveBuilding(last);
  }

  /// <summary>
  /// Null when no view has this id, even if a record with it exists.
  /// </summary>
  public Building? GetBuilding(string uniqId) {
    foreach (var building in m_CityBuilderScene._Building)
      if (building._UniqId == uniqId) return building;
    return null;
  }

  /// <summary>
  /// With several buildings of one kind, the first in the scene's list is returned; null when there
  /// is none.
  /// </summary>
  public Building? GetBuildingByDefinition(string definition) =>
    m_CityBuilderScene._Building.Find(building => building._BuildingDefinitionId == definition);

  /// <summary>
  /// World zero is the middle of the screen, so X is the spot of street 0 that is in the middle at
  /// this moment: with the street shifted 300 to the left at scale 1, X becomes 300. The given
  /// record itself is changed, and returned so that the call can stand inside an expression.
  /// </summary>
  private BuildingVO PutInTheMiddle(BuildingVO record) {
    (record.LayerIndex, record.OrderInLayer, record.LocalPositionX) = (0, 0, m_CityBuilderScene._Layers[0].Object.ToLocal(Vector2.Zero).X);
    return record;
  }
}
