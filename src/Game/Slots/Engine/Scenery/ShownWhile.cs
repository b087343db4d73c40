using Morvane.Engine.Motion;
using Morvane.Engine.Scene;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>A part of the machine that fades in for as long as something goes on.</summary>
public abstract class ShownWhile : Component {
  private const double FadeSeconds = .2;

  private MasterEngine _engine;
  private bool _shown;

  protected abstract bool IsWanted(MasterEngine engine);

  protected override void OnCreate() {
    _engine = Object.GetInParents<MasterEngine>()!;
    Object.Opacity = 0;
  }

  protected override void OnFrame() {
    if (IsWanted(_engine) == _shown) return;
    _shown = !_shown;
    Tweens.Kill(Object);
    Object.FadeTo(_shown ? 1 : 0, FadeSeconds);
  }
}
