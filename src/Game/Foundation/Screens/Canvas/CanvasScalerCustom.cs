using Morvane.Engine.Input;

namespace Morvane.Game.Foundation.Screens.Canvas;

/// <summary>
/// Fits the canvas that everything is laid out on to the window: stretched between two proportions, with bands around it beyond
/// them. Bands at the top and the bottom can be kept free.
/// </summary>
public sealed class CanvasScalerCustom : Component {
  public const float DEFAULT_WIDTH = 960, DEFAULT_HEIGHT = 540;

  public float _RefrenceWidth = DEFAULT_WIDTH, _RefrenceHeight = DEFAULT_HEIGHT;

  /// <summary>Pixels that are kept free.</summary>
  public float _ShiftYTop, _ShiftYBottom;

  public float _MaximumAspectRatio = 2.3f, _MinimumAspectRatio = 1.5f;

  /// <summary>Paints the bands around the canvas black; otherwise the backgrounds reach into them.</summary>
  public bool _BlackBorder;

  private (Vector2, Vector2, Vector2, Vector2, bool) _fitted;

  public static CanvasScalerCustom Instance { get; private set; }

  /// <summary>Pixels of a canvas unit, for distances that are to look the same in every window.</summary>
  public static float Unit => Instance == null ? 1 : Instance._CanvasScaleX;

  /// <summary>Pixels of a canvas unit in each direction.</summary>
  public float _CanvasScaleX { get; private set; } = 1;
  public float _CanvasScaleY { get; private set; } = 1;

  /// <summary>Pixels of the bands beside the canvas, and above and below it.</summary>
  public float _DefaultOffsetX { get; private set; }
  public float _DefaultOffsetY { get; private set; }

  /// <summary>Pixels by which the canvas stands higher than the middle of the window.</summary>
  public float _ShiftY { get; private set; }

  public void Refresh() {
    var screen = World.ScreenSize;
    float height = screen.Y - _ShiftYBottom - _ShiftYTop;
    // A minimised window has no size to fit to.
    if (screen.X < 1 || height < 1) return;

    float x = screen.X / _RefrenceWidth, y = height / _RefrenceHeight, aspect = screen.X / height;
    if (aspect > _MaximumAspectRatio) x *= _MaximumAspectRatio / aspect;
    else if (aspect < _MinimumAspectRatio) y = x * _RefrenceWidth / _RefrenceHeight / _MinimumAspectRatio;

    (_CanvasScaleX, _CanvasScaleY) = (x, y);
    _DefaultOffsetX = (screen.X - x * _RefrenceWidth) / 2;
    _DefaultOffsetY = (screen.Y - y * _RefrenceHeight) / 2;
    _ShiftY = Math.Max(0, _ShiftYBottom - _DefaultOffsetY) - Math.Max(0, _ShiftYTop - _DefaultOffsetY);

    Object.LocalScale = new(x, y, 1);
    Object.At = new(0, _ShiftY);
    World.Stretch = new Vector2(x, y) / Math.Min(x, y);
    BlackBorders.RenderBorder(this);
    SetLastChange();
  }

  /// <summary>The window and the settings count as fitted, as they are now.</summary>
  public void SetLastChange() => _fitted = Wishes;

  /// <summary>Opens or closes the band at the bottom.</summary>
  public void AnimateShiftYBottomTo(float shiftYBottom, float time) => AnimateShiftYBottom(_ShiftYBottom, shiftYBottom, time);

  public void AnimateShiftYBottom(float start, float end, float time) {
    Tweens.Kill(this);
    Tweens.Value(start, end, time, SetShiftYBottomAndRefresh, this).Ease(Eases.InOutQuad);
  }

  public void SetShiftYBottomAndRefresh(float shiftYBottom) {
    _ShiftYBottom = shiftYBottom;
    Refresh();
  }

  /// <summary>Keeps all presses from the game while something must play to its end.</summary>
  public void DisableMouseEvents(bool disable) => Pointer.IsBlocked = disable;

  public bool IsDisableMouseEvents => Pointer.IsBlocked;

  /// <summary>The pointer in canvas units, from the middle of the window.</summary>
  public Vector2 GetMousePostion() => Pointer.Position / new Vector2(_CanvasScaleX, _CanvasScaleY);

  protected override void OnCreate() {
    Instance = this;
    Refresh();
  }

  protected override void OnFrame() {
    if (_fitted != Wishes) Refresh();
  }

  private (Vector2, Vector2, Vector2, Vector2, bool) Wishes =>
    (World.ScreenSize, new(_RefrenceWidth, _RefrenceHeight), new(_ShiftYTop, _ShiftYBottom), new(_MinimumAspectRatio, _MaximumAspectRatio),
      _BlackBorder);
}
