using Morvane.Game.Effects.Particles;
using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Effects;

/// <summary>An object that comes softly and takes its time to go: it fades, and its particles end their flight meanwhile.</summary>
public class Lingering : Component {
  private const float HurriedSeconds = .1f;

  public float FadeIn = .1f, FadeOut = .25f;

  /// <summary>The size from which it pops up.</summary>
  public float PopFrom = 1;

  private List<ParticleEmitter> _emitters;
  private List<AnimationBasic> _gestures;
  private float _presence, _fullOpacity, _goingSeconds;

  public bool IsShown { get; private set; }

  /// <summary>Switches an object on or off, softly if it lingers.</summary>
  public static void Switch(SceneObject thing, bool on) {
    if (thing.Get<Lingering>() is not { } soft) thing.Active = on;
    else if (on) soft.Show();
    else soft.Hide();
  }

  /// <summary>What it does only once it does again, even if it hadn't quite gone.</summary>
  public void Show() {
    if (IsShown) return;
    IsShown = true;
    if (Object.ActiveInTree) {
      foreach (var emitter in _emitters) emitter.Play();
      foreach (var gesture in _gestures) gesture.PlayOnIndexForce();
    }
    Object.Active = true;
    Present();
  }

  public void Hide() {
    if (!Object.ActiveInTree) HideAtOnce();
    if (!IsShown) return;
    (IsShown, _goingSeconds) = (false, FadeOut);
    foreach (var emitter in _emitters) emitter.Stop();
  }

  /// <summary>What is going goes fast.</summary>
  public void Hurry() => _goingSeconds = Math.Min(_goingSeconds, HurriedSeconds);

  public void HideAtOnce() {
    (IsShown, _presence) = (false, 0);
    OnGone();
  }

  protected virtual void OnGone() => Object.Active = false;

  protected override void OnCreate() {
    _fullOpacity = Object.Opacity;
    _emitters = Object.AllInChildren<ParticleEmitter>(inactive: true).FindAll(emitter => emitter.PlayOnEnable);
    _gestures = Object.AllInChildren<AnimationBasic>(inactive: true).FindAll(clips => clips._WrapMode == AnimationBasic.WrapMode.Once);
    Present();
  }

  // What was on its way out when something hid the room has gone meanwhile.
  protected override void OnEnable() {
    if (IsShown) return;
    _presence = 0;
    Present();
  }

  protected override void OnFrame() {
    if (IsShown && _presence == 1) return;
    // In the player's time: where wins are hurried, it would flash.
    float step = (float)Clock.UnscaledDelta / Math.Max(IsShown ? FadeIn : _goingSeconds, .001f);
    _presence = Math.Clamp(_presence + (IsShown ? step : -step), 0, 1);
    Present();
    if (IsShown || _presence > 0) return;
    foreach (var emitter in _emitters) emitter.Clear();
    OnGone();
  }

  private void Present() {
    Object.Opacity = _fullOpacity * Eases.OutQuad(_presence);
    if (PopFrom != 1 && IsShown) Object.LocalScale = new(new(float.Lerp(PopFrom, 1, Eases.OutBack(_presence))), 1);
  }
}
