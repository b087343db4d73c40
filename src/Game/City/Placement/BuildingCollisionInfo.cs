using Morvane.Game.City.Buildings;

namespace Morvane.Game.City.Placement;

/// <summary>How much of each building of a street the others cover.</summary>
public sealed class BuildingCollisionInfo {
  public OrderedDictionary<BuildingObject, Info> _CollisionInfo { get; } = [];

  /// <summary>The most covered one; of equally covered ones the last.</summary>
  public BuildingObject? MaxCollisionBuilding { get; private set; }
  public float MaxCollisionPercent { get; private set; }

  public void Add(BuildingObject building, Info info) {
    _CollisionInfo[building] = info;
    if (info._Percent >= MaxCollisionPercent) (MaxCollisionBuilding, MaxCollisionPercent) = (building, info._Percent);
  }

  /// <summary>A stretch, and the share of it that is covered.</summary>
  public readonly record struct Info(float _Percent, float _LeftX, float _RightX) {
    public float GetWidth() => Math.Abs(_RightX - _LeftX);

    public float GetPositionX() => (_LeftX + _RightX) / 2;

    public float GetAvaibleWidth() => GetWidth() * Math.Clamp(1 - _Percent, 0, 1);
  }
}
