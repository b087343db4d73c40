using Morvane.Game.Foundation.Motion.Progress;

namespace Morvane.Game.Foundation.Motion.TransformAnimator;

/// <summary>One motion of a <see cref="TransformAnimatorUltimate"/>, with a timing of its own on demand.</summary>
public abstract class MotionSettings {
  /// <summary>Uses <see cref="TimeSettings"/> in place of the common timing.</summary>
  public bool AdvancedTiming;
  public TimeControler TimeSettings = new();

  /// <summary>False while the own timing waits: then the object stays as it is.</summary>
  internal bool IsMoving(float common, float delta, out float t) {
    t = AdvancedTiming ? TimeSettings.Update(delta) : common;
    return !AdvancedTiming || TimeSettings.IsLoopingProgressing();
  }
}
