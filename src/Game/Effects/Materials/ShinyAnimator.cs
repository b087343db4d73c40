using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Materials;

/// <summary>Sweeps a highlight across the object's <see cref="DynamicMaterial"/> in each loop of its timing.</summary>
public sealed class ShinyAnimator : TimeAnimatorEngine {
  public enum ShinyType { CLASSIC, LEFT, TOP, CENTER, CUSTOM }

  private const float WholeWay = 1.18f;

  public ShinyType _ShinyType;

  /// <summary>A picture of one's own here makes the type CUSTOM.</summary>
  public Picture? ShinyTexture, CustomTexture;

  /// <summary>Where the light is at the start and at the end: 1.18 is before the graphic, 0 after it.</summary>
  public Vector2 ShinyMove = new(WholeWay, 0);
  public Gradient ShinyColor = new();
  public ShinySettings Settings = new();

  private DynamicMaterial? _material;

  /// <summary>Settles the highlight's picture and takes over changed settings.</summary>
  public void SetAllValues() {
    bool isOwn = ShinyTexture is not null && !ShinyShared.IsInDatabase(ShinyTexture);
    if (isOwn && ShinyTexture != CustomTexture) (_ShinyType, CustomTexture) = (ShinyType.CUSTOM, ShinyTexture);
    ShinyTexture = _ShinyType == ShinyType.CUSTOM ? CustomTexture : ShinyShared.GetTexture(_ShinyType);
    if (_material == null) return;
    _material.Shine.SetSettings(Settings);
    _material.Shine.Ramp = ShinyTexture;
  }

  protected override void OnEnable() {
    if (_material == null) _material = Get<DynamicMaterial>();
    SetAllValues();
    base.OnEnable();
  }

  protected override void UpdateProgress(float progressValue, bool turnOff) {
    if (_material == null) return;
    _material.SetShiny(!turnOff);
    _material.Shine.Color = ShinyColor.Evaluate(progressValue);
    _material.Shine.Place = float.Lerp(ShinyMove.X, ShinyMove.Y, Math.Clamp(progressValue, 0, 1)) / WholeWay;
  }
}
