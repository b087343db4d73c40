using Morvane.Game.Foundation.Debugging;
using Morvane.Game.Foundation.Screens.Canvas;

namespace Morvane.Game.Foundation.Screens.Backgrounds;

/// <summary>A picture behind a list, together with the images below its object.</summary>
public abstract class MoveableGraphic : Component {
  /// <summary>The own image when none is named.</summary>
  public Image? _Graphic;

  public Picture? sprite {
    get => _Graphic == null ? null : _Graphic.Picture;
    set => Images().ForEach(image => image.Picture = value);
  }

  public void DOFade(float value, float time) {
    Tweens.Kill(this);
    foreach (var image in Images()) {
      if (time <= 0) image.Alpha = value;
      else Tweens.Value(image.Alpha, value, time, alpha => image.Alpha = alpha, this);
    }
  }

  /// <summary>Each image gets one by lot.</summary>
  public void SetSprites(Picture[] array) => Images().ForEach(image => image.Picture = Randomizer.RandomFromArray(array));

  /// <param name="moveInterval">How far the list is through its page.</param>
  public abstract void MoveGraphic(Vector2 moveInterval, float speed, float shift);

  protected override void OnCreate() {
    if (_Graphic == null) _Graphic = Get<Image>();
  }

  private List<Image> Images() {
    var images = Object.AllInChildren<Image>();
    if (_Graphic != null && !images.Contains(_Graphic)) images.Add(_Graphic);
    return images;
  }
}

/// <summary>A picture larger than the canvas, which is pushed along.</summary>
public sealed class UiRectMoveableGraphic : MoveableGraphic {
  private SceneObject Moved => _Graphic == null ? Object : _Graphic.Object;

  public float GetDimension(Vector2 move, float shift) => Along(move, Moved.Size) * (1 - shift);

  public float GetCanvasDimension(Vector2 move) =>
    CanvasScalerCustom.Instance == null
      ? 0
      : Along(move, new(CanvasScalerCustom.Instance._RefrenceWidth, CanvasScalerCustom.Instance._RefrenceHeight));

  public override void MoveGraphic(Vector2 moveInterval, float speed, float shift) =>
    Moved.At = -(GetDimension(moveInterval, shift) - GetCanvasDimension(moveInterval)) * moveInterval;

  private static float Along(Vector2 move, Vector2 size) => move.Y > 0 ? size.Y : size.X;
}

/// <summary>A picture that repeats, and scrolls within its rectangle.</summary>
public sealed class TextureOffsetMoveableGraphic : MoveableGraphic {
  public override void MoveGraphic(Vector2 moveInterval, float speed, float shift) {
    if (_Graphic == null) Log.Error("Please asign Image texture material");
    else if (moveInterval.LengthSquared() >= 1e-10f)
      _Graphic.Tiling = _Graphic.Tiling with { X = speed * (shift + moveInterval.X), Y = speed * (shift + moveInterval.Y) };
  }
}

/// <summary>A strip that repeats side by side, such as a wall or a floor: it scrolls sideways only, by so many copies a page.</summary>
public sealed class StripMoveableGraphic : MoveableGraphic {
  public override void MoveGraphic(Vector2 moveInterval, float speed, float shift) =>
    _Graphic!.Tiling = _Graphic.Tiling with { X = speed * moveInterval.X };
}
