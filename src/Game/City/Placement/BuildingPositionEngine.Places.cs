using Morvane.Game.City.Buildings;

namespace Morvane.Game.City.Placement;

// Where in a street a new building finds room.
public sealed partial class BuildingPositionEngine {
  /// <summary>The place nearest to the middle of the street: against a neighbour, or squeezed between two.</summary>
  public PositionToBuilding BestPositionToBuild(
    float buildingWidthSize, float leftDimensionX, float rightBDimensionX, IReadOnlyList<BuildingObject> buildings
  ) {
    if (buildings.Count == 0) return new(_CanBuild: true, (leftDimensionX + rightBDimensionX) / 2);
    List<float> candidates = [];
    BuildingCollisionInfo? covered = null;
    foreach (var gap in SplitInDimension(leftDimensionX, rightBDimensionX, GetAllLines(buildings, null))._EmptyPlaces) {
      if (buildingWidthSize <= gap.GetLength()) {
        candidates.AddRange(gap._LeftX + buildingWidthSize / 2, gap._RightX - buildingWidthSize / 2);
        continue;
      }
      // The end of the street is a neighbour that gives no room.
      BuildingCollisionInfo.Info left = new(1, gap._LeftX, gap._LeftX), right = new(1, gap._RightX, gap._RightX);
      foreach (var info in (covered ??= GetBuildingCollisionInfo(buildings, null))._CollisionInfo.Values) {
        if (MathHelper.IsEquel(info._RightX, gap._LeftX)) left = info;
        else if (MathHelper.IsEquel(info._LeftX, gap._RightX)) right = info;
      }
      float squeezed = GetPossiblePosition(buildingWidthSize, left, right, gap, buildings);
      if (!float.IsNaN(squeezed)) candidates.Add(squeezed);
    }
    return candidates.Count == 0 ? default : new(_CanBuild: true, candidates.MinBy(Math.Abs));
  }

  /// <summary>Squeezes a building into a gap that is too narrow, more into the neighbour that is less covered. NaN when it won't go.</summary>
  public float GetPossiblePosition(
    float newWidth, BuildingCollisionInfo.Info left, BuildingCollisionInfo.Info right, Line emptyPlace, IReadOnlyList<BuildingObject> buildings
  ) {
    float leftRoom = RoomIn(left), rightRoom = RoomIn(right), room = leftRoom + rightRoom, lack = newWidth - emptyPlace.GetLength();
    if (lack > room) return float.NaN;
    float x = (left._RightX - lack * leftRoom / room + (right._LeftX + lack * rightRoom / room)) / 2;
    return GetBuildingCollisionInfo(x - newWidth / 2, x + newWidth / 2, buildings)._Percent > AcceptCollisionRange ? float.NaN : x;
  }

  public static BuildingCollisionInfo GetBuildingCollisionInfo(IReadOnlyList<BuildingObject> buildings, BuildingObject? ignore) {
    var info = new BuildingCollisionInfo();
    foreach (var building in buildings.Where(building => building != ignore))
      info.Add(building,
        GetBuildingCollisionInfo(building.LeftX(), building.RightX(), buildings.Where(other => other != building && other != ignore)));
    return info;
  }

  public static BuildingCollisionInfo.Info GetBuildingCollisionInfo(float leftAX, float rightAX, IEnumerable<BuildingObject> buildings) =>
    new(SplitInDimension(leftAX, rightAX, GetAllLines(buildings, null))._FullPlacePercent, leftAX, rightAX);

  /// <summary>A stretch without any gap counts as free from end to end: a building can still go to one of its ends.</summary>
  public static DimensionInfo SplitInDimension(float startX, float endX, List<Line> lines) {
    var whole = new Line(startX, endX).Ordered();
    List<Line> empty = [], full = [];
    float from = whole._LeftX;
    foreach (var run in MergeLinesInPlane(lines).Where(whole.Touches)) {
      if (run._LeftX > from) empty.Add(new(from, run._LeftX));
      full.Add(new(Math.Max(run._LeftX, whole._LeftX), from = Math.Min(run._RightX, whole._RightX)));
    }
    if (from < whole._RightX) empty.Add(new(from, whole._RightX));
    if (empty.Count == 0) empty.Add(whole);
    return new(empty, full, MathHelper._getTBasic(GetLengthLines(full), whole.GetLength(), limit: false));
  }

  /// <summary>Joins stretches that touch, from left to right.</summary>
  public static List<Line> MergeLinesInPlane(List<Line> lines) {
    List<Line> runs = [];
    foreach (var line in lines.Select(line => line.Ordered()).OrderBy(line => line._LeftX)) {
      if (runs is [.., var last] && last.Touches(line)) runs[^1] = last with { _RightX = Math.Max(last._RightX, line._RightX) };
      else runs.Add(line);
    }
    return runs;
  }

  public static List<Line> GetAllLines(IEnumerable<BuildingObject> buildings, BuildingObject? ignore) =>
    [.. buildings.Where(building => building != ignore).Select(building => new Line(building.LeftX(), building.RightX()))];

  public static float GetLengthLines(List<Line> lines) => lines.Sum(line => line.GetLength());

  private float RoomIn(BuildingCollisionInfo.Info neighbour) =>
    (1 - MathHelper._getTBasic(neighbour._Percent, AcceptCollisionRange, limit: true)) * neighbour.GetWidth();
}
