using Morvane.Engine.Input;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.City.Streets;

/// <summary>Keeps a marker at something in the city, readable at any zoom and never above the top of the screen.</summary>
public sealed class MovingWithObject : Component {
  private ScrollView? _scrollRect;

  public SceneObject? _Target, _Moving;
  public Vector2 _Offset;

  /// <summary>It stays so many canvas units below the top of a canvas of this height.</summary>
  public bool _TopBorder = true;
  public float _HeightBordersOffset = 25;
  public int _DefaultResolution = 540;

  /// <summary>On the screen it is as large as the target scale, and grows by the offset as the view comes closer.</summary>
  public bool _GlobalScale;
  public float _TargetGlobalScale = 1, _TargetGlobalScaleOffset;

  public void SetTarget(SceneObject obj) => _Target = obj;

  public void SetMoving(SceneObject obj) => _Moving = obj;

  public void SetScrollContainer(ScrollView? scrollRect) {
    if (_scrollRect != null) _scrollRect.ValueChanged.Remove(Scrolled);
    _scrollRect = scrollRect;
    if (scrollRect != null) scrollRect.ValueChanged.Add(Scrolled);
  }

  public void Refresh() {
    if (_Moving == null || _Target == null) return;
    var parent = _Moving.Parent;
    var at = _Target.Position + new Vector3(_Offset, 0) * (parent == null ? Vector3.One : parent.WorldScale);
    var canvas = CanvasScalerCustom.Instance;
    if (_TopBorder) at.Y = Math.Min(at.Y, (_DefaultResolution / 2f - _HeightBordersOffset) * canvas._CanvasScaleY + canvas._ShiftY);
    _Moving.Position = at;
    if (!_GlobalScale) return;
    float city = CityBuilderGameLogic.Instance == null ? 1 : CityBuilderGameLogic.Instance.CityBuilderScene.GetScale();
    float scale = parent == null ? _TargetGlobalScale : _TargetGlobalScale / city + city * _TargetGlobalScaleOffset;
    _Moving.LocalScale = new(scale, scale, 1);
  }

  protected override void OnFrame() => Refresh();

  protected override void OnDestroy() => SetScrollContainer(null);

  private void Scrolled(Vector2 place) {
    if (Enabled) Refresh();
  }
}
