using System.Collections;
using Morvane.Game.City.Buildings;
using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Placement;
using Morvane.Game.City.Rules;
using Morvane.Game.City.Scenery;
using Morvane.Game.Effects.Particles;

namespace Morvane.Game.City.Streets;

/// <summary>The city that is seen: streets one behind the other, the buildings in them, and the one that is chosen.</summary>
public sealed partial class CityBuilderScene : Component {
  /// <summary>The own city; one that is only looked at; the own one while a new building stands on trial.</summary>
  public enum ViewModeType { NORMAL, VIEW, PREVIEW_BUILDING }

  /// <summary>A building hides another when it covers more than this share of its width, and of its height.</summary>
  private const float HidingShare = .4f;

  /// <summary>In which a hop runs through all that is in sight.</summary>
  private const double HopSeconds = .7;

  private readonly LayerDimension[] m_LayerDimension = [new(LayerDimension.LayerID.DECORATION, 0), new(LayerDimension.LayerID.BUILDING, 1)];
  private LayerParallax[] m_AllLayers;
  private Building? m_CurrentSelected;
  private ViewModeType m_ViewMode;

  /// <summary>The front street comes first.</summary>
  public List<LayerBuilding> _Layers = [];
  public List<LayerParallax> _ParallaxLayers = [];

  /// <summary>Holds markers and rising texts, before all buildings.</summary>
  public SceneObject _GuiLayer;
  public BuildingPositionEngine _BuildingPositionEngine;

  public List<Building> _Building { get; } = [];

  /// <summary>A drag has ended.</summary>
  public Signal UNSELECTED { get; } = new();

  public ViewModeType GetViewMode() => m_ViewMode;

  /// <summary>In a preview all that stands now takes no presses.</summary>
  public void ViewMode(ViewModeType viewMode) {
    EndDrag();
    UnSelectCurrentBuilding();
    m_ViewMode = viewMode;
    foreach (var building in _Building) building.SetCollidersEnabled(viewMode != ViewModeType.PREVIEW_BUILDING);
  }

  public void AddBuilding(Building building) {
    if (_Building.Contains(building)) return;
    _Building.Add(building);
    building.CLICK_THIS.Add(ClickOnBuilding);
    building.HOLD_THIS.Add(HoldBuilding);
    building.UP_THIS.Add(UpBuilding);
    building.DOWN_THIS.Add(DownBuilding);
    building.Object.SetParent(_Layers[building._LayerIndex].Object, keepPlace: false);
    building.SetPositionX(building._LocalPositionX, tweening: false);
    var depths = DimensionOf(building._LayerDimenstion);
    building.OrderingInWorld(depths._MinimumZ, depths._MaximumZ);
    if (building._OrderInLayer < depths._MinimumZ || building._OrderInLayer > depths._MaximumZ)
      RefreshOrdering(building._LayerDimenstion, building._LayerIndex);
  }

  public void RemoveBuilding(Building building) {
    EndDrag();
    if (building == m_CurrentSelected) m_CurrentSelected = null;
    _Building.Remove(building);
    building.Object.Destroy();
  }

  public List<Building> GetBuildingsByLayerIndex(int index) => _Building.FindAll(building => building._LayerIndex == index);

  public bool IsSelected() => m_CurrentSelected != null;

  public Building? CurrentSelected() => m_CurrentSelected;

  public Building SelectBuilding(Building building) {
    UnSelectCurrentBuilding();
    m_CurrentSelected = building;
    building.SetSelected(loc: true);
    SetTopOrdering(building);
    return building;
  }

  public void UnSelectCurrentBuilding() {
    if (m_CurrentSelected != null) m_CurrentSelected.SetSelected(loc: false);
    m_CurrentSelected = null;
  }

  /// <summary>Brings a building before the others of its kind in its street.</summary>
  public void SetTopOrdering(Building building) {
    float z = GetTopOrderInLayer(building._LayerIndex, building._LayerDimenstion) - LayerDimension.LAYER_ORDERING_STEP;
    if (z < DimensionOf(building._LayerDimenstion)._MinimumZ)
      z = RefreshOrdering(building._LayerDimenstion, building._LayerIndex) - LayerDimension.LAYER_ORDERING_STEP;
    building.SetOrderInLayer(z);
  }

  public float GetTopOrderInLayer(int layerIndex, LayerDimension.LayerID layerId) =>
    Row(layerIndex, layerId).Select(building => building._OrderInLayer).DefaultIfEmpty().Min();

