namespace Morvane.Game.City.Placement;

/// <summary>Where a new building finds room in one street.</summary>
public readonly record struct PositionToBuilding(bool _CanBuild, float _PositionX);

/// <summary>Where it finds room in the whole city.</summary>
public readonly record struct NewPositionToDeploy(bool _CanDeploy, int _LayerIndex, float _OrderInLayer, float _LocalPositionX);
