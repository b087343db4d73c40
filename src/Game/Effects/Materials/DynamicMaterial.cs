using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects.Materials;

/// <summary>
/// Grades the object's graphic for as long as it is enabled. All five values are neutral at 0; animators move them by offsets, so
/// that those of the layout come back. Its tint and the graphic's own colour follow each other.
/// </summary>
public partial class DynamicMaterial : UpdateInEditorCore {
  /// <summary>Whether <see cref="BlendMode"/> counts or <see cref="_BlendMode"/>.</summary>
  public bool FastBlendModes = true;
  public BlendModeFast.BlendMode BlendMode = BlendModeFast.BlendMode.Alpha;
  public BlendModeFast._BlendMode _BlendMode = BlendModeFast._BlendMode.Screen;
  public Color Color = Color.White;
  public float Saturation, Hue, BrightnessAddictive, BrightnessMultiply, Contrast;

  /// <summary>Travels with the colour code. Clips hold for every graphic, with or without it.</summary>
  public bool MaskEnabled;

  private float _offsetSaturation, _offsetHue, _offsetBrightnessAddictive, _offsetBrightnessMultiply, _offsetContrast;
  private IRendererWrapper? _wrapper;
  private Shine? _shine;
  private Color _lastColor;
  private bool _isOn, _isShiny;

  /// <summary>The highlight that <see cref="SetShiny"/> shows.</summary>
  public Shine Shine => _shine ??= new();

  public Color GetterColorHelper {
    get => Color;
    set => SetColor(value);
  }

  public void SetSaturation(float saturation, bool offset = false) => Set(ref offset ? ref _offsetSaturation : ref Saturation, saturation);

  public void SetHue(float hue, bool offset = false) => Set(ref offset ? ref _offsetHue : ref Hue, hue);

  public void SetBrightnessAddictive(float brightnesssAdictive, bool offset = false) =>
    Set(ref offset ? ref _offsetBrightnessAddictive : ref BrightnessAddictive, brightnesssAdictive);

  public void SetBrightnessMultiply(float brightnessMultiply, bool offset = false) =>
    Set(ref offset ? ref _offsetBrightnessMultiply : ref BrightnessMultiply, brightnessMultiply);

  public void SetContrast(float contrast, bool offset = false) => Set(ref offset ? ref _offsetContrast : ref Contrast, contrast);

  public void SetColor(Color color) {
    Color = color;
    if (_isOn) GetRendererWrapper().SetColor(_lastColor = color);
  }

  public void SetAlpha(float alpha) => SetColor(Color.WithAlpha(alpha));

  public void SetMaskGui(bool mask) => MaskEnabled = mask;

  /// <summary>A shine outlasts a time in which the material is disabled. Meanwhile it can be ended, but not begun.</summary>
  public void SetShiny(bool shiny) {
    _isShiny = shiny && (_isOn || _isShiny);
    if (_isOn) GetRendererWrapper().SetShading(Shine, shiny);
  }

  public void SetBlendMode(BlendModeFast.BlendMode type) {
    FastBlendModes = true;
    Set(ref BlendMode, type);
  }

  public void SetBlendMode(BlendModeFast._BlendMode type) {
    FastBlendModes = false;
    Set(ref _BlendMode, type);
  }

  public void SetAllValues() {
    GetRendererWrapper().SetMaterial(GetMaterial());
    GetRendererWrapper().SetColor(_lastColor = Color);
  }

  public Tween DoColor(Color color, float duration, float delay = 0) => ColorTween.Start(this, () => Color, SetColor, color, duration, delay);

  public Tween DoAlpha(float alpha, float duration, float delay = 0) => DoColor(Color.WithAlpha(alpha), duration, delay);

  /// <summary>What the settings come to. Above 0 each reaches further than below: -1 is grey or black, 1 is far beyond the picture.</summary>
  public Material GetMaterial() {
    var graded = new Material {
      Saturation = Factor(Saturation + _offsetSaturation, reach: 3),
      Contrast = Factor(Contrast + _offsetContrast, reach: 10),
      Brightness = Factor(BrightnessMultiply + _offsetBrightnessMultiply, reach: 5),
      Hue = (Hue + _offsetHue) * 3.14159f,
      Light = BrightnessAddictive + _offsetBrightnessAddictive,
    };
    return FastBlendModes ? BlendModeFast.SetBlendMode(graded, BlendMode) : BlendModeFast.SetBlendMode(graded, _BlendMode);

    static float Factor(float value, float reach) => 1 + (value > 0 ? reach * value : value);
  }

  public IRendererWrapper GetRendererWrapper() {
    if (_wrapper is null) (_wrapper = CreateWrapper()).SetSceneObject(Object);
    return _wrapper;
  }

  /// <summary>A colour that others gave the graphic becomes the tint; else a tint that was written into the field is shown.</summary>
  public void CheckColorDiff() {
    var wrapper = GetRendererWrapper();
    if (wrapper.IsRendererSupport() && wrapper.GetColor() != _lastColor) SetColor(wrapper.GetColor());
    else if (Color != _lastColor) SetColor(Color);
  }

  protected virtual IRendererWrapper CreateWrapper() => new RendererWrapper();

  protected override void OnCreate() {
    if (ColorCode != "") SetColorCode(ColorCode);
  }

  protected override void OnEnable() {
    base.OnEnable();
    _isOn = true;
    SetAllValues();
    if (_isShiny) SetShiny(true);
  }

  protected override void OnDisable() {
    base.OnDisable();
    if (_isShiny) GetRendererWrapper().SetShading(Shine, on: false);
    _isOn = false;
    GetRendererWrapper().SetMaterialDefault();
  }

  protected override void OnDestroy() => Tweens.Kill(this);

  protected internal override void OnUpdate() {
    CheckColorDiff();
    GetRendererWrapper().SetMaterial(GetMaterial());
  }

  private void Set<T>(ref T setting, T value) {
    setting = value;
    if (_isOn) GetRendererWrapper().SetMaterial(GetMaterial());
  }
}

/// <summary>Grades all graphics below its object alike; single ones have their turn after it.</summary>
public sealed class DynamicMaterialGroup : DynamicMaterial {
  protected internal override UpdateExecutionOrder OnUpdateExecutionOrder => UpdateExecutionOrder.OnBeforeUpdate;

  protected override IRendererWrapper CreateWrapper() => new RendererWrapperGroup();
}
