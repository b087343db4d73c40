using Morvane.Engine.Input;
using Morvane.Game.City.Buildings;
using Morvane.Game.Foundation.Screens.Canvas;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.City.Streets;

// A tap chooses a building. A press on the chosen one lifts it, and so does a long press on any other.
public sealed partial class CityBuilderScene {
  /// <summary>What a drag moves.</summary>
  public enum ScrollType { VIEW, BUILDING }

  private const float ShadowMargin = 30;
  private const double ShadowSeconds = .5;

  private Building? m_Moving;
  private Vector2 m_MovingOffset, m_MovingStartPosition;
  private bool m_lastSelected, m_EnableUserScroll = true, m_EnableUserMovingBuilding = true;

  /// <summary>Takes the presses that reach no building.</summary>
  public SaveMouseDown _MouseDownPlace;
  public SceneObject _BuildingDragShawdow;

  public bool IsMoving() => m_Moving != null && m_EnableUserMovingBuilding;

  public void EnableRights(bool enableUserScroller, bool enableMovingBuilding) {
    (m_EnableUserScroll, m_EnableUserMovingBuilding) = (enableUserScroller, enableMovingBuilding);
    _ScrollRect.StopMovement();
    RefreshScrolling();
  }

  public void SwitchScrollMode(ScrollType type) =>
    _MouseDownPlace.Object.Active = _ScrollRect.Horizontal = _ScrollRect.Vertical = type == ScrollType.VIEW;

  public void ClickToEmptySpace() {
    if (m_ViewMode != ViewModeType.PREVIEW_BUILDING) UnSelectCurrentBuilding();
  }

  public void ClickOnBuilding(Building building) {
    if (!Answers(building)) return;
    if (building != m_CurrentSelected) {
      SoundModelNew.Instance.Play(CitySounds.Selected);
      building.Cheer();
    }
    SelectBuilding(building);
  }

  public void DownBuilding(Building building) {
    if (Answers(building)) TryToMove(building);
  }

  public void HoldBuilding(Building building) {
    if (Answers(building)) TryToMove(SelectBuilding(building));
  }

  public void UpBuilding(Building building) {
    if (m_Moving == null) return;
    AnimateBuilding(m_Moving);
    SoundModelNew.Instance.Play(CitySounds.Dropped);
    EndDrag();
  }

  /// <summary>Lifts the chosen building.</summary>
  public bool TryToMove(Building building) {
    if (building != m_CurrentSelected || building == m_Moving) return false;
    m_Moving = building;
    m_MovingOffset = building.Object.ToWorldPoint(Vector2.Zero) - Pointer.Position;
    m_MovingStartPosition = CanvasScalerCustom.Instance.GetMousePostion();
    building.AnimationBuildingStartDrag();
    SetSmartMoving(building, setToLastDefaults: false);

    var shadow = _BuildingDragShawdow;
    Tweens.Kill(shadow);
    shadow.Active = true;
    shadow.Size = shadow.Size with { X = building.Width() + ShadowMargin };
    shadow.FadeTo(1, ShadowSeconds);
    PutShadowUnder(building);

    EndGlide();
    SwitchScrollMode(ScrollType.BUILDING);
    SoundModelNew.Instance.Play(CitySounds.Lifted);
    return true;
  }

  private bool Answers(Building building) =>
    m_ViewMode == ViewModeType.NORMAL || m_ViewMode == ViewModeType.PREVIEW_BUILDING && building == m_CurrentSelected;

  private void FollowPointer(Building building) {
    building.IsPlacedByHand |= CanvasScalerCustom.Instance.GetMousePostion() != m_MovingStartPosition;
    var pointer = _CameraZoom._IsZoomingInProgress && Touches.Points is [var finger, ..] ? finger : Pointer.Position;
    // One that leaves the window takes the view along, but not the building out of sight.
    var foot = Vector2.Clamp(pointer, -World.ScreenSize / 2, World.ScreenSize / 2) + m_MovingOffset;
    var street = GetNearestLayer(foot);
    if (building.Object.Parent != street.Object) {
      building._LayerIndex = _Layers.IndexOf(street);
      building.HopTo(street.Object);
      SetTopOrdering(building);
      SetSmartMoving(building, setToLastDefaults: true);
    }
    building.SetPositionX(Math.Clamp(street.Object.ToLocal(foot).X, street.LeftX, street.RightX), tweening: false);
    building.SetDeployState(CanDeploy(building) == DeployState.ALLOWED);
    PutShadowUnder(building);
  }

  private void PutShadowUnder(Building building) {
    _BuildingDragShawdow.SetParent(building.Object.Parent, keepPlace: false);
    _BuildingDragShawdow.At = building.Object.At;
  }

  /// <summary>Sets down the building that is lifted; false when there is none.</summary>
  private bool EndDrag() {
    if (m_Moving == null) return false;
    m_Moving.AnimationBuildingStopDrag();
    Tweens.Kill(_BuildingDragShawdow);
    _BuildingDragShawdow.FadeTo(0, ShadowSeconds).OnComplete(() => _BuildingDragShawdow.Active = false);
    AlignBuildingOnStopMoving(m_Moving);
    m_Moving.SetSelected(m_Moving == m_CurrentSelected);   // the back key unselects in the middle of a drag
    _BuildingPositionEngine.MakeWay();
    _BuildingPositionEngine.StopSmartMove();
    // Neighbours that are still gliding count as having arrived.
    foreach (var building in _Building) building._LocalPositionX = building.RestingX;
    (m_Moving, m_lastSelected) = (null, true);
    SwitchScrollMode(ScrollType.VIEW);
    return true;
  }
}
