namespace Morvane.Game.Effects.Surfaces;

/// <summary>Fills the outline of the graphic with water that flows, ripples and bubbles. It flows by the real clock.</summary>
public sealed class WaterFxOld() : SurfaceEffect("water") {
  private const float FarthestOffset = 200, BubbleSpeed = .25f;

  public Picture? _MainTexture = Pictures.Get("fx/patterns/water"), _DistortTexture = Pictures.Get("fx/patterns/ripples");
  public Picture? _BubbleTexture = Pictures.Get("fx/patterns/bubbles");

  /// <summary>1 shows the water as it is drawn, 0 a third as bright.</summary>
  public float _Brightness = 1;
  public Color _Color = Color.White;

  /// <summary>Pictures a second.</summary>
  public Vector2 uvMainTextureAnimaRate = new(1, 0), uvDistortAnimRate = new(1, 0);
  public float _DisortX = 1, _DisortY = 1;

  private Vector2 _offset, _offset2;
  private float _from, _to, _timeLeft, _duration;
  private bool _isAnimating;

  public Color Color {
    get => _Color;
    set => SetColor(value);
  }

  public Shading GetMaterial() => Shading;

  public void SetBrightnesAnimation(float to, float duration) =>
    (_from, _to, _timeLeft, _duration, _isAnimating) = (_Brightness, to, duration, duration, true);

  public void SetBrightness(float value) => Shading.B.Z = 2 * (_Brightness = value) + 1;

  /// <summary>Tints the graphic until the next refresh.</summary>
  public void SetColor(Color color) {
    if (Graphic != null) Graphic.Color = color;
  }

  public override void Refresh() {
    _offset = _offset2 = Vector2.Zero;
    (Shading.First, Shading.Second, Shading.Third) = (_MainTexture, _DistortTexture, _BubbleTexture);
    (Shading.B.X, Shading.B.Y, Shading.Color.A) = (_DisortX, _DisortY, _BubbleTexture is null ? 0 : 1);
    SetBrightness(_Brightness);
    SetColor(_Color);
  }

  protected internal override void OnUpdate() {
    if (_isAnimating) {
      _isAnimating = (_timeLeft -= (float)Clock.Delta) > 0;
      SetBrightness(_isAnimating ? float.Lerp(_from, _to, MathF.Sin((1 - _timeLeft / _duration) * 1.57079f)) : _to);
    }
    float delta = (float)Clock.UnscaledDelta;
    _offset = Near(_offset + uvMainTextureAnimaRate * delta);
    _offset2 = Near(_offset2 + uvDistortAnimRate * delta);
    Shading.A = new(_offset.X, _offset.Y, _offset2.X, _offset2.Y);
    Shading.B.W = (Shading.B.W + BubbleSpeed * delta) % 1;
  }

  // Goes back by whole pictures, so that the water doesn't jump.
  private static Vector2 Near(Vector2 offset) => new(offset.X % FarthestOffset, offset.Y % FarthestOffset);
}
