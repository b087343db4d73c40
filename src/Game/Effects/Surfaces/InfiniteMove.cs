namespace Morvane.Game.Effects.Surfaces;

/// <summary>Scrolls the object's picture without end, behind a mask that stands still if there is one. Offsets are in pictures.</summary>
public class InfiniteMove() : SurfaceEffect("mask") {
  public Picture? _Mask;
  public float _OffsetXSpeed, _OffsetYSpeed, _OffsetX, _OffsetY;

  /// <summary>How many pictures fit in.</summary>
  public float _ScaleX = 1, _ScaleY = 1;
  public float _Brightness = 1;

  /// <summary>An offset that passes the first value jumps back to the second; equal ones never do.</summary>
  public Vector2 ZoneX, ZoneY;
  public bool _BlendModeAdd;

  private Image? _image;

  public float OffsetXSpeed {
    get => _OffsetXSpeed;
    set => _OffsetXSpeed = value;
  }

  public override void Refresh() {
    Shading.First = _Mask;
    Shade(on: _Mask is not null);
    AddLight(_BlendModeAdd);
    Show(new(_OffsetX, _OffsetY, _ScaleX, _ScaleY), _Brightness);
  }

  protected override void OnCreate() {
    base.OnCreate();
    _image = Get<Image>();
  }

  protected override void OnDisable() {
    base.OnDisable();
    Show(Rect.Unit, brightness: 1);
  }

  protected internal override void OnUpdate() {
    _OffsetX = Moved(_OffsetX, _OffsetXSpeed, ZoneX);
    _OffsetY = Moved(_OffsetY, _OffsetYSpeed, ZoneY);
    Show(new(_OffsetX, _OffsetY, _ScaleX, _ScaleY), _Brightness);
  }

  private void Show(Rect tiling, float brightness) {
    if (_image != null) (_image.Tiling, _image.Grade.Brightness) = (tiling, brightness);
  }

  private static float Moved(float offset, float speed, Vector2 zone) {
    offset += (float)Clock.Delta * speed;
    return zone.X != zone.Y && (speed > 0 && offset > zone.X || speed < 0 && offset < zone.X) ? zone.Y : offset;
  }
}

public sealed class InfiniteMoveOld : InfiniteMove;
