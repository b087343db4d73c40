using Morvane.Game.Effects;

namespace Morvane.Game.Tournaments.Table;

/// <summary>The end of a tournament at its machine: a last minute in red light and to other music, ten counted seconds, the horn.</summary>
public sealed class FinalSpurt : Component {
  private const int LastMinute = 60, Counted = 10;
  private const double CallSeconds = 2;

  private SocialFeatureGame _race;
  private int _shown = int.MaxValue;

  /// <summary>The light of the last minute, the words that announce it, and those of the end.</summary>
  public SceneObject Alarm, Call, TimeIsUp;
  public SceneObject Stopwatch;
  public Label Count;
  public string Music = "";

  protected override void OnCreate() => _race = Get<SocialFeatureGame>()!;

  protected override void OnFrame() {
    if (_race.Tournament is not { } tournament || _shown == 0) return;
    int left = (int)SocialJob.GetRemainingTime(tournament);
    if (left == _shown) return;
    if (left <= LastMinute && _shown > LastMinute) Begin(isAnnounced: left > Counted);
    _shown = left;
    _race.RedrawHeader();
    if (left == 0) End();
    else if (left <= LastMinute) Beat(left);
  }

  private void Begin(bool isAnnounced) {
    Lingering.Switch(Alarm, on: true);
    _race.engine.Audio.SoundtrackMusic.Id = Music;
    SoundModelNew.Instance.Play(Music);
    if (!isAnnounced) return;
    SoundModelNew.Instance.Play("league_bell");
    Lingering.Switch(Call, on: true);
    Tweens.Pause(CallSeconds, this).OnComplete(() => Lingering.Switch(Call, on: false));
  }

  private void Beat(int left) {
    Punch(Stopwatch, 1.14f);
    if (left > Counted) return;
    (Count.Text, Count.Object.Active) = ($"{left}", true);
    Punch(Count.Object, 1.9f);
    SoundModelNew.Instance.Play("league_tick");
  }

  private void End() {
    _race.engine.TakeNoMoreSpins();
    Count.Object.Active = false;
    Lingering.Switch(Alarm, on: false);
    Lingering.Switch(TimeIsUp, on: true);
    SoundModelNew.Instance.Play("league_horn");
  }

  private static void Punch(SceneObject thing, float scale) {
    Tweens.Kill(thing, complete: true);
    thing.ScaleFrom(scale, .35).Ease(Eases.OutCubic);
  }
}
