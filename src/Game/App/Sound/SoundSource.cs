using Morvane.Engine.Audio;

namespace Morvane.Game.App.Sound;

/// <summary>An effect from the moment it was asked for until it is over.</summary>
public sealed class SoundSource {
  private const double StopSeconds = .12, LeaveSeconds = .5, TailSeconds = 1;

  private readonly AudioData _data;
  private readonly string _file;
  private readonly float _volume;
  private double _delay;
  private Playback? _playback;

  internal SoundSource(AudioData data, string file, GroupSetup group, float volume) {
    (_data, _file, Group, _volume) = (data, file, group, volume);
    _delay = data.Delay;
    if (_delay <= 0) Begin(1);
  }

  public GroupSetup Group { get; }

  /// <summary>The update in which it was asked for, and the view that the player had before him then.</summary>
  public long Frame { get; } = Clock.Frame;
  public ScreenView? View { get; } = ScreenHolder.Instance == null ? null : ScreenHolder.Instance.FrontView;

  public bool IsLoop => _data.Looping;

  public bool IsOver { get; private set; }

  /// <summary>Only its last, hardly audible part is left: nothing has to be quiet for that.</summary>
  public bool IsDyingAway => IsOver || _playback is { SecondsLeft: < TailSeconds };

  /// <summary>Told once; true when it was heard to its end.</summary>
  internal Action<SoundSource, bool>? Ended;

  /// <summary>At once, as reels and coins do. A fanfare dies away while the music returns.</summary>
  public void Stop() => Stop(Group.Ducking == Ducking.DoNotDuck ? StopSeconds : LeaveSeconds);

  /// <summary>Its view is gone.</summary>
  public void Leave() => Stop(LeaveSeconds);

  internal void Update(float volume) {
    if (IsOver) return;
    if (_playback is null) {
      _delay -= Clock.Delta;
      if (_delay > 0) return;
      Begin(volume);
    }
    // What a popup hides stands still, and so does its noise.
    _playback!.Volume = IsLoop && View != null && !View.IsOpened ? 0 : _volume * volume;
    if (!_playback.IsPlaying) End(heard: true);
  }

  private void Begin(float volume) {
    _playback = _data.Looping ? AudioDevice.Loop(_file, _volume * volume, _data.Pitch, _data.Reverb)
      : AudioDevice.Play(_file, _volume * volume, _data.Pitch, room: _data.Reverb);
  }

  private void Stop(double fadeSeconds) {
    if (Frame == Clock.Frame) _playback?.Stop();   // nothing of it was heard yet
    else _playback?.FadeOut(fadeSeconds);
    End(heard: false);
  }

  private void End(bool heard) {
    if (IsOver) return;
    IsOver = true;
    Ended?.Invoke(this, heard);
  }
}
