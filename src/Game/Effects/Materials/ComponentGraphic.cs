/*
 * Reads, sets and tweens the colour and picture of an object's graphic through one wrapper, which
 * OnCreate ties to the object and the two properties tie again while it is empty; the methods take
 * it as it stands.
 */
namespace Morvane.Game.Effects.Materials;

/// <summary>Colour and picture of the object's graphic, whatever its kind.</summary>
public sealed class ComponentGraphic : Component {
  private readonly RendererWrapper _wrapper = new();

  public Color color {
    get => Found().GetColor();
    set => Found().SetColor(value);
  }

  public Picture? sprite {
    get => Found().GetSprite();
    set => Found().SetSprite(value);
  }

  public void SetColor(Color color) => _wrapper.SetColor(color);

  public void SetSprite(Picture? sprite) => _wrapper.SetSprite(sprite);

  public Picture? GetSprite() => _wrapper.GetSprite();

  /// <summary>
  /// The start colour is read at the call, not when the tween first runs, and each step blends from
  /// it: at t = .25 the graphic is a quarter of the way to the new colour.
  /// </summary>
  public Tween DOColor(Color color, float animationTime) {
    var from = _wrapper.GetColor();
    return Tweens.Value(0, 1, animationTime, t => _wrapper.SetColor(Color.Lerp(from, color, t)), this);
  }

  public Tween DOFade(float value, float animationTime) => Tweens.To(_wrapper.GetAlpha, _wrapper.SetAlpha, value, animationTime, this);

  protected override void OnCreate() => Found();

  /// <summary>A graphic that was added later is found too.</summary>
  private RendererWrapper Found() {
    if (_wrapper.IsEmpty()) _wrapper.SetSceneObject(Object);
    return _wrapper;
  }
}
