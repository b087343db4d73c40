namespace Morvane.Engine.Audio;

/// <summary>
/// One sound that plays. It ends when its time is over on the clock that drives the audio device, heard or not: so the game
/// goes the same way without a sound card.
/// </summary>
public sealed class Playback {
  private readonly SoundFile _file;
  private readonly Reverb _room;
  private readonly float _pitch, _pan;
  private Voice? _voice;
  private float _volume;
  private double _fadeSeconds, _left = 1;

  internal Playback(SoundFile file, Voice? voice, float volume, float pitch, float pan, bool isLoop, Reverb room) {
    (_file, _room, _voice) = (file, room, voice);
    (_volume, _pitch, _pan) = (volume, pitch, pan);
    IsLoop = isLoop;
    SecondsLeft = file.Seconds + room.Seconds();
    IsPlaying = file.IsSound;
    ApplyMix();
    _voice?.Update();
  }

  public string Name => _file.Name;
  public bool IsLoop { get; }
  public bool IsPlaying { get; private set; }

  /// <summary>At normal pitch.</summary>
  public double SecondsLeft { get; private set; }

  /// <summary>0 to 1.</summary>
  public float Volume {
    get => _volume;
    set {
      if (_volume == value) return;
      _volume = value;
      ApplyMix();
    }
  }

  public void Stop() {
    IsPlaying = false;
    _voice?.Stop();
  }

  /// <summary>Stops it softly: a sound that is cut in the middle of a wave cracks.</summary>
  public void FadeOut(double seconds) {
    if (!IsPlaying) return;
    IsPlaying = false;
    _fadeSeconds = seconds;
  }

  /// <summary>A loop that has played unheard gets a voice.</summary>
  internal void Hear() {
    _voice = new StreamVoice(_file, _room);
    ApplyMix();
  }

  /// <summary>Tells whether it has to be updated again.</summary>
  internal bool Update(double seconds) {
    if (_fadeSeconds > 0) {
      _left = Math.Max(0, _left - seconds / _fadeSeconds);
      ApplyMix();
      if (_left == 0) Stop();
    }
    if (IsPlaying && !IsLoop) {
      SecondsLeft -= seconds * _pitch;
      IsPlaying = SecondsLeft > 0;
    }
    _voice?.Update();
    if (IsPlaying || _voice is { IsSounding: true }) return true;
    _voice?.Stop();
    return false;
  }

  private void ApplyMix() => _voice?.Mix(_volume * (float)(_left * _left), _pitch, _pan);
}
