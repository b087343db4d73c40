using Morvane.Game.Foundation.Motion;

namespace Morvane.Game.Machines.Tigers;

/// <summary>The tiger who leaps out of the reels for each eye. He is there only while he does.</summary>
public sealed class TigerBigAnimation : Component {
  public AnimationBasic _TargetAnimation;

  public void Animate() {
    Clear();
    _TargetAnimation.Object.Active = true;
    _TargetAnimation.PlayOnIndexForce();
  }

  public void Clear() => _TargetAnimation.Object.Active = false;

  protected override void OnCreate() => _TargetAnimation.SIGNAL_ANIMATION_COMPLETED.Add(_ => Clear());

  protected override void OnDisable() {
    if (_TargetAnimation != null) Clear();
  }
}
