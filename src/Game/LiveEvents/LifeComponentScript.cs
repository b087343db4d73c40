/*
 * Shows a value by keeping that many of LifeHolder's children, from the first on, and hiding the
 * rest. Init has to come before RefreshLife, because the list of hearts is empty until then and
 * nothing would change. The fades and pauses are bound to this component, so that the next refresh
 * can stop them together.
 */
using Morvane.Game.Effects.Materials;
using Morvane.Game.Effects.Particles;

namespace Morvane.Game.LiveEvents;

/// <summary>A number as a row of hearts, or of anything else. One that is lost flickers for a while before it goes.</summary>
public sealed class LifeComponentScript : Component {
  private const double FadeSeconds = 1.5, FirstFlicker = 1, Flicker = 4, SetSeconds = 3.3;

  private List<SceneObject> LivesList = [];

  public SceneObject LifeHolder;
  public Color WhiteNotAlpha = Color.White.WithAlpha(0);
  /// <summary>Shown where a heart goes.</summary>
  public ParticleEmitter? Burst;

  public void Init() {
    LivesList = [.. LifeHolder.Children];
    foreach (var heart in LivesList) heart.Active = true;
  }

  public void RefreshLife(int value, bool FirstSet, bool animate) {
    // A pause left from the last refresh could otherwise hide a heart that has been given back
    // since.
    Tweens.Kill(this);
    for (int i = 0; i < LivesList.Count; i++) {
      SceneObject heart = LivesList[i];
      if (i < value) Keep(heart, animate);
      else if (animate && ColorHelper.IsEqualTo(heart.Tint, Color.White)) Lose(heart, FirstSet);
      else Hide(heart);
    }
  }

  public void Set(int value, Action? AnimationCompleted) {
    RefreshLife(value, FirstSet: false, animate: true);
    // Comes after 3.3 seconds, while a heart lost in this call still flickers until 4.
    if (AnimationCompleted is not null) CallBackManager.Instance.AddCallBack(SetSeconds, AnimationCompleted);
  }

  private void Keep(SceneObject heart, bool animate) {
    heart.Active = true;
    SetFlicker(heart, false);
    Color from = heart.Tint;
    if (animate) Tweens.Value(0, 1, FadeSeconds, share => heart.Tint = Color.Lerp(from, Color.White, share), this);
    else heart.Tint = Color.White;
  }

  /// <summary>
  /// An old loss, passed on from FirstSet, goes after 1 second and without the burst.
  /// </summary>
  private void Lose(SceneObject heart, bool isOldLoss) {
    SetFlicker(heart, true);
    Tweens.Pause(isOldLoss ? FirstFlicker : Flicker, this).OnComplete(() => {
      Hide(heart);
      if (Burst == null || isOldLoss) return;
      Burst.Object.Position = heart.Position;
      Burst.Play();
    });
  }

  private void Hide(SceneObject heart) {
    SetFlicker(heart, false);
    heart.Tint = WhiteNotAlpha;
    heart.Active = false;
  }

  private static void SetFlicker(SceneObject heart, bool on) {
    if (heart.Get<DynamicMaterialAnimator>() is { } animator) animator.Enabled = on;
    if (heart.Get<DynamicMaterial>() is { } material) material.Enabled = on;
  }
}
