using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>A part of the machine that fades in for as long as something goes on. Its particles come only then.</summary>
public abstract class ShownWhile : Lingering {
  private MasterEngine? _engine;

  protected ShownWhile() => FadeIn = .25f;

  protected abstract bool IsWanted(MasterEngine engine);

  protected override void OnFirstFrame() => _engine = Object.GetInParents<MasterEngine>();

  protected override void OnFrame() {
    if (_engine != null && IsWanted(_engine)) Show();
    else Hide();
    base.OnFrame();
  }

  protected override void OnGone() { }
}

/// <summary>Can be seen only in these moods of the machine.</summary>
public sealed class During : ShownWhile {
  public Mood[] Moods = [];

  protected override bool IsWanted(MasterEngine engine) {
    var now = engine.Mood();
    foreach (var mood in Moods)
      if (mood == now) return true;
    return false;
  }
}
