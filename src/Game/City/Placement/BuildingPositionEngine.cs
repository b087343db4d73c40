using Morvane.Game.City.Buildings;

namespace Morvane.Game.City.Placement;

/// <summary>Lets the buildings of a street make way for one that is dragged along it, and come back when it has passed.</summary>
public sealed partial class BuildingPositionEngine : Component {
  private readonly List<BuildingObject> m_Buildings = [], _left = [], _right = [];
  private BuildingObject? m_Selected;
  private float m_LeftDimensionX, m_RightBDimensionX;

  /// <summary>The share of a building that its two neighbours together may cover.</summary>
  public float AcceptCollisionRange = .4f;

  public void StartSmartMove(float leftX, float rightX, BuildingObject selected, IEnumerable<BuildingObject> buildings) {
    StopSmartMove();
    (m_LeftDimensionX, m_RightBDimensionX, m_Selected) = (leftX, rightX, selected);
    foreach (var building in buildings) {
      building.MakeDefaultPosition();
      building.SetOnlyLogicPosition(building != selected);
    }
    m_Buildings.AddRange(buildings.Where(building => building != selected).OrderBy(building => building.PositionXDefault()));
  }

  /// <summary>The buildings stay where they were pushed.</summary>
  public void StopSmartMove() {
    foreach (var building in m_Buildings) building.SetOnlyLogicPosition(false);
    m_Buildings.Clear();
    _left.Clear();
    _right.Clear();
    m_Selected = null;
  }

  public void SetBuildingsPositionToDefault() {
    foreach (var building in m_Buildings) {
      building.SetPositionToDefault(tweening: true);
      building.SetOnlyLogicPosition(false);
    }
  }

  /// <summary>The least distance between the middles of two neighbours.</summary>
  public float GetSpace(BuildingObject a, BuildingObject b) =>
    a.Width() / 2 + b.Width() / 2 - Math.Min(a.Width(), b.Width()) * AcceptCollisionRange / 2;

  /// <summary>How much farther apart two neighbours stand than they must.</summary>
  public float GetSpace2(BuildingObject selected, BuildingObject next) =>
    Math.Abs(next.PositionX() - selected.PositionX()) - GetSpace(selected, next);

  /// <summary>The room left towards an end of the street if all on that side, nearest first, moved up close. Below 0 they don't fit.</summary>
  public float GetEmptySpace(float edgeX, BuildingObject request, List<BuildingObject> buildings) {
    float room = Math.Abs(request.PositionX() - edgeX);
    var last = request;
    foreach (var next in buildings) {
      room -= GetSpace(last, next);
      last = next;
    }
    return room - last.Width() / 2;
  }

  /// <summary>How far a building must move to be clear of another: below 0 to the left.</summary>
  public float GetShiftXWithDefaultPosition(BuildingObject request, BuildingObject building, bool defaultPosition) {
    float distance = (defaultPosition ? building.PositionXDefault() : building.PositionX()) - request.PositionX();
    float least = GetSpace(request, building);
    return distance >= 0 ? Math.Max(0, least - distance) : Math.Min(0, -least - distance);
  }

  /// <summary>Pushes the first of a side, nearest first, from its own place; each further one yields as far as it must.</summary>
  public void DoMoveX(float moveX, List<BuildingObject> buildings) {
    float direction = Math.Sign(moveX), push = Math.Abs(moveX);
    for (int i = 0; i < buildings.Count; i++) {
      if (i > 0 && push > 0) {
        float distance = (buildings[i].PositionXDefault() - buildings[i - 1].PositionXDefault()) * direction;
        push = Math.Max(0, push + GetSpace(buildings[i - 1], buildings[i]) - distance);
      }
      buildings[i].SetPositionX(buildings[i].PositionXDefault() + push * direction, tweening: true);
    }
  }

  /// <summary>One step of making way; it comes by itself in every frame.</summary>
  public void MakeWay() {
    if (m_Selected == null) return;
    float x = Math.Clamp(m_Selected.PositionX(), m_LeftDimensionX, m_RightBDimensionX);
    m_Selected.SetPositionX(x, tweening: false);
    _left.Clear();
    _right.Clear();
    foreach (var building in m_Buildings) (building.PositionXDefault() < x ? _left : _right).Add(building);
    _left.Reverse();

    float roomLeft = GetEmptySpace(m_LeftDimensionX, m_Selected, _left), roomRight = GetEmptySpace(m_RightBDimensionX, m_Selected, _right);
    if (roomLeft + roomRight < 0) return;
    // A side that is full is pushed only as far as its end of the street; the other makes up for it.
    float rest = roomLeft >= 0 && roomRight >= 0 ? 0 : roomLeft <= roomRight ? -roomLeft : roomRight;
    Push(_left, rest, away: -1);
    Push(_right, rest, away: 1);
  }

  protected override void OnFrame() => MakeWay();

  private void Push(List<BuildingObject> side, float rest, int away) {
    if (side.Count == 0) return;
    float move = GetShiftXWithDefaultPosition(m_Selected!, side[0], defaultPosition: true) + rest;
    // Nobody is drawn towards the dragged building.
    DoMoveX(move * away > 0 ? move : 0, side);
  }
}