  /// <summary>Packs a street's buildings against the back of their depths, in the same order. Tells the first depth that is free.</summary>
  public float RefreshOrdering(LayerDimension.LayerID layerDimensionId, int layerIndex) {
    float z = DimensionOf(layerDimensionId)._MaximumZ;
    foreach (var building in Row(layerIndex, layerDimensionId).OrderByDescending(building => building._OrderInLayer)) {
      building.SetOrderInLayer(z);
      z -= LayerDimension.LAYER_ORDERING_STEP;
    }
    return z;
  }

  /// <summary>A hop runs through the buildings from left to right, before whoever comes in.</summary>
  public void Greet() => StartRoutine(HopInTurn());

  /// <summary>Raises dust at a building's foot.</summary>
  public Building AnimateBuilding(Building building) {
    PlayAt(building, BuildingFactory.PrefabBuildingParticle);
    return building;
  }

  /// <summary>Lets a layout's particles come from all along a building's foot. The layout ends itself.</summary>
  public void PlayAt(Building building, string particles) {
    var effect = Layouts.Create(particles, _Layers[building._LayerIndex].Object);
    (effect.At, effect.Size) = (building.Object.At, effect.Size with { X = building.Width() });
    foreach (var emitter in effect.AllInChildren<ParticleEmitter>()) emitter.Play();
  }

  public void AddGraphicsGuiLayer(SceneObject graphics) => graphics.SetParent(_GuiLayer, keepPlace: false);

  public void RemoveGraphicsGuiLayer(SceneObject graphics) => graphics.SetParent(null);

  protected override void OnCreate() {
    m_AllLayers = [.. _Layers, .. _ParallaxLayers];
    Strip? behind = null;
    foreach (var layer in m_AllLayers.OrderByDescending(layer => layer._OrderingZ)) {
      layer.Refresh();
      layer.Object.MoveToLast();
      if (behind != null) behind.CoveredFrom = layer.Object;
      behind = layer.Object.GetInChildren<Strip>(inactive: true);
    }
    SetView(_ViewPortSize, CameraZoom.MIN_GLOBAL_ZOOM);
    _ScrollRect.ValueChanged.Add(ScrollChanged);
    _ScrollRect.Wheel.Add(TurnWheel);
    _MouseDownPlace.DOWN.Add(ClickToEmptySpace);
  }

  protected override void OnFrame() {
    if (m_EnableUserScroll) FollowPinch();
    if (IsMoving()) FollowPointer(m_Moving!);
    ScrollAtEdges();
    if (m_lastSelected && !IsMoving()) UNSELECTED.Dispatch();
    m_lastSelected = IsMoving();
    Glide();
    RefreshContainerAutoMove();
    foreach (var building in _Building) {
      building.ShowIfInSight();
      building.Hidden = m_CurrentSelected != null && Hides(building, m_CurrentSelected) ? m_CurrentSelected : null;
      building.Haze = building == m_CurrentSelected ? Color.White : _Layers[building._LayerIndex].Haze;
    }
  }

  // The release of a button that is held now will never be heard.
  protected override void OnDisable() {
    if (EndDrag()) UNSELECTED.Dispatch();
  }

  private IEnumerator HopInTurn() {
    yield return Wait.While(() => ScreenHolder.Instance.IsLoading);
    foreach (var building in _Building.FindAll(building => building.Trail.Active))
      Tweens.Pause(HopSeconds * (building.Object.Position.X / World.ScreenSize.X + .5f), building).OnComplete(building.Leap);
  }

  private static bool Hides(Building near, Building far) {
    if (near._LayerIndex >= far._LayerIndex) return false;
    var foot = near.Object.ToLocal(far.Object.ToWorldPoint(new(-far.Width() / 2, 0)));
    var top = near.Object.ToLocal(far.Object.ToWorldPoint(new(far.Width() / 2, far.Height())));
    float wide = Math.Min(top.X, near.Width() / 2) - Math.Max(foot.X, -near.Width() / 2), high = near.Height() - foot.Y;
    return wide > (top.X - foot.X) * HidingShare && high > (top.Y - foot.Y) * HidingShare;
  }

  private LayerDimension DimensionOf(LayerDimension.LayerID id) => m_LayerDimension[(int)id];

  /// <summary>The buildings of one kind in one street.</summary>
  private List<Building> Row(int layerIndex, LayerDimension.LayerID id) =>
    _Building.FindAll(building => building._LayerIndex == layerIndex && building._LayerDimenstion == id);
}
