using Morvane.Engine.Motion;
using Morvane.Engine.Scene;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>Can be seen only while the machine shows a win.</summary>
public sealed class DuringWin : Component {
  private const double FadeSeconds = .2;

  private MasterEngine _engine;
  private bool _shown;

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    Object.Opacity = 0;
  }

  protected override void OnFrame() {
    if (_engine.IsShowingWin == _shown) return;
    _shown = !_shown;
    Tweens.Kill(Object);
    Object.FadeTo(_shown ? 1 : 0, FadeSeconds);
  }
}
