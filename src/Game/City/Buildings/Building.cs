using Morvane.Game.City.Catalogue;
using Morvane.Game.City.Scenery;
using Morvane.Game.Foundation.Screens.Controls;

namespace Morvane.Game.City.Buildings;

/// <summary>A building or decoration as it is seen: its look, its place, its depth, and its outline when it is chosen.</summary>
public sealed partial class Building : BuildingObject {
  private const float PartStep = .0001f, Farthest = 6, Hovered = 1.12f;

  private static readonly Color GlowGreen = Color.FromRgba(0xB6FF3CFF), GlowRed = Color.FromRgba(0xFF2A48FF);

  public Image _SpriteCore;
  public Outline Glow;
  public SaveMouseDown _SaveMouseDown;

  /// <summary>The parts that stand before, among and behind the other buildings of the street.</summary>
  public SceneObject[] _TopLayer, _MiddleLayer, _BottomLayer;

  /// <summary>What lies on the ground.</summary>
  public SceneObject[] _Base;

  public int _LayerIndex;
  public float _LocalPositionX, _OrderInLayer;
  public LayerDimension.LayerID _LayerDimenstion;
  public string _BuildingPrefabUrl = "", _BuildingDefinitionId = "", _UniqId = "";
  public BuildingVO _BuildingVo;

  public Signal<Building> CLICK_THIS { get; } = new();
  public Signal<Building> HOLD_THIS { get; } = new();
  public Signal<Building> UP_THIS { get; } = new();
  public Signal<Building> DOWN_THIS { get; } = new();

  /// <summary>The player has dragged it: whatever stands before its door, he wants it so.</summary>
  public bool IsPlacedByHand { get; set; }

  /// <summary>The chosen building that this one hides: it lets it shine through, and presses too.</summary>
  public Building? Hidden { get; set; }

  /// <summary>The tint of the air before it.</summary>
  public Color Haze { get; set; } = Color.White;

  /// <summary>Takes a look of the catalogue, and its size from it.</summary>
  public void Wear(string look) {
    _BuildingPrefabUrl = look;
    var picture = _SpriteCore.Picture = Pictures.Get(BuildingLooks.PictureOf(look));
    Object.Size = picture.Size - new Vector2(0, BuildingLooks.Foot);
    _SpriteCore.SetNativeSize();
    _SpriteCore.Object.At = new(0, picture.Size.Y / 2 - BuildingLooks.Foot);
    foreach (var ground in _Base) ground.Size = ground.Size with { X = Width() * 1.15f };
    foreach (var part in _TopLayer) (part.Size, part.At) = (Object.Size * .8f, new(0, Height() / 2));
  }

  /// <summary>Beyond the window it rests, and is painted only when there is time for it.</summary>
  public void ShowIfInSight() {
    ref readonly var place = ref Object.ToWorld;
    bool isInSight = Math.Abs(place.M31) < World.ScreenSize.X / 2 + Width() * place.M11 || m_IsDraging;
    if (Trail.Active != isInSight) Trail.Active = isInSight;
    if (!isInSight && PictureLoop.IsCalm) _ = _SpriteCore.IsReady;
  }

  /// <summary>Writes the place into the record. True when that changed it.</summary>
  public bool StorePlace() {
    var (record, place) = (_BuildingVo, (_LayerIndex, _LocalPositionX, _OrderInLayer));
    if ((record.LayerIndex, record.LocalPositionX, record.OrderInLayer) == place) return false;
    (record.LayerIndex, record.LocalPositionX, record.OrderInLayer) = place;
    return true;
  }

  /// <summary>Spreads the parts so that they reach beyond all depths that buildings of this kind take.</summary>
  public void OrderingInWorld(float minimumZ, float maximumZ) {
    Spread(_BottomLayer, maximumZ + PartStep, PartStep);
    Spread(_MiddleLayer, -PartStep, -PartStep);
    Spread(_TopLayer, -minimumZ - PartStep, -PartStep);
    SetOrderInLayer(_OrderInLayer);
  }

  /// <summary>Sets the depth in the street, and with it the order in which the parts are drawn.</summary>
  public void SetOrderInLayer(float z) {
    Object.LocalPosition = Object.LocalPosition with { Z = _OrderInLayer = z };
    foreach (var part in (SceneObject[])[.. _BottomLayer, .. _MiddleLayer, .. _TopLayer])
      part.Order = Math.Max(2, (int)MathF.Round((Farthest - z - part.LocalPosition.Z) / PartStep));
  }

  public void SetSelected(bool loc) {
    Glow.Enabled = loc;
    Glow.Color = GlowGreen;
  }

  public void SetDeployState(bool canDeploy) {
    Glow.Enabled = true;
    Glow.Color = canDeploy ? GlowGreen : GlowRed;
  }

  public void SetCollidersEnabled(bool enabled) {
    _SaveMouseDown.Enabled = enabled;
    if (!enabled) _SpriteCore.Grade.Brightness = 1;
  }

  public void SetActiveBase(bool active) {
    foreach (var ground in _Base) ground.Active = active;
  }

  protected override void OnCreate() {
    _SaveMouseDown.Shape = world => _SpriteCore.IsSolidAt(world) && !(Hidden != null && Hidden._SaveMouseDown.Contains(world));
    _SaveMouseDown.CLICK.Add(() => CLICK_THIS.Dispatch(this));
    _SaveMouseDown.HOLD.Add(() => HOLD_THIS.Dispatch(this));
    _SaveMouseDown.UP.Add(() => UP_THIS.Dispatch(this));
    _SaveMouseDown.DOWN.Add(() => DOWN_THIS.Dispatch(this));
    _SaveMouseDown.HOVER.Add(over => _SpriteCore.Grade.Brightness = over ? Hovered : 1);
  }

  private static void Spread(SceneObject[] parts, float first, float step) {
    for (int i = 0; i < parts.Length; i++) parts[i].LocalPosition = parts[i].LocalPosition with { Z = first + step * i };
  }
}
