using Morvane.Engine.Input;
using Morvane.Game.City.Buildings;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.City.Streets;

// What of the city is seen: the zoom, the scrolling, and the glides that lead the eye.
public sealed partial class CityBuilderScene {
  private const float DefaultZoom = .9f, ZoomOfNotch = .125f, SkyAboveContent = 100;
  private const float WheelSeconds = .4f, GlideSeconds = 2;

  /// <summary>The zoom for a building is this less the scale of its street, so that far ones are looked at more closely.</summary>
  private const float ZoomAndScale = 1.65f;

  /// <summary>A dragged building scrolls the view once it was moved so far, and the pointer is beyond this share of the way to an edge.</summary>
  private const float LeastDrag = 6, EdgeZone = .55f;

  private static readonly Vector2 CanvasSize = new(CanvasScalerCustom.DEFAULT_WIDTH, CanvasScalerCustom.DEFAULT_HEIGHT), EdgeStep = new(10, 7);

  private float m_GlobalZoomMinimum = CameraZoom.MIN_GLOBAL_ZOOM;
  private (float From, float To, float Time, float Seconds)? _zoomGlide;
  private (Vector2 From, Vector2 To, float Time)? _positionGlide;
  private Vector2 m_Move, _MoveXAnimation, _zoomFocus, _stretch;

  public ScrollView _ScrollRect;
  public CameraZoom _CameraZoom;

  /// <summary>As large as what is seen.</summary>
  public SceneObject _RectScroller;

  /// <summary>Holds the layers.</summary>
  public SceneObject _ContainerShift;

  /// <summary>The size of what can be scrolled through.</summary>
  public Vector2 _ViewPortSize = new(400, 400);

  /// <summary>So much higher it is in the far view, where the streets lie farther apart.</summary>
  public float FarHeadroom;

  /// <summary>0 is the far view, 1 the close one.</summary>
  public float _GlobalZoom { get; private set; } = 1;

  /// <summary>Holds the view at the goal of its glide, for as long as it is set.</summary>
  public bool IsTutorialAnim { get; set; }

  private SceneObject Content => _ScrollRect.Content;

  public float GetScale() => Object.LocalScale.X;

  /// <param name="maximumZoom">The scale of the far view.</param>
  public void SetView(Vector2 viewPort, float maximumZoom) {
    (_ViewPortSize, m_GlobalZoomMinimum) = (viewPort, maximumZoom);
    SetZoom(1);
    SetViewPort(Vector2.Zero);
  }

  public void SetViewPort(Vector2 pos) {
    _ScrollRect.StopMovement();
    Content.At = _ScrollRect.Inside(pos);
    RefreshParalax();
  }

  public void SetDefaultView() {
    SetZoom(DefaultZoom);
    SetViewPort(Vector2.Zero);
  }

  /// <summary>Glides until a building is in the middle, or as near to it as the city's ends allow.</summary>
  /// <param name="defaultView">Starts from the middle of the city.</param>
  /// <param name="isTutorial">Brings it to the very middle, and holds it there.</param>
  public Building ShowBuilding(Building building, bool defaultView, bool isTutorial) {
    if (defaultView) SetDefaultView();
    IsTutorialAnim = isTutorial;
    var street = _Layers[building._LayerIndex];
    _zoomGlide = null;
    SetZoom(ZoomAndScale - street.Object.LocalScale.X);
    SetViewPort(Content.At);
    var middle = building.Object.ToWorldPoint(new(0, building.Height() / 2));
    var way = Object.ToLocal(Object.Parent!.ToWorldPoint(Vector2.Zero)) - Object.ToLocal(middle);
    var goal = Content.At + way with { X = way.X / street._MoveSpeed };
    AnimatePosition(isTutorial ? goal : _ScrollRect.Inside(goal));
    return building;
  }

  public void AnimatePosition(Vector2 positionToMove) => _positionGlide = (Content.At, positionToMove, 0);

  /// <summary>Glides to a zoom, about the middle of the screen.</summary>
  public void AnimateZoom(float zoom, float time) => (_zoomGlide, _zoomFocus) = ((_GlobalZoom, Math.Clamp(zoom, 0, 1), 0, time), Vector2.Zero);

  public void ScrollChanged(Vector2 change) => RefreshParalax();

  public void RedrawView() {
    RefreshGlobalZoom();
    RefreshParalax();
  }

