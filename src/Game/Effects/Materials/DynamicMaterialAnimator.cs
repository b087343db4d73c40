/*
 * Turns progress into a value for one setting of the DynamicMaterial that OnCreate looks up;
 * without one nothing happens. UpdateProgress maps progress into FromTo, or through the gradient
 * for the tint, and calls the matching setter. Brightness, saturation, contrast and hue go into
 * offsets beside the layout's values, while alpha and colour overwrite the tint itself.
 */
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Materials;

/// <summary>Moves one setting of the object's <see cref="DynamicMaterial"/>. The graded ones come back when it turns off; the tint stays.</summary>
public sealed class DynamicMaterialAnimator : TimeAnimatorEngine {
  public enum Transition { BrightnessMultiply, BrightnessAdditive, Alpha, Color, Saturation, Contrast, Hue }

  public Transition _Transition;
  public Vector2 FromTo = new(0, .75f);
  public Gradient Color = new();

  private DynamicMaterial? _material;

  protected override void OnCreate() => _material = Get<DynamicMaterial>();

  protected override void UpdateProgress(float progressValue, bool turnOff) {
    if (_material == null) return;
    if (turnOff) {
      // Clears all offsets and not just the current one, as _Transition may have changed during
      // the run. The loop relies on BrightnessMultiply being the first member and Hue the last;
      // Alpha and Color have no case in Offset and pass through it.
      for (var transition = Transition.BrightnessMultiply; transition <= Transition.Hue; transition++) Offset(_material, transition, 0);
      return;
    }
    // With the default range, progress .5 gives .375, and progress beyond 1 stays at .75.
    float value = float.Lerp(FromTo.X, FromTo.Y, Math.Clamp(progressValue, 0, 1));
    if (_Transition == Transition.Alpha) _material.SetAlpha(value);
    else if (_Transition == Transition.Color) _material.SetColor(Color.Evaluate(progressValue));
    else Offset(_material, _Transition, value);
  }

  private static void Offset(DynamicMaterial material, Transition transition, float value) {
    switch (transition) {
      case Transition.BrightnessMultiply: material.SetBrightnessMultiply(value, offset: true); break;
      case Transition.BrightnessAdditive: material.SetBrightnessAddictive(value, offset: true); break;
      case Transition.Saturation: material.SetSaturation(value, offset: true); break;
      case Transition.Contrast: material.SetContrast(value, offset: true); break;
      case Transition.Hue: material.SetHue(value, offset: true); break;
    }
  }
}
