using Morvane.Engine.Audio;
using Morvane.Engine.Time;

namespace Morvane.Game.App.Sound;

/// <summary>An effect from the moment it was asked for until it is over.</summary>
public sealed class SoundSource {
  private readonly AudioData _data;
  private readonly string _file;
  private double _delay;
  private Playback? _playback;

  internal SoundSource(AudioData data, string file, GroupSetup group) {
    (_data, _file, Group) = (data, file, group);
    _delay = data.Delay;
    if (_delay <= 0) Begin(1);
  }

  public GroupSetup Group { get; }

  public bool IsOver { get; private set; }

  /// <summary>Told once; true when it was heard to its end.</summary>
  internal Action<SoundSource, bool>? Ended;

  public void Stop() => End(heard: false);

  internal void Update(float volume) {
    if (IsOver) return;
    if (_playback is null) {
      _delay -= Clock.Delta;
      if (_delay > 0) return;
      Begin(volume);
    }
    _playback!.Volume = _data.Volume * volume;
    if (!_playback.IsPlaying) End(heard: true);
  }

  private void Begin(float volume) {
    _playback = _data.Looping ? AudioDevice.Loop(_file, _data.Volume * volume, _data.Reverb)
      : AudioDevice.Play(_file, _data.Volume * volume, _data.Pitch, room: _data.Reverb);
    _playback.Pitch = _data.Pitch;
  }

  private void End(bool heard) {
    if (IsOver) return;
    IsOver = true;
    _playback?.Stop();
    Ended?.Invoke(this, heard);
  }
}
