using Morvane.Engine.Input;

namespace Morvane.Game.City.Streets;

/// <summary>Measures how two fingers spread or pinch.</summary>
public sealed class CameraZoom : Component {
  public const float MIN_GLOBAL_ZOOM = .5f, MAX_GLOBAL_ZOOM = 1;

  private float? _lastDistance;

  /// <summary>Zoom for a pixel.</summary>
  public float _Speed = .0015f;

  /// <summary>The change of this frame; above 0 the view comes closer.</summary>
  public float _ZoomDiff { get; private set; }

  public bool _IsZoomingInProgress { get; private set; }

  protected override void OnFrame() {
    var touches = Touches.Points;
    _IsZoomingInProgress = touches.Count > 1;
    float? distance = touches.Count == 2 ? Vector2.Distance(touches[0], touches[1]) : null;
    _ZoomDiff = (distance - _lastDistance) * _Speed ?? 0;
    _lastDistance = distance;
  }
}
