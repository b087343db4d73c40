using Morvane.Engine.Scene;
using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Someone beside the reels who moves in another way while there is a win to be glad about.</summary>
public sealed class WinMood : Component {
  public TransformAnimatorSo Calm, Glad;

  private MasterEngine _engine;
  private TransformAnimator2 _animator;
  private bool _isGlad;

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    _animator = Get<TransformAnimator2>()!;
    _animator.SetConfig(Calm);
  }

  protected override void OnFrame() {
    if (_engine.IsShowingWin == _isGlad) return;
    _isGlad = !_isGlad;
    _animator.Enabled = false;
    _animator.SetConfig(_isGlad ? Glad : Calm);
    _animator.Enabled = true;
  }
}
