using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>A part of the machine that fades in for as long as something goes on. Its particles come only then.</summary>
public abstract class ShownWhile : Lingering {
  private MasterEngine? _engine;

  /// <summary>Is heard each time it comes.</summary>
  public string? Sound;

  protected ShownWhile() => FadeIn = .25f;

  protected abstract bool IsWanted(MasterEngine engine);

  protected override void OnFirstFrame() => _engine = Object.GetInParents<MasterEngine>();

  protected override void OnEnable() {
    if (_engine != null && !IsWanted(_engine)) HideAtOnce();
    base.OnEnable();
  }

  protected override void OnFrame() {
    bool isWanted = _engine != null && IsWanted(_engine);
    if (isWanted && !IsShown && Sound != null) SoundModelNew.Instance.Play(Sound);
    if (isWanted) Show();
    else Hide();
    base.OnFrame();
  }

  protected override void OnGone() { }
}
