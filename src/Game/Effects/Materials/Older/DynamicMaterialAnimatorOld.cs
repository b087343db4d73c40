/*
 * Runs two timed effects on a DynamicMaterialOld: a pulse on top of its brightness and a highlight
 * that sweeps across it. Refresh, which enabling calls too, sets up both timings and clears the
 * completed flags. From then on OnFrame advances Pulse and Sweep, which take progress from their
 * timing, shape it and fit it into a range, and dispatches the signal when both are done. The
 * pulse is only shown and not stored in the material, whereas the sweep does change the material's
 * own shine switch.
 */
using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Effects.Materials.Older;

/// <summary>Pulses the brightness of a <see cref="DynamicMaterialOld"/> and sweeps its highlight, each by a timing of its own.</summary>
public sealed class DynamicMaterialAnimatorOld : OlderShine {
  public enum ANIMATION_TYPE { HALF_SIN, BLINK, DIGITAL, SIN, QUATER_SIN }

  private const int OffAfterTheEnd = 1, OffBetweenPasses = 2;

  /// <summary>Told once, when all that runs has ended.</summary>
  public readonly Signal SIGNAL_COMPLTED = new();

  public bool _AutoAnimationBrightness, _CustomBrightness;
  public ANIMATION_TYPE _BrightnessType;
  public Curve _CustomCurve = Curve.Line;

  /// <summary>Moves the multiplied brightness, not the added one.</summary>
  public bool _BrightnessM;
  public Vector2 _BrightnessOverride = new(0, 1);

  /// <summary>The speeds are seconds of one pass.</summary>
  public float _SpeedBrightness = 1, _FirstDelayBrightness, _DelayBrightness, _TimesSequenceDelayBrightness;
  public int _RepeatsBrightness = -1, _RepeatSequenceBrightness;

  public bool _AutoAnimationShiny, _AnimateColor;
  public Color _ColorShiny2 = Color.White;
  public Vector2 _ShinyOverride = new(1.55f, -1.5f);
  public float _SpeedShiny = 1, _FirstDelayShiny, _DelayShiny, _TimesSequenDelayceShiny;
  public int _RepeatsShiny = -1, _RepeatSequenceShiny;

  /// <summary>2 turns each effect off outside of its passes, 1 only after the last; any other leaves it on.</summary>
  public int _DefautltType = OffBetweenPasses;

  private readonly ProgressIntervalWithSequence _brightness = new(), _shiny = new();
  private float _addBrightness, _addDistortion;
  private bool _completedBrightness, _completedShiny, _hasTold;

  public bool IsBrightnessCompleted() => _completedBrightness;

  public bool IsShinyCompleted() => _completedShiny;

  /// <summary>Either starts both anew.</summary>
  public void ResetBrightnessAnimation() => Refresh();

  public void ResetShinyAnimation() => Refresh();

  /// <summary>
  /// What the last run added is not cleared here: if an effect has been switched off meanwhile, the
  /// next frame finds the remainder and takes it back.
  /// </summary>
  public override void Refresh() {
    _completedBrightness = _completedShiny = _hasTold = false;
    _brightness.SetSettings(_RepeatsBrightness, _DelayBrightness, _FirstDelayBrightness, _RepeatSequenceBrightness,
      _TimesSequenceDelayBrightness);
    _shiny.SetSettings(_RepeatsShiny, _DelayShiny, _FirstDelayShiny, _RepeatSequenceShiny, _TimesSequenDelayceShiny);
    if (m_DynamicMaterial == null) return;
    m_DynamicMaterial.SetShiny(_AutoAnimationShiny);
    if (_AutoAnimationShiny) SetSettings(m_DynamicMaterial.Shine);
  }

