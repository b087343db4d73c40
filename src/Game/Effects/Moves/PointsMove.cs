using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Moves;

/// <summary>Walks its object from one way point to the next. Places and speed are in pixels of the screen.</summary>
public sealed class PointsMove : UpdateInEditorCore {
  private const float NearEnough = 1;

  /// <summary>Tells the way from the old goal to the new one.</summary>
  public readonly Signal<PointsMove, Vector3> DIRECTION_CHANGE = new();

  public SceneObject[] _Positions = [];
  public float _Speed;
  public int _IndexStart;
  public bool _Loop;

  /// <summary>Jumps to its first point.</summary>
  public bool _FistPositionSet;

  private readonly List<Vector3> _points = [];
  private Vector3 _goal;
  private int _next;
  private bool _isFinished = true;

  /// <summary>Takes the places that the way points have now.</summary>
  public void FillPositions() {
    _points.Clear();
    foreach (var point in _Positions) _points.Add(point.Position);
  }

  public void AddPosition(Vector3 point) => _points.Add(point);

  public void Reset() => Refresh();

  public void Refresh() {
    if (_points.Count <= _IndexStart) return;
    (_next, _isFinished, _goal) = (_IndexStart, false, _points[0]);
    if (!_FistPositionSet || _points.Count < 2) return;
    Object.Position = _points[_next++];
    _goal = _points[Math.Min(_next, _points.Count - 1)];
  }

  protected override void OnEnable() {
    base.OnEnable();
    FillPositions();
    Refresh();
  }

  protected internal override void OnUpdate() {
    if (_isFinished && !_Loop || _points.Count == 0) return;
    float left = Vector3.Distance(Object.Position, _goal), step = _Speed * (float)Clock.Delta;
    Object.Position = left <= step ? _goal : Vector3.Lerp(Object.Position, _goal, step / left);
    if (left - step >= NearEnough) return;
    if (_isFinished = _next >= _points.Count && !_Loop) return;
    var old = _goal;
    _goal = _points[_next %= _points.Count];
    _next++;
    DIRECTION_CHANGE.Dispatch(this, _goal - old);
  }
}
