namespace Morvane.Game.City.Placement;

/// <summary>A stretch of a street.</summary>
public readonly record struct Line(float _LeftX, float _RightX) {
  public float GetLength() => Math.Abs(_LeftX - _RightX);

  public float GetCenterPositionX() => (_LeftX + _RightX) / 2;

  public bool Touches(Line other) => MathHelper.FasterLineSegmentIntersectionPlane(_LeftX, _RightX, other._LeftX, other._RightX);

  /// <summary>The same stretch with its left end on the left.</summary>
  public Line Ordered() => _LeftX <= _RightX ? this : new(_RightX, _LeftX);
}

/// <summary>What is free and what is taken of a stretch, and the share that is taken.</summary>
public sealed record DimensionInfo(List<Line> _EmptyPlaces, List<Line> _FullPlace, float _FullPlacePercent);
