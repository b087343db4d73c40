using Raylib_cs;

namespace Morvane.Engine.Audio;

/// <summary>An effect, decoded whole; it may sound many times at once.</summary>
internal sealed class EffectVoice(Effect effect) : Voice {
  // What comes later than this would no longer belong to what is seen.
  private const int MostUpdatesLate = 15;

  private Sound? _sound;
  private int _updates;
  private bool _isDone;

  public override bool IsSounding => !_isDone && (_sound is { } sound && Raylib.IsSoundPlaying(sound) || _sound == null && _updates <= MostUpdatesLate);

  public override void Update() {
    if (_isDone || _sound != null || _updates++ > MostUpdatesLate || effect.TryTake() is not { } sound) return;
    _sound = sound;
    ApplyMix();
    Raylib.PlaySound(sound);
  }

  public override void Stop() {
    _isDone = true;
    if (_sound is not { } sound) return;
    _sound = null;
    Raylib.StopSound(sound);
    effect.Return(sound);
  }

  protected override void ApplyMix() {
    if (_sound is not { } sound) return;
    Raylib.SetSoundVolume(sound, Volume);
    Raylib.SetSoundPitch(sound, Pitch);
    Raylib.SetSoundPan(sound, LibraryPan);
  }
}

/// <summary>The decoded samples of an effect and the voices that share them.</summary>
internal sealed unsafe class Effect(SoundFile file) {
  private readonly Task<Sound> _loading = Task.Run(() => Load(file.Path));
  private readonly Stack<Sound> _free = [];
  private bool _isLoaded;

  public Sound? TryTake() {
    if (!_loading.IsCompleted) return null;
    if (!_isLoaded) {
      _isLoaded = true;
      if (_loading.IsFaulted) Faults.Report(_loading.Exception.InnerException!, $"sound {file.Name}");
      else _free.Push(_loading.Result);
    }
    if (_loading.IsFaulted) return null;
    return _free.TryPop(out var sound) ? sound : Raylib.LoadSoundAlias(_loading.Result);
  }

  public void Return(Sound sound) => _free.Push(sound);

  private static Sound Load(string path) {
    byte[] bytes = File.ReadAllBytes(path);
    fixed (byte* data = bytes, type = ".ogg\0"u8) {
      var wave = Raylib.LoadWaveFromMemory((sbyte*)type, data, bytes.Length);
      if (!Raylib.IsWaveValid(wave)) throw new InvalidDataException($"{path} can't be decoded");
      var sound = Raylib.LoadSoundFromWave(wave);
      Raylib.UnloadWave(wave);
      return sound;
    }
  }
}
