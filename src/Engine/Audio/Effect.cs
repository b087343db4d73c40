/*
 * Decodes one effect on a pool thread as soon as it is constructed, and lends out aliases that
 * share its samples. An EffectVoice calls Join, polls TryTake until it gets a sound, and on
 * stopping calls Leave and then Return. AudioDevice calls TryFree for effects it no longer wants.
 * Nothing here takes a lock, so all but the decoding has to stay on one thread.
 */
using Raylib_cs;

namespace Morvane.Engine.Audio;

/// <summary>The decoded samples of an effect and the voices that share them.</summary>
internal sealed unsafe class Effect(SoundFile file, Reverb room) {
  private readonly Task<Sound> _loading = Task.Run(() => Load(file.Path, room));
  private readonly Stack<Sound> _free = [];
  private bool _isLoaded;
  private int _voices;

  public bool IsWanted;

  /// <summary>One more voice needs the samples, until it leaves.</summary>
  public Effect Join() {
    _voices++;
    return this;
  }

  public void Leave() => _voices--;

  public Sound? TryTake() {
    if (!_loading.IsCompleted) return null;
    // A failed load is reported by the first call after it has ended; later calls only return
    // null.
    if (!_isLoaded) {
      _isLoaded = true;
      if (_loading.IsFaulted) Faults.Report(_loading.Exception.InnerException!, $"sound {file.Name}");
    }
    if (_loading.IsFaulted) return null;
    return _free.TryPop(out var sound) ? sound : Raylib.LoadSoundAlias(_loading.Result);
  }

  public void Return(Sound sound) => _free.Push(sound);

  /// <summary>Gives the samples back, unless they are still being decoded or heard.</summary>
  public bool TryFree() {
    if (_voices > 0 || !_loading.IsCompleted) return false;
    while (_free.TryPop(out var alias)) Raylib.UnloadSoundAlias(alias);
    // The aliases went first, since they use these samples. After a failed load there is nothing
    // to unload, but the effect may still go.
    if (_loading.IsCompletedSuccessfully) Raylib.UnloadSound(_loading.Result);
    return true;
  }

  public static Wave Decode(string path) {
    byte[] bytes = File.ReadAllBytes(path);
    fixed (byte* data = bytes, type = ".ogg\0"u8) {
      var wave = Raylib.LoadWaveFromMemory((sbyte*)type, data, bytes.Length);
      return Raylib.IsWaveValid(wave) ? wave : throw new InvalidDataException($"{path} can't be decoded");
    }
  }

  private static Sound Load(string path, Reverb room) {
    var wave = Decode(path);
    var sound = room == Reverb.Off ? Raylib.LoadSoundFromWave(wave) : InRoom(wave, room);
    Raylib.UnloadWave(wave);
    return sound;
  }

  private static Sound InRoom(Wave wave, Reverb room) {
    float* dry = Raylib.LoadWaveSamples(wave);
    // SampleCount counts frames: a second of stereo at 44100 is 88200 floats, Reverb.Room adds
    // 44100, and the 132300 make 66150 frames again below.
    float[] wet = Echoes.Add(new(dry, (int)(wave.SampleCount * wave.Channels)), (int)wave.Channels, (int)wave.SampleRate, room);
    Raylib.UnloadWaveSamples(dry);
    fixed (float* samples = wet)
      return Raylib.LoadSoundFromWave(wave with { Data = samples, SampleSize = 32, SampleCount = (uint)wet.Length / wave.Channels });
  }
}
