/*
 * Holds the grading settings of one graphic and shows them through OlderMaterial, whose Show
 * stores a value and then puts a material made from all settings on the graphic. Both brightnesses
 * exist twice, here as stored and in the base as shown, so that a passing value can be seen
 * without being kept. SetColorCode, which OnCreate calls if a code is already there, reads nine
 * fields joined by #, writes the code anew and refreshes.
 */
using System.Globalization;
using Morvane.Game.Foundation.Debugging;

namespace Morvane.Game.Effects.Materials.Older;

/// <summary>Grades the object's graphic, also by a code such as "NORMAL#0#FFFFFFFF#0#0#0#1#False#False".</summary>
public sealed class DynamicMaterial2Old : OlderMaterial {
  public DynamicShaderCoreOld.BLEND_MODE BlendMode = DynamicShaderCoreOld.BLEND_MODE.NORMAL;
  public Color Color = Color.White;
  public float Grey, Hue, BrightnessAdd, BrightnessMultiply, Contrast = 1;

  /// <summary>Travels with the colour code. Clips hold for every graphic, with or without it.</summary>
  public bool MaskEnabled;

  /// <summary>Shows changed fields in every frame.</summary>
  public bool AnimationMode;
  public string ColorCode = "";

  public Color GetterColorHelper {
    get => Color;
    set => SetColor(value);
  }

  protected override bool RefreshesAlways => AnimationMode;

  /// <summary>
  /// Blend mode, grey, hue and contrast need no call of their own: each Show makes the whole
  /// material through MaterialWith, which reads them from the fields.
  /// </summary>
  public override void Refresh() {
    ShowBrightness(BrightnessAdd);
    ShowBrightnessMultiply(BrightnessMultiply);
    SetColor(Color);
  }

  public void SetBlendMode(DynamicShaderCoreOld.BLEND_MODE type) => Show(ref BlendMode, type);

  public void SetHue(float hue) => Show(ref Hue, hue);

  public void SetGrey(float grey) => Show(ref Grey, grey);

  public void SetContrast(float contrast) => Show(ref Contrast, contrast);

  public void SetMaskGui(bool mask) => MaskEnabled = mask;

  public void SetShiny(bool shiny) => ShowShine(shiny);

  /// <summary>
  /// The base keeps the clip, as it does the shine. Neither has a field here, so Refresh and the
  /// colour code leave them alone, and enabling applies them again.
  /// </summary>
  public void SetClip(float clipX) => ShowClip(clipX);

  public void SetColor(Color color) => ShowColor(ref Color, color);

  public void SetAlpha(float alpha) => SetColor(Color.WithAlpha(alpha));

  /// <param name="setVariable">Without it the value is shown only until the next refresh.</param>
  public void SetBrightness(float brightnesss, bool setVariable = true) =>
    ShowBrightness(setVariable ? BrightnessAdd = brightnesss : brightnesss);

  public void SetBrightnessMultiply(float brightnessM, bool setVariable = true) =>
    ShowBrightnessMultiply(setVariable ? BrightnessMultiply = brightnessM : brightnessM);

  public Tween DoColor(Color color, float duration, float delay = 0) => ColorTween.Start(this, () => Color, SetColor, color, duration, delay);

  /// <summary>
  /// The goal takes red, green and blue from the tint at the call. A colour tween that this one
  /// ends therefore stops where it is, and only alpha moves on.
  /// </summary>
  public Tween DoAlpha(float alpha, float duration, float delay = 0) => DoColor(Color.WithAlpha(alpha), duration, delay);

  public string GetColorCode() => string.Create(CultureInfo.InvariantCulture,
    $"{BlendMode}#{Grey}#{ColorCodes.Hex(Color)}#{Hue}#{BrightnessAdd}#{BrightnessMultiply}#{Contrast}#{MaskEnabled}#{AnimationMode}");

  /// <summary>Of a code with a mistake the fields before it count; one with too few or too many is ignored.</summary>
  public void SetColorCode(string data) {
    if (data.Split('#') is { Length: ColorCodes.Fields } parts) Read(parts);
    // Written from the fields in either case, so that the code matches the settings even after a
    // mistake or a wrong count.
    ColorCode = GetColorCode();
    Refresh();
  }

  protected override void OnCreate() {
    if (ColorCode != "") SetColorCode(ColorCode);
  }

  protected override Material MaterialWith(float brightness, float brightnessM) =>
    DynamicShaderCoreOld.GetMaterial(BlendMode, Grey, Hue, brightness, brightnessM, Contrast);

  private void Read(string[] parts) {
    try {
      BlendMode = ColorCodes.Mode<DynamicShaderCoreOld.BLEND_MODE>(parts[0]);
      Grey = ColorCodes.Number(parts[1]);
      Color = ColorCodes.Tint(parts[2]);
      Hue = ColorCodes.Number(parts[3]);
      BrightnessAdd = ColorCodes.Number(parts[4]);
      BrightnessMultiply = ColorCodes.Number(parts[5]);
      Contrast = ColorCodes.Number(parts[6]);
      // Takes "True" and "False" in any case of letters; other text throws a FormatException and
      // ends the reading like a bad number.
      MaskEnabled = bool.Parse(parts[7]);
      AnimationMode = bool.Parse(parts[8]);
    } catch (FormatException) {
      Log.Warning(ColorCodes.Invalid);
    }
  }
}