  public void RefreshBrightness() {
    if (m_DynamicMaterial == null) return;
    // The pulse is added to the stored value without replacing it, so frames do not add up: .25
    // stored and .5 pulsed show .75 each time. The other brightness is shown as 0, which is
    // neutral for both.
    m_DynamicMaterial.SetBrightness(_BrightnessM ? 0 : _addBrightness + m_DynamicMaterial._Brightness, setVariable: false);
    m_DynamicMaterial.SetBrightnessMultiply(_BrightnessM ? _addBrightness + m_DynamicMaterial._BrightnessM : 0, setVariable: false);
  }

  protected override void OnFrame() {
    if (m_DynamicMaterial == null) return;
    Pulse((float)Clock.Delta);
    Sweep(m_DynamicMaterial, (float)Clock.Delta);
    // An effect that is switched off counts as ended, so with both off the signal comes in the
    // first frame that has a material.
    if (_hasTold || _AutoAnimationBrightness && !_completedBrightness || _AutoAnimationShiny && !_completedShiny) return;
    // Set before the dispatch, so that a listener who calls Refresh can clear it for another run.
    _hasTold = true;
    SIGNAL_COMPLTED.Dispatch();
  }

  private void Pulse(float delta) {
    // A pulse that was switched off runs once more while something is left of it, to show the
    // brightness without it.
    if (_AutoAnimationBrightness ? _completedBrightness : _addBrightness == 0) return;
    _addBrightness = 0;
    if (_AutoAnimationBrightness) {
      // Progress counts in passes, so time is divided by the seconds of one: .02 seconds at a
      // speed of 2 are .01 of a pass. The second argument stays in seconds.
      float progress = _brightness.Update(delta / _SpeedBrightness, delta);
      _completedBrightness = _brightness.IsCompleted();
      // A custom curve's value is used as it is; only a wave is fitted into _BrightnessOverride.
      if (!IsOff(_brightness))
        _addBrightness = _CustomBrightness ? _CustomCurve.At(progress) : Within(_BrightnessOverride, Wave(_BrightnessType, progress));
    }
    RefreshBrightness();
  }

  private void Sweep(DynamicMaterialOld material, float delta) {
    if (_AutoAnimationShiny ? _completedShiny : _addDistortion == 0) return;
    float progress = _AutoAnimationShiny ? _shiny.Update(delta / _SpeedShiny, delta) : 0;
    bool shines = _AutoAnimationShiny && !IsOff(_shiny);
    _completedShiny = _shiny.IsCompleted();
    // With _Distortion at 0, the default range from 1.55 to -1.5 becomes places from about 1.02
    // down to 0.
    _addDistortion = shines ? Within(_ShinyOverride, Wave(ANIMATION_TYPE.QUATER_SIN, progress)) : 0;
    material.SetShiny(shines);
    if (shines && _AnimateColor) material.Shine.Color = Color.Lerp(_ColorShiny, _ColorShiny2, progress);
    Distortion(material.Shine, _Distortion + _addDistortion);
  }

  private bool IsOff(ProgressIntervalWithSequence timing) =>
    _DefautltType == OffBetweenPasses ? !timing.IsProgressing() : _DefautltType == OffAfterTheEnd && timing.IsCompleted();

  private static float Within(Vector2 range, float share) => float.Lerp(range.X, range.Y, Math.Clamp(share, 0, 1));

  /// <summary>
  /// BLINK starts at full strength and fades: the cosine gives 1 at the start, about .71 halfway
  /// and nearly 0 at the end.
  /// </summary>
  private static float Wave(ANIMATION_TYPE type, float progress) => type == ANIMATION_TYPE.BLINK ? MathF.Cos(progress * 1.57079f)
    : TimingWrapper.GetOverrideTime(progress, type switch {
      ANIMATION_TYPE.HALF_SIN => TimingWrapper.ANIMATION_TYPE.HALF_SIN,
      ANIMATION_TYPE.SIN => TimingWrapper.ANIMATION_TYPE.SIN,
      ANIMATION_TYPE.QUATER_SIN => TimingWrapper.ANIMATION_TYPE.QUATER_SIN,
      _ => TimingWrapper.ANIMATION_TYPE.DIGITAL,
    });
}
