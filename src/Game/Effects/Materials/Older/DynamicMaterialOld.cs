/*
 * Keeps the grade, clip and highlight of one graphic in fields, from which Refresh can show them
 * all. The setters pass their values to OlderMaterial, which has the material made by MaterialWith
 * and puts it on the graphic. The OlderShine components drive this one from outside and show
 * passing brightnesses without storing them.
 */
namespace Morvane.Game.Effects.Materials.Older;

/// <summary>Grades the object's graphic, cuts it off and lets it shine.</summary>
public sealed class DynamicMaterialOld : OlderMaterial {
  public DynamicShaderCoreOld.BLEND_MODE _BlendMode = DynamicShaderCoreOld.BLEND_MODE.NORMAL;
  public Color _Color = Color.White;
  public float _Grey, _Hue, _Brightness, _BrightnessM, _Contrast = 1, _Clip = 1;
  public bool _Shiny, _RefreshPropertyInUpdate;

  public Color Color {
    get => _Color;
    set => SetColor(value);
  }

  protected override bool RefreshesAlways => _RefreshPropertyInUpdate;

  /// <summary>
  /// Shine and clip are taken from the fields too, so SetShiny and SetClip have to store their
  /// values; otherwise the next refresh would undo them.
  /// </summary>
  public override void Refresh() {
    ShowBrightness(_Brightness);
    ShowBrightnessMultiply(_BrightnessM);
    SetColor(_Color);
    ShowShine(_Shiny);
    ShowClip(_Clip);
  }

  public void SetBlendMode(DynamicShaderCoreOld.BLEND_MODE type) => Show(ref _BlendMode, type);

  public void SetHue(float hue) => Show(ref _Hue, hue);

  public void SetGrey(float grey) => Show(ref _Grey, grey);

  public void SetContrast(float contrast) => Show(ref _Contrast, contrast);

  public void SetClip(float clip) => ShowClip(_Clip = clip);

  public void SetShiny(bool shiny) => ShowShine(_Shiny = shiny);

  public void SetColor(Color color) => ShowColor(ref _Color, color);

  public void SetAlpha(float alpha) => SetColor(_Color.WithAlpha(alpha));

  /// <param name="setVariable">Without it the value is shown only until the next refresh.</param>
  public void SetBrightness(float brightnesss, bool setVariable = true) =>
    ShowBrightness(setVariable ? _Brightness = brightnesss : brightnesss);

  public void SetBrightnessMultiply(float brightnessM, bool setVariable = true) =>
    ShowBrightnessMultiply(setVariable ? _BrightnessM = brightnessM : brightnessM);

  /// <summary>
  /// The brightnesses passed in are those shown at the moment, which may differ from the fields. A
  /// brightnessM of .5 becomes the factor 2 * .5 + 1 = 2, and 0 becomes the neutral 1.
  /// </summary>
  protected override Material MaterialWith(float brightness, float brightnessM) =>
    DynamicShaderCoreOld.GetMaterial(_BlendMode, _Grey, _Hue, brightness, brightnessM, _Contrast);
}
