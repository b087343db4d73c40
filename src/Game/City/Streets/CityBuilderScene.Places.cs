using Morvane.Game.City.Buildings;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Placement;

namespace Morvane.Game.City.Streets;

// Where buildings may stand.
public sealed partial class CityBuilderScene {
  public enum DeployState { REJECT_LEFT, REJECT_RIGHT, ALLOWED }

  /// <summary>
  /// A free place for a new building. Front streets fill first: each takes buildings while it is emptier than a limit that loosens.
  /// </summary>
  public NewPositionToDeploy GetNewPositionToDeplDeploy(LayerDimension.LayerID layerDimensionId, float buildingWidth) {
    float[] fills =
      [.. _Layers.Select((street, i) => GetBuildingsByLayerIndex(i).Sum(building => building.Width()) / (street.RightX - street.LeftX))];
    for (float slack = 0; slack < 1; slack += .1f) {
      for (int i = 0; i < _Layers.Count; i++) {
        var street = _Layers[i];
        if (street.RightX <= street.LeftX || fills[i] > slack + .5f - .1f * i) continue;
        var place = _BuildingPositionEngine.BestPositionToBuild(buildingWidth, street.LeftX, street.RightX, Row(i, layerDimensionId));
        if (place._CanBuild) return new(_CanDeploy: true, i, _OrderInLayer: 0, place._PositionX);
      }
    }
    return default;
  }

  /// <summary>Whether a stored place lies in one of the streets.</summary>
  public bool HasPlaceFor(BuildingVO record) =>
    record.LayerIndex >= 0 && record.LayerIndex < _Layers.Count && float.IsFinite(record.OrderInLayer)
    && record.LocalPositionX >= _Layers[record.LayerIndex].LeftX && record.LocalPositionX <= _Layers[record.LayerIndex].RightX;

  /// <summary>The street whose ground line is nearest to a point of the world.</summary>
  public LayerBuilding GetNearestLayer(Vector2 point) {
    var nearest = _Layers[0];
    foreach (var street in _Layers)
      if (Math.Abs(street.Object.Position.Y - point.Y) < Math.Abs(nearest.Object.Position.Y - point.Y)) nearest = street;
    return nearest;
  }

  public DeployState CanDeploy(Building building) {
    var street = _Layers[building._LayerIndex];
    return building.LeftX() < street.LeftX ? DeployState.REJECT_LEFT
      : building.RightX() <= street.RightX ? DeployState.ALLOWED : DeployState.REJECT_RIGHT;
  }

  /// <summary>Pulls in a building that sticks out of its street.</summary>
  public void AlignBuildingOnStopMoving(Building building) {
    var (street, half) = (_Layers[building._LayerIndex], building.Width() / 2);
    var state = CanDeploy(building);
    if (state != DeployState.ALLOWED)
      building.SetPositionX(state == DeployState.REJECT_LEFT ? street.LeftX + half : street.RightX - half, tweening: false);
    building.SetDeployState(canDeploy: true);
  }

  /// <summary>Green that stands where the game has put a new house moves to its nearer corner, if there is room.</summary>
  public void ClearDoorOf(Building house) {
    var (street, greens) = (_Layers[house._LayerIndex], Row(house._LayerIndex, LayerDimension.LayerID.DECORATION));
    foreach (var green in greens) {
      float corner = house.Width() / 2, half = green.Width() / 2, fromDoor = green.RestingX - house.RestingX;
      float x = Math.Clamp(house.RestingX + (fromDoor < 0 ? -corner : corner), street.LeftX + half, street.RightX - half);
      bool isTaken = greens.Exists(other => other != green && Math.Abs(other.RestingX - x) < (other.Width() + green.Width()) / 2);
      if (Math.Abs(fromDoor) >= corner || isTaken) continue;
      green._LocalPositionX = x;
      green.SetOnlyLogicPosition(true);   // the next green already counts with it there
      green.SetPositionX(x, tweening: true);
    }
  }

  /// <param name="setToLastDefaults">Those that have made way so far go back first.</param>
  public void SetSmartMoving(Building moving, bool setToLastDefaults) {
    if (setToLastDefaults) _BuildingPositionEngine.SetBuildingsPositionToDefault();
    var street = _Layers[moving._LayerIndex];
    _BuildingPositionEngine.StartSmartMove(street.LeftX, street.RightX, moving, Row(moving._LayerIndex, moving._LayerDimenstion));
  }
}
