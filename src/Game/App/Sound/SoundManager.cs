using Morvane.Engine.Audio;

namespace Morvane.Game.App.Sound;

/// <summary>Mixes what is heard: one music, which fades over into the next, and effects, some of which push the rest back.</summary>
public sealed class SoundManager : Component {
  private const double DuckTime = .12, UnduckTime = .7;
  private const int Remembered = 3;

  // The one asked for last stands last.
  private readonly List<Track> _tracks = [];
  private readonly List<SoundSource> _effects = [];
  private float _musicLeft = 1, _effectsLeft = 1;

  /// <summary>Seconds that one music takes to give way to another.</summary>
  public double CrossFade = 1.5;
  public float MusicVolume = .8f;

  public bool IsMuted {
    get;
    set {
      field = value;
      AudioDevice.Volume = value ? 0 : 1;
    }
  }

  public SoundSource PlaySfx(AudioData data, string file, GroupSetup group, float volume) {
    var source = new SoundSource(data, file, group, volume);
    _effects.Add(source);
    return source;
  }

  /// <summary>The music that plays already goes on, and one of the last few comes back where it left off.</summary>
  public void PlayMusic(string file, float volume) {
    var next = _tracks.Find(track => track.File == file) ?? new(file);
    _tracks.Remove(next);
    _tracks.Add(next);
    next.Volume = volume;
    foreach (var track in _tracks) track.IsWanted = track == next;
  }

  public void StopMusic() {
    foreach (var track in _tracks) track.IsWanted = false;
  }

  protected override void OnFrame() {
    Duck(ref _musicLeft, Ducking.OnlyDuckMusic);
    Duck(ref _effectsLeft, Ducking.OnlyDuckSFX);
    for (int i = _effects.Count - 1; i >= 0; i--) {
      var effect = _effects[i];
      effect.Update((effect.Group.Ducking & Ducking.OnlyDuckSFX) != 0 ? 1 : _effectsLeft);
      if (effect.IsOver) _effects.Remove(effect);
    }
    foreach (var track in _tracks) track.Update(Clock.UnscaledDelta / CrossFade, MusicVolume * _musicLeft);
    if (_tracks.Count <= Remembered || _tracks[0].IsHeard) return;
    _tracks[0].Stop();
    _tracks.RemoveAt(0);
  }

  protected override void OnDestroy() => AudioDevice.StopAll();

  private void Duck(ref float left, Ducking what) {
    float wanted = 1;
    foreach (var effect in _effects)
      if (!effect.IsDyingAway && (effect.Group.Ducking & what) != 0) wanted = Math.Min(wanted, effect.Group.DuckingVolume);
    float step = (float)(Clock.UnscaledDelta / (wanted < left ? DuckTime : UnduckTime));
    left = wanted < left ? Math.Max(wanted, left - step) : Math.Min(wanted, left + step);
  }

  private sealed class Track(string file) {
    private readonly Playback _playback = AudioDevice.Loop(file, volume: 0);
    private double _share;

    public string File => file;
    public float Volume;
    public bool IsWanted;
    public bool IsHeard => IsWanted || _share > 0;

    public void Stop() => _playback.Stop();

    public void Update(double step, float volume) {
      _share = Math.Clamp(_share + (IsWanted ? step : -step), 0, 1);
      // Two musics together stay as loud as one.
      _playback.Volume = Volume * volume * (float)Math.Sin(_share * Math.PI / 2);
    }
  }
}
