using Morvane.Game.Effects;

namespace Morvane.Game.Slots.Engine.Scenery;

/// <summary>A part of the machine that fades in for as long as something goes on. Its particles come only then.</summary>
public abstract class ShownWhile : Lingering {
  private MasterEngine? _engine;
  private int _times;

  /// <summary>Is heard the first time it comes, and then at each so many times.</summary>
  public string? Sound;
  public int SoundEvery = 1;

  protected ShownWhile() => FadeIn = .25f;

  protected abstract bool IsWanted(MasterEngine engine);

  protected override void OnFirstFrame() => _engine = Object.GetInParents<MasterEngine>();

  protected override void OnEnable() {
    if (_engine != null && !IsWanted(_engine)) HideAtOnce();
    base.OnEnable();
  }

  protected override void OnFrame() {
    bool isWanted = _engine != null && IsWanted(_engine);
    if (isWanted && !IsShown && Sound != null && _times++ % SoundEvery == 0) SoundModelNew.Instance.Play(Sound);
    if (isWanted) Show();
    else Hide();
    base.OnFrame();
  }

  protected override void OnGone() { }
}
