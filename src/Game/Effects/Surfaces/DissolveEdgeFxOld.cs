namespace Morvane.Game.Effects.Surfaces;

/// <summary>Burns the graphic away behind a glowing edge: at a progress of 1 it is whole, at 0 it is gone.</summary>
public sealed class DissolveEdgeFxOld() : SurfaceEffect("dissolve") {
  public bool AddBlendMode, FadeToRed = true, _EdgeColor = true;
  public float _Progress = 1;

  /// <summary>How soft the edge is, how wide its glow, how fast that falls, how bright it is and how ragged.</summary>
  public float _Edge = .2f, _EdgeColorAround = .2f, _EdgeColorPower = 1, _EdgeHDR = 1.5f, _EdgeDistortion = .2f;

  /// <summary>Shows <see cref="_Progress"/> in every frame; an animation stands still meanwhile.</summary>
  public bool ForceUpdate;

  private float _from, _to, _time, _timeTotal, _delay;
  private bool _isAnimating;

  public float ShownProgress => Shading.A.X;

  public void AnimateProgress(float from, float to, float time, float delay) =>
    (_from, _to, _timeTotal, _delay, _time, _isAnimating) = (from, to, time, delay, 0, true);

  public void Animate(float delay) => AnimateProgress(from: 1, to: 0, time: 1, delay);

  /// <summary>Shows a progress until the next refresh.</summary>
  public void SetProgress(float i) {
    Refresh();
    Shade(on: true);
    Shading.A.X = i;
  }

  public void SetAddBlendMode(bool addBlendMode) {
    AddBlendMode = addBlendMode;
    Refresh();
  }

  public override void Refresh() {
    Shading.A = new(_Progress, _Edge, _EdgeColorAround, _EdgeDistortion);
    Shading.B = new(_EdgeColorPower, _EdgeHDR, _EdgeColor ? 1 : 0, FadeToRed ? 1 : 0);
    AddLight(AddBlendMode);
  }

  protected override void OnCreate() {
    base.OnCreate();
    (Shading.First, Shading.Second) = (Pictures.Get("fx/patterns/DissolveSchema"), Pictures.Get("fx/patterns/DissolveGradient"));
    _ = Shading.IsReady;   // has them painted before anything burns
  }

  protected internal override void OnUpdate() {
    if (ForceUpdate) Shading.A.X = _Progress;
    else if (_isAnimating && (_delay -= (float)Clock.Delta) <= 0) {
      _time += (float)Clock.Delta;
      _isAnimating = _time < _timeTotal;
      Shading.A.X = _isAnimating ? float.Lerp(_from, _to, _time / _timeTotal) : _to;
    }
  }
}