  public void RefreshGlobalZoom() {
    float scale = float.Lerp(m_GlobalZoomMinimum, CameraZoom.MAX_GLOBAL_ZOOM, _GlobalZoom);
    Object.LocalScale = new(scale, scale, 1);
    foreach (var layer in m_AllLayers) layer.Zoom(_GlobalZoom, scale);
    Content.Size = _ViewPortSize + new Vector2(0, FarHeadroom * (1 - _GlobalZoom));
    // The content's origin is in the middle of the close view of the front street.
    Content.Pivot = new(.5f, CanvasSize.Y / 2 / Content.Size.Y);
    var seen = _RectScroller.Size = CanvasSize * (_stretch = World.Stretch) / scale;
    // When more is seen than the city is high, the rest is sky: the front street stays at the bottom.
    float sky = Math.Max(0, seen.Y - Content.Size.Y);
    (Object.Size, Object.At, _RectScroller.At) = (seen - new Vector2(0, sky), new(0, -sky / 2 * scale), new(0, sky / 2));
    _ContainerShift.At = new(0, (_ViewPortSize.Y - CanvasSize.Y) / 2 - SkyAboveContent);
  }

  public void RefreshParalax() {
    foreach (var layer in m_AllLayers) layer.Shift(Content.At.X);
  }

  /// <summary>Eases into and out of the scrolling at the edges.</summary>
  public void RefreshContainerAutoMove() {
    _MoveXAnimation += (m_Move - _MoveXAnimation) / 5;
    if (_MoveXAnimation.LengthSquared() < .0001f) return;
    Content.At = _ScrollRect.Inside(Content.At + _MoveXAnimation);
    RefreshParalax();
  }

  private void SetZoom(float zoom) {
    _GlobalZoom = Math.Clamp(zoom, 0, 1);
    RedrawView();
  }

  /// <summary>What is at a point of the world stays there, as far as the city's ends allow.</summary>
  private void ZoomAbout(Vector2 focus, float zoom) {
    var before = Content.ToLocal(focus);
    SetZoom(zoom);
    Content.At = _ScrollRect.Inside(Content.At + Content.ToLocal(focus) - before);
    RefreshParalax();
  }

  private void TurnWheel(float notches) {
    EndGlide();
    AnimateZoom((_zoomGlide?.To ?? _GlobalZoom) + notches * ZoomOfNotch, WheelSeconds);
    _zoomFocus = Pointer.Position;
  }

  private void FollowPinch() {
    if (_CameraZoom._ZoomDiff != 0) ZoomAbout(Vector2.Zero, _GlobalZoom + _CameraZoom._ZoomDiff);
    RefreshScrolling();
  }

  private void RefreshScrolling() =>
    _ScrollRect.Enabled = m_EnableUserScroll && !_CameraZoom._IsZoomingInProgress && !(IsTutorialAnim && _positionGlide != null);

  private void ScrollAtEdges() {
    var pointer = CanvasScalerCustom.Instance.GetMousePostion();
    var way = m_MovingStartPosition - pointer;
    var nearness = Vector2.Clamp((Vector2.Abs(pointer) / (CanvasSize / 2) - new Vector2(EdgeZone)) / (1 - EdgeZone), Vector2.Zero, Vector2.One);
    m_Move = IsMoving() && way.Length() > LeastDrag ? Vector2.Normalize(way) * nearness * EdgeStep * GetScale() : Vector2.Zero;
  }

  private void Glide() {
    if (_stretch != World.Stretch) ZoomAbout(Vector2.Zero, _GlobalZoom);
    if (_zoomGlide is { } zoom) {
      zoom.Time += (float)Clock.Delta;
      _zoomGlide = zoom.Time < zoom.Seconds ? zoom : null;
      ZoomAbout(_zoomFocus, float.Lerp(zoom.From, zoom.To, Arrival(zoom.Time, zoom.Seconds)));
    }
    if (_ScrollRect.IsDragged) EndGlide();
    if (_positionGlide is not { } glide) return;
    glide.Time += (float)Clock.Delta;
    _positionGlide = glide.Time < GlideSeconds || IsTutorialAnim ? glide : null;
    _ScrollRect.StopMovement();
    Content.At = Vector2.Lerp(glide.From, glide.To, Arrival(glide.Time, GlideSeconds));
    RefreshParalax();
  }

  /// <summary>The player takes the view into his own hands.</summary>
  private void EndGlide() {
    if (!IsTutorialAnim) _positionGlide = null;
  }

  private static float Arrival(float time, float seconds) => time >= seconds ? 1 : Eases.OutQuint(time / seconds);
}
